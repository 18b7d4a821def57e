#include "base/Deployment.h"

#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"
#include "engine/data/RecordFile.h"
#include "engine/data/TextFormat.h"

static void Update(DeploymentSettings& settings, const QString& path) try {
    UpdateByJson(settings, FromJsonFile<OrderedJson>(path));
} catch (const JsonError& error) {
    Log::Error(Format("The deployment settings in '{0}' can't be read: {1}", path, error.what()));
}

DeploymentSettings Deployment() {
    DeploymentSettings settings;
    const QString shipped = AssetFiles::FilePath("Assets/GameMain/Configs/Deployment.json");
    for (const QString& path : {shipped, qEnvironmentVariable("WHIRLIGIG_DEPLOYMENT")}) {
        if (!path.isEmpty()) Update(settings, path);
    }
    return settings;
}
