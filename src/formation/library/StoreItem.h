#pragma once
#include "cloud/data/DanceCatalogue.h"
#include "engine/frame/Routine.h"
#include "engine/ui/TimeToNotice.h"

class RawImage;
class StoreForm;
class Widget;

// One show in the library: tells about it, fetches it, and opens what can be done with it once it is here.
class StoreItem {
public:
    explicit StoreItem(Widget& cell);

    // Called again when anything about the show may have changed.
    void Initialize(StoreForm& form, const DanceStepInfo& danceStepInfo);

private:
    void ShowTexts() const;
    void ShowPicture();
    Routine LoadPicture(QString path);
    void OnClick(const char* button, std::function<void()> action);
    void Bind(const char* button, void (StoreForm::*action)(const DanceStepInfo&, const DanceStepPaths&));
    void OnSelectButtonClickEvent() const;
    void OnDownloadButtonClickEvent() const;

    Widget& m_Cell;
    RawImage* m_PreviewRawImage;

    StoreForm* m_Form = nullptr;
    DanceStepInfo m_DanceStepInfo;
    DanceStepPaths m_Paths;
    bool m_Downloaded = false;
    TimeToNotice m_TimeToNotice;  // that the show has come or gone
    QString m_ShownPicture;       // its path
    RoutineHandle m_PictureLoad;
};
