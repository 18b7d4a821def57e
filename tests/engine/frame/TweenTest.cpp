#include "engine/frame/Tween.h"

#include "engine/data/Log.h"
#include "engine/frame/TestFrames.h"
#include "engine/scene/NodeTween.h"
#include "engine/scene/World.h"

#include <cmath>
#include <limits>
#include <QSizeF>
#include <QStringList>
#include <stdexcept>

class TweenTest : public TestFrames {
public:
    // A tween of m_Value from 0 to 10.
    Tween Rise(float duration) {
        return Tween::Value(0.f, 10.f, duration, [this](float value) { m_Value = value; });
    }
    // Moves m_Value on from wherever it is.
    Tween MoveTo(float target, float duration) {
        return Tween::To([this] { return m_Value; }, [this](float value) { m_Value = value; }, target, duration);
    }
    std::function<void()> Note(const QString& text) {
        return [this, text] { m_Notes << (QString::number(m_Loop.Time().time, 'f', 2) + " " + text); };
    }
    QStringList TakeNotes() { return std::exchange(m_Notes, {}); }

    float m_Value = -1;
    QStringList m_Notes;
};

TEST_F(TweenTest, GoesFromStartToEndAndEndsExactlyThere) {
    const Tween tween = Tween::Value(0.f, 0.1f, 0.7f, [this](float value) { m_Value = value; })
                            .OnStart(Note("start"))
                            .OnStepComplete(Note("step"))
                            .OnComplete(Note("complete"));
    Run(0.34);
    EXPECT_NEAR(m_Value, 0.05, 0.01);
    EXPECT_NEAR(tween.Elapsed(), 0.34, 0.001);
    EXPECT_TRUE(tween.IsPlaying());
    Run(1);
    EXPECT_EQ(m_Value, 0.1f);
    EXPECT_FALSE(tween.IsActive());
    EXPECT_EQ(TakeNotes(), (QStringList{"0.02 start", "0.70 step", "0.70 complete"}));
}

TEST_F(TweenTest, ReachesTheExactEndOfEveryKindOfValue) {
    const auto check = [this](auto from, auto to) {
        auto value = from;
        Tween::Value(from, to, 0.3f, [&](const auto& now) { value = now; }).SetEase(Ease::OutBack);
        Run(0.1);
        EXPECT_NE(value, from);
        EXPECT_NE(value, to);
        Run(0.2);
        EXPECT_EQ(value, to);
    };
    check(0.1, 0.7);
    check(QPointF(0.1, 0.2), QPointF(0.7, 0.9));
    check(QSizeF(0.1, 0.2), QSizeF(0.7, 0.9));
    check(QVector3D(0.1f, 0.2f, 0.3f), QVector3D(0.7f, 0.9f, 1.1f));
    check(QColor(Qt::red), QColor::fromHsv(120, 200, 99));
    check(QQuaternion(), QQuaternion::fromEulerAngles(10, 20, 30));
}

TEST_F(TweenTest, TurnsTheShortestWay) {
    QQuaternion rotation;
    Tween::Value(QQuaternion::fromEulerAngles(0, 170, 0), QQuaternion::fromEulerAngles(0, -170, 0), 1,
                 [&](const QQuaternion& now) { rotation = now; });
    Run(0.5);
    EXPECT_NEAR(std::abs(rotation.toEulerAngles().y()), 180, 0.1);
}

TEST_F(TweenTest, PathRunsAtConstantSpeedThroughAllPoints) {
    QVector3D position(0, 0, 0);
    Tween::Path([&] { return position; }, [&](const QVector3D& now) { position = now; },
                {{0, 0, 0}, {1, 0, 0}, {1, 3, 0}}, 4);
    struct {
        double seconds;
        QVector3D position;
    } cases[] = {{0.5, {0.5f, 0, 0}}, {0.5, {1, 0, 0}}, {1.5, {1, 1.5f, 0}}, {1.5, {1, 3, 0}}};
    for (const auto& expected : cases) {
        Run(expected.seconds);
        EXPECT_NEAR((position - expected.position).length(), 0, 1e-4) << position.x() << ", " << position.y();
    }
    EXPECT_EQ(position, QVector3D(1, 3, 0));

    Tween::Path([&] { return position; }, [&](const QVector3D& now) { position = now; }, {position, position}, 1);
    Run(2);  // a path of no length
    EXPECT_EQ(position, QVector3D(1, 3, 0));
}

