#include "engine/data/Settings.h"

#include "engine/data/CommitFile.h"
#include "engine/data/Log.h"
#include "engine/data/RecordFile.h"
#include "engine/data/TextFormat.h"

#include <QDir>
#include <QFileInfo>

static constexpr QFile::Permissions OwnerOnly = QFile::ReadOwner | QFile::WriteOwner;

Settings::Settings(QString filePath) : m_FilePath(std::move(filePath)) { Load(); }

void Settings::Load() {
    QFile file(m_FilePath);
    if (!file.exists()) return;
    file.setPermissions(OwnerOnly);
    QString error;
    if (auto values = ReadRecordFile<decltype(m_Values)>(m_FilePath, &error)) {
        m_Values = std::move(*values);
        return;
    }
    QString aside = m_FilePath + ".broken";
    for (int i = 2; QFile::exists(aside); ++i) aside = Format("{0}.broken{1}", m_FilePath, i);
    file.rename(aside);
    Log::Error(Format("The settings could not be read and start anew; the old ones are in '{0}': {1}", aside, error));
}

void Settings::Save() const {
    QDir().mkpath(QFileInfo(m_FilePath).path());
    QSaveFile file(m_FilePath);
    const bool isOpen = file.open(QFile::WriteOnly) && file.setPermissions(OwnerOnly);
    if (!isOpen || !CommitFile(file, QByteArray::fromStdString(ToJson(m_Values).dump(4)))) {
        Log::Error(Format("Can not save '{0}': {1}", m_FilePath, file.errorString()));
    }
}

bool Settings::HasSetting(const QString& name) const {
    const std::lock_guard lock(m_Mutex);
    return m_Values.contains(name);
}

void Settings::RemoveSetting(const QString& name) {
    const std::lock_guard lock(m_Mutex);
    if (m_Values.erase(name)) Save();
}

template <class T>
T Settings::Get(const QString& name, T defaultValue) const {
    const std::lock_guard lock(m_Mutex);
    const auto found = m_Values.find(name);
    if (found == m_Values.end()) return defaultValue;
    try {
        return FromJson<T>(found->second);
    } catch (const JsonError&) {  // stored as something else
        return defaultValue;
    }
}

void Settings::Set(const QString& name, const OrderedJson& value) {
    const std::lock_guard lock(m_Mutex);
    const auto known = m_Values.find(name);
    if (known != m_Values.end() && known->second == value) return;
    m_Values[name] = value;
    Save();
}

bool Settings::GetBool(const QString& name, bool defaultValue) const { return Get(name, defaultValue); }
int Settings::GetInt(const QString& name, int defaultValue) const { return Get(name, defaultValue); }
float Settings::GetFloat(const QString& name, float defaultValue) const { return Get(name, defaultValue); }
QString Settings::GetString(const QString& name, const QString& defaultValue) const { return Get(name, defaultValue); }

void Settings::SetBool(const QString& name, bool value) { Set(name, ToJson(value)); }
void Settings::SetInt(const QString& name, int value) { Set(name, ToJson(value)); }
void Settings::SetFloat(const QString& name, float value) { Set(name, ToJson(value)); }
void Settings::SetString(const QString& name, const QString& value) { Set(name, ToJson(value)); }
