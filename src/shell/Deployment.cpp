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
    if (const QString own = qEnvironmentVariable("WHIRLIGIG_DEPLOYMENT"); !own.isEmpty()) {
        QFile file(own);
        if (!file.open(QIODevice::ReadOnly)) Log::Error(Format("There are no deployment settings in '{0}'.", own));
        Read(settings, file.readAll(), own);
    }
    return settings;
}

const DeploymentSettings& Deployment() {
    static const DeploymentSettings settings = Load();
    return settings;
}
