#include "engine/frame/Routine.h"

#include "engine/data/Log.h"
#include "engine/frame/TestFrames.h"

#include <QPromise>
#include <QStringList>
#include <stdexcept>

// Notes what happens, with the game time at which it does.
class RoutineTest : public TestFrames {
public:
    void Note(const QString& text) { m_Notes << (QString::number(m_Loop.Time().time, 'f', 2) + " " + text); }
    QStringList TakeNotes() { return std::exchange(m_Notes, {}); }

    // Notes its end, however that comes.
    struct Witness {
        RoutineTest* test;
        QString name;
        ~Witness() { test->Note(name + " gone"); }
    };
    Routine Work(QString name, double seconds) {
        const Witness witness{this, name};
        co_await Seconds(seconds);
        Note(name + " done");
    }

    std::unique_ptr<RoutineOwner> m_Owner = std::make_unique<RoutineOwner>();

private:
    QStringList m_Notes;
};

TEST_F(RoutineTest, RunsAtOnceUpToItsFirstWait) {
    m_Owner->Start([](RoutineTest* test) -> Routine {
        for (int i = 0; i < 3; ++i) {
            test->Note(QString::number(i));
            co_await Seconds(1);
        }
        test->Note("end");
    }(this));
    EXPECT_EQ(TakeNotes(), QStringList("0.00 0"));
    Run(5);
    EXPECT_EQ(TakeNotes(), (QStringList{"1.00 1", "2.00 2", "3.00 end"}));
}

TEST_F(RoutineTest, EveryWaitEndsAtItsOwnMoment) {
    const auto count = [](auto wait, int* passes) -> Routine {
        for (;; ++*passes) co_await wait();
    };
    struct {
        const char* name;
        int passesInFourFrames;
        int whilePaused;
        int passes = 0;
    } frame{"frame", 4, 4}, end{"end of frame", 4, 4}, step{"fixed step", 8, 0}, game{"game time", 2, 0},
        real{"real time", 2, 2}, none{"no time", 4, 4};
    m_Owner->Start(count([] { return NextFrame(); }, &frame.passes));
    m_Owner->Start(count([] { return EndOfFrame(); }, &end.passes));
    m_Owner->Start(count([] { return FixedStep(); }, &step.passes));
    m_Owner->Start(count([] { return Seconds(0.08); }, &game.passes));
    m_Owner->Start(count([] { return RealSeconds(0.08); }, &real.passes));
    m_Owner->Start(count([] { return Seconds(0); }, &none.passes));

    for (int i = 0; i < 4; ++i) Frame(0.04);
    for (auto* wait : {&frame, &end, &step, &game, &real, &none}) {
        EXPECT_EQ(std::exchange(wait->passes, 0), wait->passesInFourFrames) << wait->name;
    }
    m_Loop.PauseGame();
    for (int i = 0; i < 4; ++i) Frame(0.04);
    for (auto* wait : {&frame, &end, &step, &game, &real, &none}) {
        EXPECT_EQ(wait->passes, wait->whilePaused) << wait->name;
    }
}

TEST_F(RoutineTest, UntilTestsAtOnceAndThenOnceAFrame) {
    int tests = 0;
    m_Owner->Start([](RoutineTest* test, int* tests) -> Routine {
        co_await Until([tests] { return ++*tests == 1; });
        test->Note("at once");
        co_await Until([tests] { return ++*tests == 5; });
        test->Note("later");
    }(this, &tests));
    EXPECT_EQ(TakeNotes(), QStringList("0.00 at once"));
    EXPECT_EQ(tests, 2);
    Run(1);
    EXPECT_EQ(TakeNotes(), QStringList("0.06 later"));
    EXPECT_EQ(tests, 5);
}

TEST_F(RoutineTest, EndsWithItsOwnerWhereItStands) {
    m_Owner->Start(Work("a", 1));
    m_Owner->Start([](RoutineTest* test) -> Routine { co_await test->Work("nested", 1); }(this));
    const RoutineHandle free = RunFree(Work("free", 1));
    Run(0.5);
    m_Owner.reset();
    EXPECT_EQ(TakeNotes(), (QStringList{"0.50 a gone", "0.50 nested gone"}));
    EXPECT_TRUE(free.IsRunning());
    Run(1);
    EXPECT_EQ(TakeNotes(), (QStringList{"1.00 free done", "1.00 free gone"}));
    EXPECT_FALSE(free.IsRunning());
}

