#pragma once
#include <QString>

struct WebResponsePacketBase;

// What to tell the user when the cloud has refused something. It explains those failures that users can mend; the
// others have a general text. `silentKey` is the text for an explanation that is empty.
QString RefusalText(const WebResponsePacketBase& answer, const QString& silentKey = "10039");
