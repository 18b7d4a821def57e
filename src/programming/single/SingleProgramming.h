#pragma once
#include "programming/protocol/ProgrammingGame.h"
#include "programming/single/SingleCamera.h"
#include "programming/single/SingleGameProgrammingAdapter.h"

struct OpenUIFormSuccessEventArgs;

// Programs for one drone: a scene with a simulated one, the editor page, and the screen around both.
class SingleProgramming : public ProgrammingGame {
public:
    ::GameMode GameMode() const override { return ::GameMode::SingleProgramming; }
    void Initialize() override;
    void Shutdown() override;

    SingleGameProgrammingAdapter& Runner() const { return static_cast<SingleGameProgrammingAdapter&>(*Adapter()); }
    void UpdateViewMode(ViewMode viewMode);

    // The program in Python, as it was last saved: its file, what the drone calls it, and its text.
    void RefreshPythonContent(const QString& pythonFilePath, const QString& pythonName, const QString& pythonContent);
    QString PythonFilePath, PythonName, PythonContent;

protected:
    std::unique_ptr<ProgrammingAdapter> InitProgrammingGame() override;
    void OnShowEntitySuccess(const EventSender& sender, const ShowEntitySuccessEventArgs& e) override;

private:
    void OpenUIFormSuccess(const EventSender& sender, const OpenUIFormSuccessEventArgs& e);

    Ref<SingleCamera> m_SingleCamera;
    int m_DroneId = 0;
};