TEST_F(RoutineTest, MayEndItsOwnOwner) {
    struct Stop {
        const char* name;
        std::function<void(RoutineTest&)> stop;
    };
    for (const bool atOnce : {true, false}) {
        for (const Stop& stop : {Stop{"stopped", [](RoutineTest& test) { test.m_Owner->StopRoutines(); }},
                                 Stop{"destroyed", [](RoutineTest& test) { test.m_Owner.reset(); }}}) {
            SCOPED_TRACE(stop.name);
            m_Owner = std::make_unique<RoutineOwner>();
            m_Owner->Start(Work("other", 10));
            m_Owner->Start([](RoutineTest* test, auto stop, bool atOnce) -> Routine {
                const Witness witness{test, "outer"};
                co_await [](RoutineTest* test, auto stop, bool atOnce) -> Routine {
                    const Witness witness{test, "inner"};
                    if (!atOnce) co_await NextFrame();
                    stop(*test);
                    test->Note("goes on to its next wait");
                    co_await test->Work("never begun", 0);
                    test->Note("never reached");
                }(test, stop, atOnce);
                test->Note("never reached");
            }(this, stop.stop, atOnce));
            Run(0.1);
            QStringList notes = TakeNotes();
            for (QString& note : notes) note.remove(0, note.indexOf(' ') + 1);
            EXPECT_EQ(notes, (QStringList{"other gone", "goes on to its next wait", "inner gone", "outer gone"}));
        }
    }
}

TEST_F(RoutineTest, InactiveOwnerStartsNothing) {
    struct : RoutineOwner {
        bool IsActiveAndEnabled() const override { return false; }
    } hidden;
    EXPECT_FALSE(hidden.Start(Work("work", 0)).IsRunning());
    Run(0.1);
    EXPECT_EQ(TakeNotes(), QStringList());
}

TEST_F(RoutineTest, HandleStopsOneRoutineOnly) {
    RoutineHandle handle = m_Owner->Start(Work("a", 1));
    m_Owner->Start(Work("b", 1));
    handle.Stop();
    EXPECT_FALSE(handle.IsRunning());
    handle.Stop();
    RoutineHandle().Stop();
    Run(2);
    EXPECT_EQ(TakeNotes(), (QStringList{"0.00 a gone", "1.00 b done", "1.00 b gone"}));
}

TEST_F(RoutineTest, TimeOutEndsWhatItWaitsFor) {
    m_Owner->Start([](RoutineTest* test) -> Routine {
        test->Note(co_await WithTimeout(2, test->Work("short", 1)) ? "in time" : "too late");
        test->Note(co_await WithTimeout(2, test->Work("long", 3)) ? "in time" : "too late");
        test->Note(co_await WithTimeout(2, Until([] { return false; })) ? "in time" : "too late");
        test->Note(co_await WithTimeout(0, test->Work("none", 0)) ? "in time" : "too late");
    }(this));
    Run(6);
    EXPECT_EQ(TakeNotes(),
              (QStringList{"1.00 short done", "1.00 short gone", "1.00 in time", "3.00 long gone", "3.00 too late",
                           "5.00 too late", "5.02 none done", "5.02 none gone", "5.02 in time"}));
}

TEST_F(RoutineTest, AnswerThatArrivesDuringAHangIsInTime) {
    bool answered = false;
    m_Owner->Start([](RoutineTest* test, bool* answered) -> Routine {
        test->Note(co_await WithTimeout(5, Until([answered] { return *answered; })) ? "in time" : "too late");
    }(this, &answered));
    Run(1);
    answered = true;
    Frame(60);
    EXPECT_EQ(TakeNotes(), QStringList("1.10 in time"));
}

TEST_F(RoutineTest, FirstOfEndsTheOthers) {
    m_Owner->Start([](RoutineTest* test) -> Routine {
        test->Note(QString::number(co_await FirstOf(test->Work("a", 2), test->Work("b", 1), test->Work("c", 1))));
        // One that ends at once leaves those after it no time to begin.
        test->Note(QString::number(co_await FirstOf(Until([] { return true; }), test->Work("d", 1))));
    }(this));
    Run(3);
    EXPECT_EQ(TakeNotes(),
              (QStringList{"1.00 b done", "1.00 b gone", "1.00 a gone", "1.00 c gone", "1.00 1", "1.00 0"}));
}

TEST_F(RoutineTest, TimeOutsAndRacesNest) {
    const auto race = [](RoutineTest* test, double limit) -> Routine {
        const bool inTime = co_await WithTimeout(limit, [](RoutineTest* test) -> Routine {
            const int first = co_await FirstOf(test->Work("a", 3), [](RoutineTest* test) -> Routine {
                test->Note(co_await WithTimeout(1, test->Work("b", 5)) ? "b in time" : "b too late");
                co_await Seconds(1);
            }(test));
            test->Note(QString("first %1").arg(first));
        }(test));
        test->Note(inTime ? "in time" : "too late");
    };
    m_Owner->Start(race(this, 10));
    Run(4);
    EXPECT_EQ(TakeNotes(),
              (QStringList{"1.00 b gone", "1.00 b too late", "2.00 a gone", "2.00 first 1", "2.00 in time"}));
    m_Owner->Start(race(this, 0.5));
    Run(4);
    EXPECT_EQ(TakeNotes(), (QStringList{"4.50 a gone", "4.50 b gone", "4.50 too late"}));
    m_Owner->Start(race(this, 10));
    Run(0.5);
    m_Owner->StopRoutines();
    EXPECT_EQ(TakeNotes(), (QStringList{"8.50 a gone", "8.50 b gone"}));
}

