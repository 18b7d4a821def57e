#include "engine/frame/StateMachine.h"

#include <gtest/gtest.h>

#include <QStringList>
#include <stdexcept>

namespace {
QStringList s_Notes;
QStringList TakeNotes() { return std::exchange(s_Notes, {}); }

struct NotingState : State {
    explicit NotingState(QString name) : name(std::move(name)) {}
    void OnInit(StateMachine&) override { s_Notes << name + " init"; }
    void OnEnter(StateMachine&) override { s_Notes << name + " enter"; }
    void OnLeave(StateMachine&, bool isShutdown) override { s_Notes << name + (isShutdown ? " end" : " leave"); }
    void OnDestroy(StateMachine&) override { s_Notes << name + " destroy"; }
    QString name;
};
struct Launch : NotingState {
    Launch() : NotingState("launch") {}
    void OnUpdate(StateMachine& machine, float, float) override;
};
struct Menu : NotingState {
    using NotingState::NotingState;
    Menu() : NotingState("menu") {}
};
struct SpecialMenu : Menu {
    SpecialMenu() : Menu("special") {}
};
struct Splash : NotingState {
    Splash() : NotingState("splash") {}
    void OnEnter(StateMachine& machine) override {  // passes on at once
        NotingState::OnEnter(machine);
        machine.ChangeState<Menu>();
    }
};

void Launch::OnUpdate(StateMachine& machine, float, float) { machine.ChangeState<Splash>(); }
}  // namespace

TEST(StateMachineTest, LeavesOneStateAndEntersTheNext) {
    TakeNotes();  // of tests that ran before
    {
        StateMachine machine;
        machine.Add(std::make_unique<Launch>());
        machine.Add(std::make_unique<Splash>());
        machine.Add(std::make_unique<SpecialMenu>());
        machine.Add(std::make_unique<Menu>());
        EXPECT_EQ(TakeNotes(), (QStringList{"launch init", "splash init", "special init", "menu init"}));
        EXPECT_FALSE(machine.IsCurrent<State>());
        machine.Start<Launch>();
        machine.Update(0, 0);
        EXPECT_EQ(TakeNotes(),
                  (QStringList{"launch enter", "launch leave", "splash enter", "splash leave", "menu enter"}));
        EXPECT_EQ(machine.CurrentState(), machine.GetState<Menu>());
        EXPECT_FALSE(machine.IsCurrent<SpecialMenu>());
        machine.ChangeState<SpecialMenu>();
        EXPECT_TRUE(machine.IsCurrent<Menu>());
        TakeNotes();
        machine.Shutdown();
        EXPECT_EQ(TakeNotes(),
                  (QStringList{"special end", "launch destroy", "splash destroy", "special destroy", "menu destroy"}));
        EXPECT_EQ(machine.CurrentState(), nullptr);
    }
    EXPECT_EQ(TakeNotes(), QStringList());
}

TEST(StateMachineTest, StaysWhereItIsWhenAStateIsMissing) {
    StateMachine machine;
    machine.Add(std::make_unique<Menu>());
    machine.Start<Menu>();
    EXPECT_THROW(machine.ChangeState<Launch>(), std::logic_error);
    EXPECT_TRUE(machine.IsCurrent<Menu>());
}

TEST(StateMachineTest, KeepsDataOfAnyKind) {
    StateMachine machine;
    machine.SetData("NextScene", 3);
    EXPECT_EQ(machine.GetData<int>("NextScene"), 3);
    EXPECT_EQ(machine.GetData<QString>("NextScene", "none"), "none");
    machine.RemoveData("NextScene");
    EXPECT_FALSE(machine.HasData("NextScene"));
    EXPECT_EQ(machine.GetData<int>("NextScene", 7), 7);
}
