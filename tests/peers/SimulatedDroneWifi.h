#pragma once

#include "peers/DroneCommand.h"
#include "peers/SimulatedDroneState.h"

// What a simulated drone does about its Wi-Fi: it runs a network of its own, or joins that of a router. Each gives the
// result for its answer.
quint8 LearnWifi(const DroneMessage& settings, SimulatedDroneState& state);  // names and passwords
quint8 ChangeWifi(const HeardCommand& order, SimulatedDroneState& state);    // band, broadcast and channel

// What it tells when it is asked: the router that it knows, or how well each channel can be used.
bool IsChannelSurvey(const HeardCommand& order);
QByteArray WifiData(const HeardCommand& order, const SimulatedDroneState& state);
