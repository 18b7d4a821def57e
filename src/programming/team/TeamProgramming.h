#pragma once
#include "programming/protocol/ProgrammingGame.h"
#include "programming/team/TeamGameProgrammingAdapter.h"

struct OpenUIFormSuccessEventArgs;

// Programs for a team of drones, which become a show: the editor page, and the screen around it.
class TeamProgramming : public ProgrammingGame {
public:
    ::GameMode GameMode() const override { return ::GameMode::TeamProgramming; }
    void Initialize() override;
    void Shutdown() override;

    TeamGameProgrammingAdapter& Generator() const { return static_cast<TeamGameProgrammingAdapter&>(*Adapter()); }

protected:
    std::unique_ptr<ProgrammingAdapter> InitProgrammingGame() override;

private:
    void OpenUIFormSuccess(const EventSender& sender, const OpenUIFormSuccessEventArgs& e);
};
