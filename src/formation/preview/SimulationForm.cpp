#include "formation/preview/SimulationForm.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "base/utility/DateTimeUtility.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

static constexpr int UsualRate = 60, SpeedStep = 15;  // frames a second

void SimulationForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_ProgressSlider = Find<Slider>("m_ProgressSlider");
    m_CurrentTimeText = Find<Label>("m_CurrentTimeText");
    m_SpeedText = Find<Label>("m_SpeedText");
    m_DancePositionList = std::make_unique<DancePositionList>(*Find<ScrollView>("m_DancePositionScrollView"));
    m_ViewChooser = std::make_unique<ViewChooser>(*this, "m_MainViewButton", "m_ViewModeList");
    m_SceneryPanel = std::make_unique<SceneryPanel>(*this, *Find<Widget>("m_SceneryPanel"));
    m_MinSpacePanel = std::make_unique<MinSpacePanel>(*this, *Find<Widget>("m_MinSpacePanel"));
    m_ViewChooser->onChosen.ListenTo([this](ViewMode viewMode) { m_SimulationModule->UpdateViewMode(viewMode); });
    m_MinSpacePanel->onChosen.ListenTo([this](int minSpace) { m_SimulationModule->UpdateMinSpace(minSpace); });

    OnClick("m_ReturnButton", [this] { Close(); });
    OnClick("m_PlayButton", [this] { Play(!m_Simulating); });
    OnClick("m_RewindButton", [this] { ChangeSpeed(-SpeedStep); });
    OnClick("m_ForwardButton", [this] { ChangeSpeed(SpeedStep); });
    OnClick("m_MinSpaceButton", [this] { m_MinSpacePanel->Open(); });
    m_ProgressSlider->onValueChanged.ListenTo([this](float) { Seek(true); });
    m_ProgressSlider->AddEventTriggerEvent(PointerTrigger::Down, [this](const PointerEvent&) { Seek(true); });
    m_ProgressSlider->AddEventTriggerEvent(PointerTrigger::Up, [this](const PointerEvent&) { Seek(false); });
}

void SimulationForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_SimulationModule = std::make_unique<SimulationModule>();
    m_ViewChooser->Reset();
    m_SceneryPanel->Initialize();
    m_MinSpacePanel->Initialize();
    m_ProgressSlider->SetValue(0);
    Play(false);
    m_Duration = 0;
    if (const auto show = UserDataAs<PreviewedShow>(userData)) {
        ShowDance(*show);
    } else {
        Log::Warning("The preview has opened without a show.");
    }
}

void SimulationForm::ShowDance(const PreviewedShow& show) {
    const ExternalDataComponent& data = GameEntry::ExternalData();
    const auto& [info, folder, storeMode] = show;
    m_Duration = info.duration;
    const QPointF offset = data.GetDanceStepOffset(storeMode, folder);
    const DanceStepFlightRange range = data.GetDanceStepFlightRange(folder, offset);
    const auto showRange = [this](const char* label, const char* key, float centimetres) {
        Find<Label>(label)->SetText(Format("{0}: {1:F0}", Text(key), centimetres));
    };
    showRange("m_MaxLengthText", "61005", range.maxLength);
    showRange("m_MaxWidthText", "61006", range.maxWidth);
    showRange("m_MaxHeightText", "61004", range.maxHeight);
    Find<Label>("m_DanceNameText")->SetText(data.GetDanceStepName(info));
    Find<Label>("m_TotalTimeText")->SetText(DateTimeUtility::GetDuration(info.duration, true));
    if (range.targetFrameRate > 0) GameEntry::Base().SetRate(range.targetFrameRate);

    const bool isShown =
        m_SimulationModule->ShowSimulationDrones(folder, offset, LocationMode(info.positionType), storeMode);
    if (!isShown) ShowTip("61007");
}

void SimulationForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    m_SimulationModule->OnUpdate(m_Simulating && !m_MinSpacePanel->Root().Active());
    m_DancePositionList->Show(m_SimulationModule->DroneList());

    const float progress = m_SimulationModule->SimulationPorgress();
    if (!m_ProgressSlider->Pressed()) m_ProgressSlider->SetValue(progress);
    m_CurrentTimeText->SetText(DateTimeUtility::GetDuration(int(progress * m_Duration), true));
    m_SpeedText->SetText(Format("x{0}", GameEntry::Base().Rate() / float(DanceStep::FramesPerSecond)));
}

void SimulationForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_SimulationModule.reset();
    m_SceneryPanel->Initialize();
    GameEntry::Base().SetRate(UsualRate);
}

// ---- Controls ----

void SimulationForm::Play(bool simulating) {
    m_Simulating = simulating;
    Find<Widget>("m_PlayButton")->Set("playing", simulating);
}

void SimulationForm::ChangeSpeed(int framesPerSecond) {
    FrameLoop& frames = GameEntry::Base();
    if (m_SimulationModule->SimulationPorgress() > 0) frames.SetRate(frames.Rate() + framesPerSecond);
}

void SimulationForm::Seek(bool dragging) {
    m_SimulationModule->DraggingSimulationProgress(m_ProgressSlider->Value(), dragging);
    Play(true);
}
