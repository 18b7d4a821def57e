#include "base/assets/AssetUtility.h"
#include "base/entity/EntityManager.h"
#include "base/forms/UGuiForm.h"
#include "base/scene/CameraManager.h"
#include "base/TestApplication.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Button.h"
#include "formation/preview/PreviewedShow.h"
#include "formation/TestShow.h"

#include <benchmark/benchmark.h>
#include <algorithm>

// What the main thread does in each frame while forty drones dance at the highest tempo, so close that all of them are
// warned of: a phone has 11 ms for a frame then, and most of them are for drawing.
static void FortyDronesInThePreview(benchmark::State& state) {
    TestApplication application;
    GameEntry::Scene().LoadScene(AssetUtility::GetSceneAsset("Main"), [](const QString&) {});
    application.Frame();
    GameEntry::CameraManager().InitMainCamera(true, false, false);

    const PreviewedShow show{.info = {.dronenum = 40, .duration = 300'000},
                             .folder = application.folder.filePath("show"),
                             .storeMode = StoreMode::Program};
    WriteShowFolder(show.folder, 40, 300);
    auto* form = application.Open<UGuiForm>(UIFormId::SimulationForm, show);
    application.Frames(0.2);
    const auto click = [&](const char* button) {
        form->Root()->Find<Button>(button)->onClick.Invoke();
        application.Frames(0.1);
    };
    click("m_PlayButton");
    for (int step = 0; step < 4; ++step) click("m_ForwardButton");
    application.Frames(5);      // all are in the air
    application.window.hide();  // draws no more
    for (auto _ : state) application.Frame(1 / 90.0);

    const auto drones = GameEntry::Entity().GetEntities("Drone");
    const auto isWarned = [](Entity* drone) { return drone->GetNode().Find("WarningSphere")->Active(); };
    if (std::ranges::count_if(drones, isWarned) != 40) state.SkipWithError("they don't dance");
}
BENCHMARK(FortyDronesInThePreview)->Unit(benchmark::kMicrosecond);
