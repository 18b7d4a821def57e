#include "base/vision/NativeLibrary.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Guarded.h"

#include <QLibrary>

NativeLibrary::NativeLibrary(QString name, std::vector<const char*> entries)
    : m_Name(std::move(name)), m_EntryNames(std::move(entries)) {
    m_Worker.setMaxThreadCount(1);
    m_Worker.setExpiryTimeout(-1);  // a library may keep things for its thread
}

void NativeLibrary::SetFolder(const QString& folder) {
    const std::lock_guard lock(m_Mutex);
    m_Folder = folder;
    m_Entries.reset();
}

bool NativeLibrary::IsThere() { return !Load().empty(); }

void NativeLibrary::Work(std::function<void()> work) {
    m_Worker.start([work = std::move(work)] { Guarded("the work of a vision library", work); });
}

bool NativeLibrary::Finish(std::chrono::milliseconds longest) {
    m_Worker.clear();
    return m_Worker.waitForDone(int(longest.count()));
}

NativeLibrary::Entries NativeLibrary::Load() {
    const std::lock_guard lock(m_Mutex);
    if (!m_Entries) m_Entries = LoadFrom(m_Folder);
    return *m_Entries;
}

NativeLibrary::Entries NativeLibrary::LoadFrom(const QString& folder) const {
    const auto isMissing = [this](const QString& reason) {
        Log::Info(Format("{0} isn't there, so it finds nothing: {1}", m_Name, reason));
        return Entries();
    };
    if (folder.isEmpty()) return isMissing("no folder has it");
    QLibrary library(folder + '/' + m_Name);
    library.setLoadHints(QLibrary::PreventUnloadHint);
    if (!library.load()) return isMissing(library.errorString());
    Entries entries;
    for (const char* name : m_EntryNames) {
        const QFunctionPointer entry = library.resolve(name);
        if (!entry) return isMissing(Format("it has no {0}", name));
        entries[name] = entry;
    }
    return entries;
}
