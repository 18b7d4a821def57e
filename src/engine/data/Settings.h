#pragma once
#include "engine/data/JsonRecord.h"

#include <concepts>
#include <map>
#include <mutex>
#include <QString>
#include <type_traits>

// A setting, and what holds while nothing is stored.
template <class T>
struct SettingKey {
    const char* name;
    T defaultValue;
};

template <class T>
concept WholeNumber = std::integral<T> || std::is_enum_v<T>;

// The key-value settings of this installation, kept in one file that only its owner can read. Usable from any thread; a
// changed value is on disk when the call returns.
class Settings {
public:
    explicit Settings(QString filePath);

    bool HasSetting(const QString& name) const;
    void RemoveSetting(const QString& name);

    bool Get(const SettingKey<bool>& key) const { return GetBool(key.name, key.defaultValue); }
    QString Get(const SettingKey<const char*>& key) const { return GetString(key.name, key.defaultValue); }
    template <WholeNumber Number>
    Number Get(const SettingKey<Number>& key) const {
        return Number(GetInt(key.name, int(key.defaultValue)));
    }

    void Set(const SettingKey<bool>& key, bool value) { SetBool(key.name, value); }
    void Set(const SettingKey<const char*>& key, const QString& value) { SetString(key.name, value); }
    template <WholeNumber Number>
    void Set(const SettingKey<Number>& key, std::type_identity_t<Number> value) {
        SetInt(key.name, int(value));
    }

    bool GetBool(const QString& name, bool defaultValue = false) const;
    int GetInt(const QString& name, int defaultValue = 0) const;
    float GetFloat(const QString& name, float defaultValue = 0) const;
    QString GetString(const QString& name, const QString& defaultValue = {}) const;

    void SetBool(const QString& name, bool value);
    void SetInt(const QString& name, int value);
    void SetFloat(const QString& name, float value);
    void SetString(const QString& name, const QString& value);

private:
    template <class T>
    T Get(const QString& name, T defaultValue) const;
    void Set(const QString& name, const OrderedJson& value);
    void Load();
    void Save() const;

    mutable std::mutex m_Mutex;
    QString m_FilePath;
    std::map<QString, OrderedJson> m_Values;
};
