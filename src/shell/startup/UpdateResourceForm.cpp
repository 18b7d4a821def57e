#include "shell/startup/UpdateResourceForm.h"

#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

void UpdateResourceForm::SetProgress(float progress, const QString& description) {
    Find<Slider>("m_ProgressBar")->SetValue(progress);
    Find<Label>("m_DescriptionText")->SetText(description);
}