TEST_F(TweenTest, NoDurationCompletesInTheNextFrame) {
    constexpr float infinity = std::numeric_limits<float>::infinity();
    for (const float duration : {0.f, -1.f, std::nanf(""), infinity, -infinity}) {
        m_Value = -1;
        Rise(duration).OnComplete(Note("complete"));
        Sequence::Create().Append(Rise(duration)).OnComplete(Note("sequence"));
        EXPECT_EQ(m_Value, -1);
        Frame();
        EXPECT_EQ(m_Value, 10);
        EXPECT_EQ(TakeNotes().size(), 2) << duration;
    }
    const Tween endless = Tween::Delay(0).SetLoops(Tween::Forever).OnStepComplete(Note("step"));
    Run(0.1);
    EXPECT_EQ(TakeNotes().size(), 5);
}

TEST_F(TweenTest, MadeWithinAFrameItShowsItsStartInThatFrame) {
    const auto work = m_Loop.Add(FrameStage::Forms, [this, made = false](const FrameTime&) mutable {
        if (!std::exchange(made, true)) Rise(0.1f);
    });
    Frame(0.05);
    EXPECT_EQ(m_Value, 0);
    Frame(0.05);
    EXPECT_NEAR(m_Value, 5, 0.01);
}

TEST_F(TweenTest, LoopsAndChangesItsSpeed) {
    const Tween tween = Rise(0.5f).SetLoops(3).OnStart(Note("start")).OnStepComplete(Note("step"));
    Run(0.5);
    EXPECT_EQ(m_Value, 10);  // just at its end
    Run(0.1);
    EXPECT_NEAR(m_Value, 2, 0.01);
    tween.SetTimeScale(2);
    Run(0.1);
    EXPECT_NEAR(m_Value, 6, 0.01);
    Run(1);
    EXPECT_EQ(TakeNotes(), (QStringList{"0.02 start", "0.50 step", "0.80 step", "1.06 step"}));
}

TEST_F(TweenTest, PausesAloneOrWithTheGame) {
    const Tween game = Rise(1), real = Tween::Delay(1).SetRealTime();
    game.TogglePause();
    Run(0.5);
    EXPECT_FALSE(game.IsPlaying());
    EXPECT_EQ(game.Elapsed(), 0);
    game.TogglePause();
    Run(0.2);
    m_Loop.PauseGame();
    Run(0.2);
    EXPECT_NEAR(game.Elapsed(), 0.2, 0.001);
    EXPECT_NEAR(real.Elapsed(), 0.9, 0.001);
}

TEST_F(TweenTest, KilledItCompletesNothing) {
    struct {
        const char* name;
        std::function<void(const Tween&)> kill;
    } cases[] = {{"by handle", [](const Tween& tween) { tween.Kill(); }},
                 {"by target", [this](const Tween&) { Tween::KillAll(this); }}};
    const auto life = std::make_shared<int>();
    for (const auto& way : cases) {
        SCOPED_TRACE(way.name);
        Tween tween;
        int updates = 0;
        const auto killAtThird = [&] {
            if (++updates == 3) way.kill(tween);
        };
        tween = Rise(0.1f)
                    .SetTarget(this, life)
                    .OnUpdate(killAtThird)
                    .OnStepComplete(Note("step"))
                    .OnComplete(Note("complete"));
        Run(1);
        EXPECT_EQ(updates, 3);
        EXPECT_NEAR(m_Value, 6, 0.01);

        tween = Rise(0.1f).SetTarget(this, life).OnStepComplete([&] { way.kill(tween); }).OnComplete(Note("complete"));
        Run(1);
        EXPECT_FALSE(tween.IsActive());
    }
    EXPECT_EQ(TakeNotes(), QStringList());
}

TEST_F(TweenTest, CallbacksMayMakeAndKillOthers) {
    const auto life = std::make_shared<int>();
    for (int i = 0; i < 10; ++i) Tween::Delay(0.5).SetTarget(this, life).OnComplete(Note("other"));
    Tween::Delay(0.3f).OnComplete([&] {
        Tween::KillAll(this);
        for (int i = 0; i < 100; ++i) Tween::Delay(0.1f).SetTarget(this, life).OnUpdate(Note("new"));
        Tween::KillAll(this);
        Rise(0.1f);
    });
    Run(1);
    EXPECT_EQ(TakeNotes(), QStringList());
    EXPECT_EQ(m_Value, 10);
}

