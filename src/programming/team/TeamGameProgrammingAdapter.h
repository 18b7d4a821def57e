#pragma once
#include "programming/protocol/CommandQueue.h"
#include "programming/protocol/ProgrammingAdapter.h"

// Hands the programs of a team to their editor page, and makes a show of them when the page sends them for that. No
// block runs here: the drones fly the finished show.
class TeamGameProgrammingAdapter : public ProgrammingAdapter {
public:
    // The saved programs are for a page to load when it connects: null for new ones.
    TeamGameProgrammingAdapter(EditorChannel page, std::function<QString()> savedProgram);

    void OnUpdate() override;

    // Of the next show: when its project was begun, so that it takes the place of an earlier one.
    void SetDanceStepFolderName(quint64 generateDateTime) { m_GenerateDateTime = generateDateTime; }

private:
    EditorChannel::MessageCallback MessageReceiver() override { return m_Messages.Receiver(); }
    void HandleReport(const FunctionData& report);
    void GenerateDanceSteps(const QString& blockJsonData) const;

    const std::function<QString()> m_SavedProgram;
    CommandQueue<FunctionData> m_Messages;
    quint64 m_GenerateDateTime = 0;
};
