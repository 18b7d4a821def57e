/*
 * Times one step of the frame loop under the load of a busy program: open forms, input, endless
 * tweens and waiting routines. Input and forms are hooked into the loop as work for their stages.
 * A manual clock moves on by a sixtieth of a second before each step, so the animations advance
 * equally on fast and slow machines.
 */
#include "engine/frame/FrameLoop.h"
#include "engine/frame/Routine.h"
#include "engine/frame/Tween.h"
#include "engine/ui/FormManager.h"
#include "engine/ui/Input.h"

#include <benchmark/benchmark.h>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickWindow>

// A screen of fifty buttons.
class ButtonsHelper : public FormHelper {
public:
    ButtonsHelper() { m_Engine.addImportPath("qrc:/"); }
    Widget* InstantiateUIForm(const QString&) override {
        QQmlComponent component(&m_Engine);
        component.setData("import QtQuick; import Ui; Widget { Repeater { model: 50; LabelButton { text: 'Fly' } } }",
                          {});
        // The caller gets a new object each time, or null if the QML doesn't compile or its root
        // is no Widget.
        return qobject_cast<Widget*>(component.create());
    }
    std::unique_ptr<FormLogic> CreateUIForm(const QString&) override { return std::make_unique<FormLogic>(); }

private:
    QQmlEngine m_Engine;
};

// One frame with five such screens, a thousand running tweens and two hundred timed sequences, of which some look at
// something every frame.
static void Frame(benchmark::State& state) {
    ManualClock clock;
    FrameLoop loop(clock);
    QQuickWindow window;
    Input input(window);
    EventPool events;
    // Has to stand before the form manager: locals are destroyed in reverse order, so the forms go
    // before the QML engine that made their widgets.
    ButtonsHelper helper;
    FormManager forms(window.contentItem(), helper, events);
    forms.AddUIGroup("Default", 0);
    for (int i = 0; i < 5; ++i) forms.OpenUIForm("Buttons", "Default");
    const auto inputWork = loop.Add(FrameStage::Input, [&](const FrameTime&) { input.Update(); });
    const auto formsWork =
        loop.Add(FrameStage::Forms, [&](const FrameTime& time) { forms.Update(time.deltaTime, time.realDeltaTime); });

    RoutineOwner owner;
    // Has its full size from the start, because tweens and routines keep the addresses of its
    // elements and growth would move them.
    std::vector<double> values(1000);
    for (double& value : values) {
        Tween::Value(0.0, 100.0, 1, [&value](double now) { value = now; })
            .SetEase(Ease::InOutQuad)
            .SetLoops(Tween::Forever);
    }
    const auto wait = []() -> Routine {
        for (;;) co_await Seconds(1);
    };
    // The pointer is a parameter and not a capture, since a coroutine copies its parameters into
    // its own frame. The values run from 0 to 100, so the condition is asked again and again
    // without coming true.
    const auto watch = [](const double* value) -> Routine { co_await Until([value] { return *value < 0; }); };
    // Every tenth routine watches a value: 20 of the 200 watch, 180 wait for the next second.
    for (int i = 0; i < 200; ++i) owner.Start(i % 10 ? wait() : watch(&values[i]));
    loop.Step();
    if (forms.GetAllLoadedUIForms().size() != 5) state.SkipWithError("the screens did not open");
    for (auto _ : state) {
        clock.Advance(1 / 60.0);
        loop.Step();
    }
    benchmark::DoNotOptimize(values.data());
}
BENCHMARK(Frame)->Unit(benchmark::kMicrosecond);

int main(int argc, char** argv) {
    // Qt chooses its platform while the application object is constructed, so this has to come
    // first.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
