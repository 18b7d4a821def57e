#include "shell/Deployment.h"

#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <QFile>

static void Read(DeploymentSettings& settings, const QByteArray& text, const QString& source) {
    QString error;
    const auto json = ParseJson(text, &error);
    if (json) {
        UpdateByJson(settings, *json);
    } else {
        Log::Error(Format("The deployment settings in '{0}' can't be read: {1}", source, error));
    }
}

static DeploymentSettings Load() {
    DeploymentSettings settings;
    const QString shipped = "Assets/GameMain/Configs/Deployment.json";
    if (const auto text = AssetFiles::Read(shipped)) Read(settings, *text, shipped);
    if (QFile file(qEnvironmentVariable("WHIRLIGIG_DEPLOYMENT")); file.open(QIODevice::ReadOnly)) {
        Read(settings, file.readAll(), file.fileName());
    }
    return settings;
}

const DeploymentSettings& Deployment() {
    static const DeploymentSettings settings = Load();
    return settings;
}
