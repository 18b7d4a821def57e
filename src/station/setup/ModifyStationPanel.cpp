/*
 * Asks for a new band or a new station number, with one panel for both. AskForBand or AskForNumber
 * sets up the question through Open, the rows or the input field record the answer, and the
 * confirm button sends it by SendChange. m_AsksForBand, set on opening, decides which answer
 * counts. After a change has been sent, a routine of its own drops the scan results.
 */
#include "station/setup/ModifyStationPanel.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/timing/TweenUtility.h"
#include "base/tips/ShowTip.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/RowList.h"
#include "station/firmware/FlightCommand.h"
#include "station/StationModule.h"

#include <algorithm>

// Row i of the list stands for Bands[i], so the constructor makes as many rows. There is no 6, so
// a band can't be worked out from its row.
static constexpr int Bands[] = {1, 2, 3, 4, 5, 7};

ModifyStationPanel::ModifyStationPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_ModifyStationPanel")),
      m_StationBandItems(Find<RowList>("m_StationBandItemsParent")->SetCount(int(std::size(Bands)))),
      m_StationIDInputField(Find<InputField>("m_StationIDInputField")),
      m_TipsText(Find<Label>("m_TipsText")) {
    for (size_t i = 0; i < m_StationBandItems.size(); ++i) {
        m_StationBandItems[i]->Find<Button>("m_BackgroundButton")->onClick.ListenTo([this, i] {
            SelectBand(Bands[i]);
        });
    }
    m_StationIDInputField->onEndEdit.ListenTo([this](const QString& value) { OnStationIDInputFieldEndEdit(value); });
    OnClick("m_CancelButton", [this] { Shutdown(); });
    OnClick("m_ConfirmButton", [this] { OnConfirmButtonClickEvent(); });
}

void ModifyStationPanel::AskForBand() {
    Open(true);
    // A band is chosen from the start, so confirming at once sends 1.
    SelectBand(Bands[0]);
}

void ModifyStationPanel::AskForNumber(quint16 previousNumber, std::vector<int> usedNumbers, int greatestNumber) {
    Open(false);
    m_UsedNumbers = std::move(usedNumbers);
    m_GreatestNumber = greatestNumber;
    // Both are equal until an allowed number is typed, and confirming before that sends nothing.
    m_PreviousStationID = m_AfterStationID = previousNumber;
    m_StationIDInputField->SetText(QString::number(previousNumber));
    m_StationIDInputField->ActivateInputField();
    const QString freeNumbers = FreeNumbers().join(", ");
    Find<Label>("m_FreeNumbersText")
        ->SetText(freeNumbers.isEmpty() ? QString() : Text("Station.FreeNumbers", freeNumbers));
}

bool ModifyStationPanel::IsUsed(int number) const { return std::ranges::count(m_UsedNumbers, number) > 0; }

// With 8 as the greatest number and 1, 2 and 4 used, this gives 3, 5, 6, 7 and 8.
QStringList ModifyStationPanel::FreeNumbers() const {
    QStringList numbers;
    for (int number = 1; number <= m_GreatestNumber; ++number)
        if (!IsUsed(number)) numbers += QString::number(number);
    return numbers;
}

void ModifyStationPanel::Open(bool isBand) {
    m_AsksForBand = isBand;
    // A tip from the last opening may still be fading.
    m_TipsTween.Kill();
    m_TipsText->SetText({});
    Root().Set("title", isBand ? "63208" : "63207");
    Find<Widget>("m_ModifyStationBandGroup")->SetActive(isBand);
    Find<Widget>("m_ModifyStationIDGroup")->SetActive(!isBand);
    SetActive(true);
}

void ModifyStationPanel::Shutdown() {
    m_TipsTween.Kill();
    SetActive(false);
}

void ModifyStationPanel::SelectBand(int band) {
    m_SelectedBand = band;
    for (size_t i = 0; i < m_StationBandItems.size(); ++i) {
        m_StationBandItems[i]->Set("band", Bands[i]);
        m_StationBandItems[i]->Set("chosen", Bands[i] == band);
    }
}

// toUShort refuses text, negatives and numbers above 65535. With a greatest number of 8, an unused
// 5 is taken, 9 is put back without a word, and a used 3 is put back with a tip.
void ModifyStationPanel::OnStationIDInputFieldEndEdit(const QString& value) {
    bool isNumber = false;
    const quint16 number = value.toUShort(&isNumber);
    const bool isAllowed = isNumber && number != 0 && number <= m_GreatestNumber;
    if (isAllowed && !IsUsed(number)) {
        m_AfterStationID = number;
        return;
    }
    m_AfterStationID = m_PreviousStationID;  // what the field shows again
    m_StationIDInputField->SetText(QString::number(m_PreviousStationID));
    if (!isAllowed) return;
    m_TipsTween.Kill();
    m_TipsTween = TweenUtility::TextFadeOutTweenTo(m_TipsText, Text("60038", number), 2);
}

// The stations come back under other numbers, or on another channel: what was found before is no longer true. That
// holds whichever screen is open by then.
static Routine ForgetScan() {
    co_await RealSeconds(1);
    GameEntry::StationModule().ResetScanDeviceResponses();
}

void ModifyStationPanel::OnConfirmButtonClickEvent() {
    // Closing leaves the answer in place, so it can still be read below.
    Shutdown();
    // A band has no such test, as the panel isn't told the present one.
    if (!m_AsksForBand && m_AfterStationID == m_PreviousStationID) return;
    if (SendChange()) {
        // The routine holds nothing of the panel, so it may outlast it.
        RunFree(ForgetScan());
    } else {
        ShowTip(m_AsksForBand ? "63215" : "63217");
    }
}

// False: no station is there to take it.
bool ModifyStationPanel::SendChange() const {
    StationModule& stations = GameEntry::StationModule();
    if (!m_AsksForBand)
        return stations.SendStruct(StationMessage::StationOrPlaneNumber{.PreviousNumber = m_PreviousStationID,
                                                                        .AfterNumber = m_AfterStationID});
    const StationMessage::StationBand band{.AfterBand = quint8(m_SelectedBand)};
    return stations.SendBytes(FlightCommand::SendDataByProtocol(band.ToBytes(), {}));
}
