#pragma once
#include <QString>

struct DeviceInfo;
enum class Language : quint8;

// How the cloud is told what kind of client talks to it. It has other numbers for the same platforms in each place.
namespace ClientDescription {

// The header "V" of every request.
QString GetVParameter(const DeviceInfo& device, Language language, const QString& applicationVersion,
                      QString operatingSystem);

QString UpObject(const DeviceInfo& device);            // asks for installers of the application
QString FileSourcePlatform(const DeviceInfo& device);  // tells where an uploaded picture comes from

}  // namespace ClientDescription
