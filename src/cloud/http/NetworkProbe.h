#pragma once
#include <functional>
#include <QFuture>

// Finds out whether the internet can be reached, and answers with the number of addresses found: more than one is a
// yes, since a network that asks for a login first answers every name with its own single address.
using NetworkProbe = std::function<QFuture<int>()>;

// Looks a well-known name up. Without a name the network counts as reachable.
NetworkProbe DnsProbe(const QString& hostName);
