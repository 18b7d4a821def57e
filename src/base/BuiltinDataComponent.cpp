#include "base/BuiltinDataComponent.h"

#include "base/GameEntry.h"
#include "base/localization/XmlLocalizationHelper.h"
#include "engine/data/AssetFiles.h"
#include "engine/data/Localization.h"
#include "engine/data/Log.h"

void BuiltinDataComponent::InitBuildInfo() {
    const auto text = AssetFiles::Read("Assets/GameMain/Configs/BuildInfo.json");
    if (!text || text->isEmpty()) {
        Log::Info("Build info can not be found or empty.");
        return;
    }
    try {
        m_BuildInfo = FromJsonText<::BuildInfo>(*text);
    } catch (const JsonError&) {
        Log::Warning("Parse build info failure.");
    }
}

void BuiltinDataComponent::InitDefaultDictionary() {
    const auto text = AssetFiles::Read("Assets/GameMain/Localization/BuiltIn.xml");
    if (!text || text->isEmpty()) {
        Log::Info("Default dictionary can not be found or empty.");
        return;
    }
    GameEntry::Localization().RemoveAllRawStrings();
    if (!XmlLocalizationHelper::ParseData(GameEntry::Localization(), *text)) {
        Log::Warning("Parse default dictionary failure.");
    }
}