TEST_F(TweenTest, FramesMayPassDuringACallback) {
    const auto held = std::make_shared<int>(5);
    int seen = 0;
    Tween::Delay(1)
        .OnComplete([this, held, &seen] {
            Run(0.1);  // as an event loop of its own would let them
            seen = *held;
        })
        .Complete();
    EXPECT_EQ(seen, 5);
    Run(0.1);
    EXPECT_EQ(held.use_count(), 1);
}

TEST_F(TweenTest, CompletesOnDemand) {
    Rise(5).SetLoops(2).OnStart(Note("start")).OnStepComplete(Note("step")).OnComplete(Note("complete")).Complete();
    EXPECT_EQ(m_Value, 10);
    EXPECT_EQ(TakeNotes(), (QStringList{"0.00 start", "0.00 step", "0.00 step", "0.00 complete"}));

    const Tween endless = Rise(5).SetLoops(Tween::Forever).OnComplete(Note("complete"));
    Run(7);
    endless.Complete();
    EXPECT_FALSE(endless.IsActive());
    EXPECT_EQ(m_Value, 10);

    Tween own;
    own = Rise(5).OnUpdate([&] { own.Complete(); }).OnComplete(Note("own"));
    Run(0.1);
    EXPECT_EQ(TakeNotes(), (QStringList{"7.00 complete", "7.04 own"}));
}

TEST_F(TweenTest, EndsSilentlyWithItsTarget) {
    auto object = std::make_unique<QObject>();
    auto node = std::make_shared<int>();
    Rise(1).SetTarget(object.get()).OnUpdate(Note("update")).OnComplete(Note("complete"));
    Rise(1).SetTarget(node.get(), node).OnUpdate(Note("update")).OnComplete(Note("complete"));
    Sequence::Create().Append(Rise(1).SetTarget(object.get())).OnComplete(Note("sequence"));
    Run(0.5);
    TakeNotes();
    m_Value = -1;
    object.reset();
    node.reset();
    Run(1);
    EXPECT_EQ(TakeNotes(), QStringList("1.00 sequence"));
    EXPECT_EQ(m_Value, -1);
}

TEST_F(TweenTest, LetsGoOfWhatItHeldWhenItEnds) {
    const auto held = std::make_shared<int>();
    const auto make = [&] {
        const Tween tween = Tween::Delay(1);
        return tween.OnComplete([held, tween] {});  // which holds itself, too
    };
    const Tween done = make(), killed = make(), inSequence = make();
    const Tween sequence = Sequence::Create().Append(inSequence);
    Run(0.5);
    killed.Kill();
    EXPECT_EQ(held.use_count(), 4);
    Run(1);
    EXPECT_EQ(held.use_count(), 1);
}

TEST_F(TweenTest, ErrorsInCallbacksAreLoggedAndTheTweenGoesOn) {
    const LogCapture log;
    const auto fail = [] { throw std::runtime_error("no label"); };
    Rise(0.04f).OnStepComplete(fail).OnComplete(Note("complete"));
    Run(0.1);
    EXPECT_EQ(TakeNotes(), QStringList("0.04 complete"));
    EXPECT_TRUE(log.Contains(LogLevel::Error, "no label"));
}

TEST_F(TweenTest, SequencePlaysItsTweensAtTheirTimes) {
    const Tween sequence = Sequence::Create()
                               .Append(Tween::Delay(1).OnStart(Note("a starts")).OnComplete(Note("a")))
                               .Join(Tween::Delay(0.6f).OnStart(Note("b starts")).OnComplete(Note("b")))
                               .AppendInterval(0.5)
                               .Append(Tween::Delay(0.2f).SetLoops(2).OnStepComplete(Note("c")))
                               .Insert(0.1f, Tween::Delay(0.1f).OnComplete(Note("d")))
                               .OnStart(Note("start"))
                               .OnComplete(Note("complete"));
    Run(5);
    EXPECT_EQ(TakeNotes(), (QStringList{"0.02 start", "0.02 a starts", "0.02 b starts", "0.20 d", "0.60 b", "1.00 a",
                                        "1.70 c", "1.90 c", "1.90 complete"}));
}

