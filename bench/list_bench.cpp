/*
 * Times a frame of a list in motion, with 100 and with 10,000 records, which shows whether the
 * cost grows with their number. The list is built on a ScrollView and a row template from inline
 * QML; each round moves the view on and lets the list update its cells. The number of living cells
 * is reported beside the time.
 */
#include "engine/ui/CircularScrollView.h"
#include "engine/ui/Label.h"

#include <benchmark/benchmark.h>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQmlExtensionPlugin>
#include <QQuickWindow>

// A statically linked QML plugin has to be imported by name, or "import Ui" finds nothing.
Q_IMPORT_QML_PLUGIN(UiPlugin)

struct Row {
    // Both labels have to exist in the root, as the results are dereferenced at once. The row
    // keeps references and must not outlive its widget.
    explicit Row(Widget& root) : title(*root.Find<Label>("m_TitleText")), note(*root.Find<Label>("m_NoteText")) {}
    Label& title;
    Label& note;
};

class RowsOfNumbers : public CircularScrollView<Row, int> {
    using CircularScrollView::CircularScrollView;
    void ResetCellData(Row& cell, const int& record, int) override {
        cell.title.SetText(QString::number(record));
        cell.note.SetText("saved today");
    }
};

// One frame of a list that is scrolled without a pause, 40 units a frame.
static void ScrollAFrame(benchmark::State& state) {
    QQuickWindow window;
    QQmlEngine engine;
    engine.addImportPath("qrc:/");
    FrameLoop frames;
    QQmlComponent component(&engine);
    component.setData(R"(import Ui
        ScrollView { width: 800; height: 1000; WidgetTemplate { objectName: "row"; ListRow { sizeDelta: "800x104" } } })",
                      {});
    const std::unique_ptr<ScrollView> view(qobject_cast<ScrollView*>(component.create()));
    // Sets the visual parent and not the owner: the unique_ptr still deletes the view, before the
    // engine and the window go.
    view->setParentItem(window.contentItem());
    RowsOfNumbers list(*view, *view->Find<WidgetTemplate>("row"));
    // All records are zero; just their number matters here.
    const std::vector<int> infos(state.range(0));
    list.Initialize(infos, true);

    qreal offset = 0, step = 40;
    for (auto _ : state) {
        // Turns round before the step would leave the content: at offset 0 with a step of -40 the
        // next offset would be -40, so the step becomes 40.
        if (offset + step < 0 || offset + step > view->Content()->height() - view->height()) step = -step;
        view->ScrollTo({0, offset += step});
        list.OnUpdate();
    }
    state.counters["cells"] = list.LivingCells();
}
BENCHMARK(ScrollAFrame)->ArgName("records")->Arg(100)->Arg(10'000)->Unit(benchmark::kMicrosecond);

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
