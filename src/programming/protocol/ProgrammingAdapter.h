#pragma once
#include "programming/protocol/EditorChannel.h"
#include "programming/protocol/FunctionReturnData.h"

class Node;

// Base of what stands between an editor page and a drone: it takes the page's messages, runs them in frames and
// answers.
class ProgrammingAdapter {
public:
    explicit ProgrammingAdapter(EditorChannel page) : m_Page(std::move(page)) {}
    virtual ~ProgrammingAdapter() = default;
    ProgrammingAdapter(const ProgrammingAdapter&) = delete;

    virtual void Initialize();  // the page is heard from now on, and the loading screen waits for it
    virtual void OnUpdate();    // once a frame
    virtual void Shutdown();
    virtual void InitProgrammingAdapter(Node& drone) { (void)drone; }  // the drone of the scene is there

    // Tells the page something: a FunctionReturnData, or the record of its own kind that it understands.
    template <class Record>
    void SendWebMessage(const Record& record) const {
        Post(ToJsonText(record));
    }

protected:
    virtual EditorChannel::MessageCallback MessageReceiver() = 0;
    void CloseLoadingForm();  // once, when the page has loaded

    // The first answer to every page: the program to show (null: none), in the language of the application.
    static FunctionReturnData LoadProgramRequest(const QString& blockJsonData);

private:
    static constexpr double CloseLoadingFormTimeoutSeconds = 60;
    void Post(const QString& json) const;

    const EditorChannel m_Page;
    std::optional<double> m_LoadingSince;
};
