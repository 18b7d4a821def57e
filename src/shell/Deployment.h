#pragma once
#include "engine/data/JsonRecord.h"

// Where this installation finds its servers. The defaults are neutral; assets/GameMain/Configs/Deployment.json names the
// real ones, and a file that WHIRLIGIG_DEPLOYMENT points to replaces single values.
struct DeploymentSettings {
    QString legalPagesHost;  // serves the user agreement and the privacy policy

    static constexpr auto Fields() {
        return std::tuple{Field("legalPagesHost", &DeploymentSettings::legalPagesHost)};
    }
};

const DeploymentSettings& Deployment();
