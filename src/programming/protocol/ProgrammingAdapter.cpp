#include "programming/protocol/ProgrammingAdapter.h"

#include "base/GameEntry.h"
#include "base/loading/LoadingProgressEventArgs.h"
#include "engine/data/Localization.h"
#include "engine/data/Log.h"
#include "engine/frame/EventPool.h"

void ProgrammingAdapter::Initialize() {
    m_Page.setMessageCallback(MessageReceiver());
    m_LoadingSince = GameEntry::Base().Time().realTime;
}

void ProgrammingAdapter::OnUpdate() {
    const double now = GameEntry::Base().Time().realTime;
    if (m_LoadingSince && now - *m_LoadingSince > CloseLoadingFormTimeoutSeconds) CloseLoadingForm();
}

void ProgrammingAdapter::Shutdown() {
    m_Page.setMessageCallback({});
    m_LoadingSince.reset();
}

void ProgrammingAdapter::CloseLoadingForm() {
    if (!std::exchange(m_LoadingSince, {})) return;
    GameEntry::Event().Fire(this, std::make_unique<LoadingProgressEventArgs>(true));
}

static QString PageLanguage() {
    switch (GameEntry::Localization().CurrentLanguage()) {
        case Language::ChineseTraditional:
            return "zh-tw";
        case Language::English:
            return "en";
        case Language::Japanese:
            return "ja";
        case Language::Korean:
            return "ko";
        case Language::Russian:
            return "ru";
        default:
            return "zh-cn";
    }
}

FunctionReturnData ProgrammingAdapter::LoadProgramRequest(const QString& blockJsonData) {
    return {.FuncType = int(FunctionReturnType::LoadProgram),
            .BlockJsonData = blockJsonData,
            .Language = PageLanguage(),
            .WebPageScale = "1"};  // pages fit themselves to the size that they get
}

void ProgrammingAdapter::Post(const QString& json) const {
    Log::Info("积木事件已完成，向Scratch发送数据: " + json);
    m_Page.webViewPostMessage(json);
}
