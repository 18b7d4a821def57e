#pragma once
#include "base/loading/LoadingProgressEventArgs.h"
#include "base/TestApplication.h"
#include "engine/frame/EventPool.h"
#include "levels/protocol/LevelMessages.h"
#include "programming/page/WebForm.h"
#include "programming/page/WebViewHelper.h"
#include "programming/protocol/CommandQueue.h"
#include "programming/protocol/FunctionReturnData.h"
#include "WaitFor.h"

// The real page of the levels in its web view. Its owner stands for the engine: it gets the page's messages, and
// answers a block when it wants to.
class TestLevelPage {
public:
    explicit TestLevelPage(TestApplication& application) : m_Application(application) {}

    // Until it can be used.
    void Open(const QString& blocks, const QString& program = {}) {
        GameEntry::WebView().SetMessageCallback(m_Messages.Receiver());
        m_Application.Open<WebForm>(UIFormId::WebForm, ProgrammingMode::Level);
        Hear(MoveCommandsFunctionName::Connected);
        Load(blocks, program);
        GameEntry::Event().FireNow(this, LoadingProgressEventArgs(true));
    }
    void Load(const QString& blocks, const QString& program = {}) {  // another level
        Send({.FuncType = int(FunctionReturnType::LoadProgram),
              .ActiveBlocksId = blocks,
              .BlockJsonData = program,
              .Language = "en"});
        Hear(MoveCommandsFunctionName::ScratchLoadComplete);
    }
    void Ask(FunctionReturnType request) { Send({.FuncType = int(request)}); }
    void Answer(MoveCommandsFunctionName block, const QString& value = {}) {
        Send({.ClassType = 501, .FuncType = int(block), .FuncReturnValue = value});
    }

    // Waits for a message and keeps those before it in `passed`.
    LevelFunctionData Hear(MoveCommandsFunctionName awaited) {
        passed.clear();
        std::optional<LevelFunctionData> found;
        const auto hear = [&] {
            m_Application.Frame();
            while (const auto message = m_Messages.Take()) {
                if (message->FuncType == awaited) {
                    found = message;
                    return true;
                }
                passed.push_back(*message);
            }
            return false;
        };
        // As in the application: an event loop, for the browser has much to do on this thread, and frames by a timer.
        QEventLoop loop;
        QTimer frames, end;
        frames.callOnTimeout([&] { return hear() ? loop.quit() : void(); });
        end.callOnTimeout([&] { loop.quit(); });
        frames.start(std::chrono::milliseconds(2));
        end.start(Patience);
        loop.exec();
        EXPECT_TRUE(found) << "the page doesn't send " << int(awaited);
        return found.value_or(LevelFunctionData());
    }

    std::vector<LevelFunctionData> passed;

private:
    static void Send(const LevelHtmlInfos& message) { GameEntry::WebView().WebViewPostMessage(ToJsonText(message)); }

    TestApplication& m_Application;
    CommandQueue<LevelFunctionData> m_Messages;
};