TEST_F(TweenTest, SequenceStepsBeginWhereTheOneBeforeEnded) {
    m_Value = 0;
    Sequence::Create().Append(MoveTo(10, 1)).Append(MoveTo(0, 1)).SetLoops(2).OnStepComplete(Note("loop"));
    for (const float expected : {5, 10, 5, 0, 5, 10, 5, 0, 0}) {
        Run(0.5);
        EXPECT_NEAR(m_Value, expected, 0.01);
    }
    EXPECT_EQ(TakeNotes(), (QStringList{"2.00 loop", "4.00 loop"}));
}

TEST_F(TweenTest, SequenceLoopBeginsWithAllValuesAtTheirStart) {
    // A bolt: the tail follows the head, and must not still be far ahead when the next one leaves.
    float head = 0, tail = 0;
    Sequence::Create()
        .Insert(0, Tween::Value(0.f, 30.f, 0.5f, [&](float value) { head = value; }))
        .Insert(0.1f, Tween::Value(0.f, 30.f, 0.5f, [&](float value) { tail = value; }))
        .SetLoops(Tween::Forever);
    for (int frame = 0; frame < 200; ++frame) {
        Frame();
        EXPECT_LE(tail, head + 0.01) << frame;
    }
}

TEST_F(TweenTest, SequencesNest) {
    const Sequence inner = Sequence::Create().Append(Tween::Delay(0.1f).OnComplete(Note("a")));
    inner.SetLoops(2).OnStepComplete(Note("b"));
    Sequence::Create().AppendInterval(0.1f).Append(inner).SetLoops(2).OnStepComplete(Note("c"));
    Run(1);
    EXPECT_EQ(TakeNotes(), (QStringList{"0.20 a", "0.20 b", "0.30 a", "0.30 b", "0.30 c", "0.50 a", "0.50 b", "0.60 a",
                                        "0.60 b", "0.60 c"}));
}

TEST_F(TweenTest, KilledSequenceTakesItsTweensAlong) {
    const auto life = std::make_shared<int>();
    Tween sequence;
    const Tween first = Tween::Delay(0.1f).SetTarget(this, life).OnComplete([&] { sequence.Kill(); });
    const Tween second = Tween::Delay(0.1f).OnStart(Note("second"));
    sequence = Sequence::Create().Append(first).Append(second).OnComplete(Note("complete"));
    Frame();
    Tween::KillAll(this);  // the sequence has another target, or none
    EXPECT_TRUE(first.IsActive());
    Frame(0.1);
    Run(1);
    EXPECT_FALSE(second.IsActive());
    EXPECT_EQ(TakeNotes(), QStringList());
}

TEST_F(TweenTest, LongFrameLeavesNothingOut) {
    m_Loop.SetGameSpeed(50);  // 5 s in one frame
    m_Value = 0;
    Sequence::Create()
        .Append(MoveTo(1, 0.2f).OnComplete(Note("a")))
        .Append(Tween::Delay(0).OnComplete(Note("b")))
        .Append(MoveTo(3, 0.2f).OnComplete(Note("c")))
        .SetLoops(3)
        .OnComplete(Note("complete"));
    Frame(0.1);
    EXPECT_EQ(m_Value, 3);
    EXPECT_EQ(TakeNotes(), (QStringList{"5.00 a", "5.00 b", "5.00 c", "5.00 a", "5.00 b", "5.00 c", "5.00 a", "5.00 b",
                                        "5.00 c", "5.00 complete"}));
}

TEST_F(TweenTest, AnEmptyHandleDoesNothing) {
    const Tween none;
    none.Kill();
    none.Complete();
    none.TogglePause();
    EXPECT_FALSE(none.SetTimeScale(2).OnComplete(Note("never")).IsActive());
    Sequence::Create().Append(none).Append(Rise(0.1f));
    Run(0.2);
    EXPECT_EQ(m_Value, 10);
}

TEST_F(TweenTest, ThoseOfANodeEndWithIt) {
    World world;
    Node& node = world.Root().AddChild("drone");
    const Tween tweens[] = {NodeTween::MoveTo(node, {1, 2, 3}, 1), NodeTween::TurnTo(node, {0, 0, 1, 0}, 1),
                            NodeTween::ScaleTo(node, {2, 2, 2}, 1), NodeTween::FlyAlong(node, {{1, 2, 3}}, 1)};
    node.Destroy();
    world.Update(0.1f);
    Run(0.1);
    for (const Tween& tween : tweens) EXPECT_FALSE(tween.IsActive());
}
