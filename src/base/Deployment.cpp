#include "base/Deployment.h"

#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <QFile>

static void Update(DeploymentSettings& settings, const QString& path) {
    QFile file(path);
    QString error;
    if (!file.open(QFile::ReadOnly)) {
        error = file.errorString();
    } else if (const auto json = ParseJson(file.readAll(), &error)) {
        try {
            return UpdateByJson(settings, *json);
        } catch (const JsonError& fault) {
            error = fault.what();
        }
    }
    Log::Error(Format("The deployment settings in '{0}' can't be read: {1}", path, error));
}

DeploymentSettings Deployment() {
    DeploymentSettings settings;
    const QString shipped = AssetFiles::FilePath("Assets/GameMain/Configs/Deployment.json");
    for (const QString& path : {shipped, qEnvironmentVariable("WHIRLIGIG_DEPLOYMENT")}) {
        if (!path.isEmpty()) Update(settings, path);
    }
    return settings;
}
