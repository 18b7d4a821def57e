#pragma once
#include <chrono>
#include <functional>
#include <map>
#include <mutex>
#include <optional>
#include <QString>
#include <QThreadPool>
#include <vector>

// A library that comes from elsewhere: it may be missing or damaged, and it is never asked two things at once. What it
// has to do waits in one row, on a thread of its own.
class NativeLibrary {
public:
    NativeLibrary(QString name, std::vector<const char*> entries);

    void SetFolder(const QString& folder);
    bool IsThere();  // with all of its entries; the first call loads it
    void Work(std::function<void()> work);
    bool Finish(std::chrono::milliseconds longest);  // drops what waits; false when it is still at work after that time

    // Only for one that is there.
    template <class Function>
    Function* Entry(const char* name) {
        return reinterpret_cast<Function*>(Load().at(name));
    }

private:
    using Entries = std::map<std::string, QFunctionPointer>;
    Entries Load();
    Entries LoadFrom(const QString& folder) const;

    const QString m_Name;
    const std::vector<const char*> m_EntryNames;
    std::mutex m_Mutex;
    QString m_Folder;
    std::optional<Entries> m_Entries;  // empty when something is missing
    QThreadPool m_Worker;              // last: what it still does uses the others
};
