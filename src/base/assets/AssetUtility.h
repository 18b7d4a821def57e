#pragma once
#include <QString>

// The names of all that the application ships, by kind.
namespace AssetUtility {
QString GetConfigAsset(const QString& assetName, bool fromBytes = false);
QString GetDataTableAsset(const QString& assetName, bool fromBytes = false);
QString GetDictionaryAsset(const QString& assetName, bool fromBytes = false);  // of the current language
QString GetFontAsset(const QString& assetName);
QString GetSceneAsset(const QString& assetName);
QString GetMusicAsset(const QString& assetName);
QString GetSoundAsset(const QString& assetName);
QString GetEntityAsset(const QString& entityGroup, const QString& assetName);
QString GetUIFormAsset(const QString& assetName);
QString GetUISoundAsset(const QString& assetName);
QString GetLevelMapTemplateAsset(const QString& assetName);
QString GetLevelSpritesAsset(const QString& assetName);
}  // namespace AssetUtility
