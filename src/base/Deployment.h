#pragma once
#include "engine/data/JsonRecord.h"

// Where this installation finds its servers. The defaults are neutral; assets/GameMain/Configs/Deployment.json names
// the real ones, and a file that WHIRLIGIG_DEPLOYMENT points to replaces single values.
struct DeploymentSettings {
    QString legalPagesHost;  // serves the user agreement and the privacy policy
    QString LegalPage(const QString& name) const { return legalPagesHost + "/manuals/K27_" + name + ".html"; }

    // The cloud service. Users in mainland China, told by their language, have a server of their own.
    QString mainlandCloud, worldCloud;
    QString testCloud;
    bool usesTestCloud = false;  // for everybody, in place of the two others

    QString wellKnownHost;   // has several addresses wherever the internet can be reached; empty: it always can
    QString probePage;       // answers quickly; downloads wait for it when the network fails
    QString routerHelpPage;  // tells users how drones join a router

    // Base stations.
    QString stationHelpPage;                    // how to set them up
    QString stationAddress;                     // of one in its own Wi-Fi
    std::map<QString, QString> exampleRouters;  // names and passwords

    // Help. What differs by language stands under the name of the language, such as "ChineseSimplified".
    QString makerWebsite;
    QString routerGuides;  // below it, a page for each make of router
    QString RouterGuide(const QString& make) const { return routerGuides + '/' + make + ".html"; }
    std::map<QString, QString> introductionPages;
    std::map<QString, std::vector<QString>> guideFilms;

    QString droneAccessPoint;  // the address of every drone that is its own access point

    QString danceKey;  // 32 hexadecimal digits: encrypts stored shows of the older generator

    static constexpr auto Fields() {
        return std::tuple{Field("legalPagesHost", &DeploymentSettings::legalPagesHost),
                          Field("mainlandCloud", &DeploymentSettings::mainlandCloud),
                          Field("worldCloud", &DeploymentSettings::worldCloud),
                          Field("testCloud", &DeploymentSettings::testCloud),
                          Field("usesTestCloud", &DeploymentSettings::usesTestCloud),
                          Field("wellKnownHost", &DeploymentSettings::wellKnownHost),
                          Field("probePage", &DeploymentSettings::probePage),
                          Field("routerHelpPage", &DeploymentSettings::routerHelpPage),
                          Field("stationHelpPage", &DeploymentSettings::stationHelpPage),
                          Field("stationAddress", &DeploymentSettings::stationAddress),
                          Field("exampleRouters", &DeploymentSettings::exampleRouters),
                          Field("makerWebsite", &DeploymentSettings::makerWebsite),
                          Field("routerGuides", &DeploymentSettings::routerGuides),
                          Field("introductionPages", &DeploymentSettings::introductionPages),
                          Field("guideFilms", &DeploymentSettings::guideFilms),
                          Field("droneAccessPoint", &DeploymentSettings::droneAccessPoint),
                          Field("danceKey", &DeploymentSettings::danceKey)};
    }
};

DeploymentSettings Deployment();  // as the files say now
