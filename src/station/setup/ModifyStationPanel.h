#pragma once
#include "engine/frame/Tween.h"
#include "engine/ui/FormLogic.h"

class InputField;
class Label;

// Asks for another number of a station, or for another channel of all of them.
class ModifyStationPanel : public Panel {
public:
    explicit ModifyStationPanel(FormLogic& form);
    void AskForBand();
    void AskForNumber(quint16 previousNumber, std::vector<int> usedNumbers, int greatestNumber);
    void Shutdown();

private:
    void Open(bool isBand);
    void SelectBand(int band);
    bool IsUsed(int number) const;
    QStringList FreeNumbers() const;
    void OnStationIDInputFieldEndEdit(const QString& value);
    void OnConfirmButtonClickEvent();
    bool SendChange() const;

    bool m_AsksForBand = true;  // or else for a number
    int m_SelectedBand = 1;

    std::vector<int> m_UsedNumbers;
    int m_GreatestNumber = 8;
    quint16 m_PreviousStationID = 0, m_AfterStationID = 0;

    std::vector<Widget*> m_StationBandItems;
    InputField* m_StationIDInputField;
    Label* m_TipsText;
    Tween m_TipsTween;
};
