#include "base/assets/AssetUtility.h"

#include "base/GameEntry.h"
#include "engine/data/Localization.h"

static const QString Root = "Assets/GameMain/";

QString AssetUtility::GetConfigAsset(const QString& assetName, bool fromBytes) {
    return Root + "Configs/" + assetName + (fromBytes ? ".bytes" : ".txt");
}

QString AssetUtility::GetDataTableAsset(const QString& assetName, bool fromBytes) {
    return Root + "DataTables/" + assetName + (fromBytes ? ".bytes" : ".txt");
}

QString AssetUtility::GetDictionaryAsset(const QString& assetName, bool fromBytes) {
    const QString language = LanguageName(GameEntry::Localization().CurrentLanguage());
    return Root + "Localization/" + language + "/Dictionaries/" + assetName + (fromBytes ? ".bytes" : ".xml");
}

QString AssetUtility::GetFontAsset(const QString& assetName) { return Root + "Fonts/" + assetName + ".ttf"; }
QString AssetUtility::GetSceneAsset(const QString& assetName) { return Root + "Scenes/" + assetName + ".json"; }
QString AssetUtility::GetMusicAsset(const QString& assetName) { return Root + "Music/" + assetName + ".mp3"; }
QString AssetUtility::GetSoundAsset(const QString& assetName) { return Root + "Sounds/" + assetName + ".wav"; }

QString AssetUtility::GetEntityAsset(const QString& entityGroup, const QString& assetName) {
    return Root + "Entities/" + entityGroup + "/" + assetName + ".json";
}

QString AssetUtility::GetUIFormAsset(const QString& assetName) { return Root + "UI/UIForms/" + assetName + ".qml"; }
QString AssetUtility::GetUISoundAsset(const QString& assetName) { return Root + "UI/UISounds/" + assetName + ".wav"; }

QString AssetUtility::GetLevelMapTemplateAsset(const QString& assetName) {
    return Root + "Level/LevelMaps/" + assetName + ".json";
}

QString AssetUtility::GetLevelSpritesAsset(const QString& assetName) {
    return Root + "Level/LevelSprites/" + assetName + ".JPG";
}
