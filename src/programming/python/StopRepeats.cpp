#include "programming/python/StopRepeats.h"

#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"

StopRepeats::StopRepeats(FormLogic& form) : Panel(form, *form.Root()->Find<Widget>("m_TestFunctionPanel")) {
    // What is no number puts the one before back.
    auto* number = Find<InputField>("m_RepeatNumberInputField");
    number->onEndEdit.ListenTo([this, number](const QString& value) {
        bool isNumber = false;
        const int repeats = value.toInt(&isNumber);
        if (isNumber) m_Messages.number = repeats;
        number->SetText(QString::number(m_Messages.number));
    });
    auto* interval = Find<InputField>("m_RepeatIntervalInputField");
    interval->onEndEdit.ListenTo([this, interval](const QString& value) {
        bool isNumber = false;
        const double seconds = value.toDouble(&isNumber);
        if (isNumber) m_Messages.interval = seconds;
        interval->SetText(QString::number(m_Messages.interval));
    });
    Reset();
}

void StopRepeats::Reset() {
    m_Messages = {};
    Find<InputField>("m_RepeatNumberInputField")->SetText(QString::number(m_Messages.number));
    Find<InputField>("m_RepeatIntervalInputField")->SetText(QString::number(m_Messages.interval));
}

DroneProgram::StopMessages StopRepeats::Messages() {
    m_Messages.sent = std::make_shared<QString>();
    return m_Messages;
}

void StopRepeats::OnUpdate(float, float) { Find<Label>("m_RepeatMessageText")->SetText(*m_Messages.sent); }
