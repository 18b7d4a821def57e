#pragma once
#include "engine/data/JsonRecord.h"

#include <map>
#include <mutex>
#include <QString>

// The key-value settings of this installation, kept in one file that only its owner can read. Usable from any thread; a
// changed value is on disk when the call returns.
class Settings {
public:
    explicit Settings(QString filePath);

    bool HasSetting(const QString& name) const;
    void RemoveSetting(const QString& name);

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