TEST_F(RoutineTest, ErrorsPassThroughWhoeverWaitsAndAreLogged) {
    const LogCapture log;
    const auto fail = [](double after) -> Routine {
        if (after > 0) co_await Seconds(after);
        throw std::runtime_error("no link");
    };
    m_Owner->Start([](RoutineTest* test, auto fail) -> Routine {
        for (const double after : {0.0, 1.0}) {
            try {
                co_await FirstOf(fail(after), test->Work("work", 5));
            } catch (const std::runtime_error& error) {
                test->Note(error.what());
            }
        }
        co_await fail(0.5);
        test->Note("never reached");
    }(this, fail));
    Run(1.2);
    EXPECT_EQ(TakeNotes(), (QStringList{"0.00 no link", "1.00 work gone", "1.00 no link"}));
    EXPECT_TRUE(log.Lines().empty());
    Run(1);
    EXPECT_EQ(TakeNotes(), QStringList());
    EXPECT_TRUE(log.Contains(LogLevel::Error, "no link"));
}

TEST_F(RoutineTest, ManyRoutinesThatEndAtOnceNeedNoStack) {
    m_Owner->Start([](RoutineTest* test) -> Routine {
        for (int i = 0; i < 200000; ++i) co_await Until([] { return true; });
        test->Note("end");
    }(this));
    EXPECT_EQ(TakeNotes(), QStringList("0.00 end"));
}

TEST_F(RoutineTest, FramesMayPassWithinAStep) {
    m_Owner->Start([](RoutineTest* test) -> Routine {
        const auto askUser = [](RoutineTest* test) -> Routine {
            test->Run(0.1);  // as an event loop of its own would let them
            test->Note("answer");
            co_return;
        };
        test->Note(QString::number(co_await FirstOf(test->Work("work", 0), askUser(test))));
    }(this));
    Run(0.1);
    EXPECT_EQ(TakeNotes(), (QStringList{"0.10 answer", "0.10 work gone", "0.10 1"}));
}

TEST_F(RoutineTest, HoldsWhatItIsGivenUntilItEnds) {
    const auto token = std::make_shared<bool>(false);
    const auto use = [](std::shared_ptr<bool> token) -> Routine { co_await Until([&] { return *token; }); };
    m_Owner->Start([](auto use, std::shared_ptr<bool> token) -> Routine {
        co_await WithTimeout(5, use(token));
        co_await FirstOf(use(token), use(token));
    }(use, token));
    RunFree(use(token));
    { const Routine neverStarted = use(token); }
    Run(0.1);
    EXPECT_EQ(token.use_count(), 4);  // here, in both that were started and in the one that is waited for
    Run(6);
    EXPECT_EQ(token.use_count(), 5);
    m_Owner.reset();
    EXPECT_EQ(token.use_count(), 2);
    *token = true;
    Run(0.1);
    EXPECT_EQ(token.use_count(), 1);
}

static Routine Hear(Answer<QString> answer, QString* heard) { *heard = co_await answer; }
static Routine HearInTime(Answer<QString> answer, QString* heard) {
    *heard = (co_await answer.Within(5)).value_or("nothing");
}
static Routine HearFuture(QFuture<QString> answer, QString* heard) { *heard = co_await answer; }

TEST_F(RoutineTest, WaitsForTheAnswerOfACallback) {
    const Answer<QString> answer, late;
    QString heard, never;
    RoutineOwner owner;
    owner.Start(Hear(answer, &heard));
    owner.Start(Hear(late, &never));
    Frame();
    EXPECT_EQ(heard, "");
    answer("yes");
    Frame();
    EXPECT_EQ(heard, "yes");
    owner.StopRoutines();
    late("too late");
    Frame();
    EXPECT_EQ(never, "");
}

TEST_F(RoutineTest, WaitsForAnAnswerOnlySoLong) {
    const Answer<QString> prompt, missing;
    QString inTime, none;
    RoutineOwner owner;
    owner.Start(HearInTime(prompt, &inTime));
    owner.Start(HearInTime(missing, &none));
    Run(4);
    prompt("yes");
    Run(2);
    EXPECT_EQ(inTime, "yes");
    EXPECT_EQ(none, "nothing");
}

TEST_F(RoutineTest, WaitsForWorkOfAnotherThread) {
    QPromise<QString> work;
    work.start();
    QString heard;
    RoutineOwner owner;
    owner.Start(HearFuture(work.future(), &heard));
    Frame();
    EXPECT_EQ(heard, "");
    work.addResult("done");
    work.finish();
    Frame();
    EXPECT_EQ(heard, "done");
}
