#pragma once
#include "engine/data/JsonRecord.h"

// About this build, and where newer ones are found.
struct BuildInfo {
    QString GameVersion;
    int InternalGameVersion = 0;
    QString CheckVersionUrl;                                       // {0} is the name of the platform
    QString WindowsAppUrl, MacOSAppUrl, IOSAppUrl, AndroidAppUrl;  // store pages

    static constexpr auto Fields() {
        return std::tuple{Field("GameVersion", &BuildInfo::GameVersion),
                          Field("InternalGameVersion", &BuildInfo::InternalGameVersion),
                          Field("CheckVersionUrl", &BuildInfo::CheckVersionUrl),
                          Field("WindowsAppUrl", &BuildInfo::WindowsAppUrl),
                          Field("MacOSAppUrl", &BuildInfo::MacOSAppUrl),
                          Field("IOSAppUrl", &BuildInfo::IOSAppUrl),
                          Field("AndroidAppUrl", &BuildInfo::AndroidAppUrl)};
    }
};

// What the program brings along for the time before its tables and texts are loaded.
class BuiltinDataComponent {
public:
    void InitBuildInfo();
    void InitDefaultDictionary();
    const ::BuildInfo& BuildInfo() const { return m_BuildInfo; }  // all empty when there is none

private:
    ::BuildInfo m_BuildInfo;
};
