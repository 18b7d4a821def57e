#pragma once
#include "base/loading/LoadingProgressEventArgs.h"
#include "base/TestApplication.h"
#include "engine/frame/EventPool.h"
#include "programming/page/WebForm.h"
#include "programming/page/WebViewHelper.h"
#include "programming/protocol/CommandQueue.h"
#include "programming/protocol/FunctionReturnData.h"
#include "WaitFor.h"

// The real editor page in its web view. Its owner stands for the adapter: it gets the page's messages and answers them.
class TestEditorPage {
public:
    explicit TestEditorPage(TestApplication& application) : m_Application(application) {}

    // Until it shows this program.
    bool Open(const QString& program = {}, ProgrammingMode mode = ProgrammingMode::Single) {
        GameEntry::WebView().SetMessageCallback(m_Messages.Receiver());
        m_Application.Open<WebForm>(UIFormId::WebForm, mode);
        if (!Hear(BasicFunctionName::Connected)) return false;
        Send({.FuncType = int(FunctionReturnType::LoadProgram), .BlockJsonData = program, .Language = "en"});
        if (!Hear(BasicFunctionName::ScratchLoadComplete)) return false;
        GameEntry::Event().FireNow(this, LoadingProgressEventArgs(true));
        return true;
    }

    static void Ask(FunctionReturnType request, const QString& value = {}) {
        Send(FunctionReturnData::Request(request, value));
    }

    // Waits for a report of the page and drops those before it. Blocks are done at once.
    std::optional<FunctionData> Hear(BasicFunctionName report) {
        std::optional<FunctionData> found;
        const auto hear = [&] {
            m_Application.Frame();
            while (!found) {
                const auto message = m_Messages.Take();
                if (!message) return false;
                if (message->FuncType == int(report)) found = message;
                const bool isBlock = message->FuncType / 1000 != int(report) / 1000;
                if (isBlock) Do(*message);
            }
            return true;
        };
        // As in the application: an event loop, for the browser has much to do on this thread, and frames by a timer.
        QEventLoop loop;
        QTimer frames, end;
        frames.callOnTimeout([&] { return hear() ? loop.quit() : void(); });
        end.callOnTimeout([&] { loop.quit(); });
        frames.start(std::chrono::milliseconds(16));
        end.start(Patience);
        loop.exec();
        EXPECT_TRUE(found) << "the page doesn't report " << int(report);
        return found;
    }

    // What the page sends when it is asked for its program.
    FunctionData Save(bool isReturning = false) {
        Ask(FunctionReturnType::SaveProgram, isReturning ? "1" : "0");
        return Hear(BasicFunctionName::BlockJsonData).value_or(FunctionData());
    }

    std::vector<int> done;  // the blocks, in their order

private:
    static void Send(const FunctionReturnData& message) {
        GameEntry::WebView().WebViewPostMessage(ToJsonText(message));
    }
    void Do(const FunctionData& block) {
        done.push_back(block.FuncType);
        Send(FunctionReturnData::Done(block, "1"));
    }

    TestApplication& m_Application;
    CommandQueue<FunctionData> m_Messages;
};
