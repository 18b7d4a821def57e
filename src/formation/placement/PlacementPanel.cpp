#include "formation/placement/PlacementPanel.h"

#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "base/utility/InputUtility.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/ParseUtility.h"
#include "engine/data/TextFormat.h"
#include "engine/device/Device.h"
#include "engine/ui/Input.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/RowList.h"
#include "link/DroneManager.h"
#include "link/LocationMode.h"

#include <algorithm>

static constexpr qreal PlacementImageDefaultSizeDelta = 4096;

PlacementPanel::PlacementPanel(FormLogic& form, Widget& root)
    : Panel(form, root),
      m_PlacementImage(Find<Widget>("m_PlacementImage")),
      m_FlightRange(Find<Widget>("m_FlightRange")),
      m_PlacementItems(Find<RowList>("m_PlacementItems")),
      m_MoveSpeedInputField(Find<InputField>("m_MoveSpeedInputField")),
      m_ScaleSpeedInputField(Find<InputField>("m_ScaleSpeedInputField")),
      m_StationPlan(root) {
    OnClick("m_ClosePlacementButton", [this] { Shutdown(); });
    const auto bindSpeed = [](InputField* field, float& speed) {
        field->onEndEdit.ListenTo([&speed](const QString& text) { speed = ParseUtility::TryParseFloat(text, speed); });
    };
    bindSpeed(m_MoveSpeedInputField, m_MoveSpeed);
    bindSpeed(m_ScaleSpeedInputField, m_ScaleSpeed);
}

void PlacementPanel::Initialize() {
    Shutdown();
    const bool isMobile = Device::Current().IsMobile();
    m_MoveSpeed = isMobile ? 70 : 3000;
    m_ScaleSpeed = isMobile ? 0.03f : 100;
    m_MoveSpeedInputField->SetText(Format("{0}", m_MoveSpeed));
    m_ScaleSpeedInputField->SetText(Format("{0}", m_ScaleSpeed));
}

void PlacementPanel::Shutdown() {
    SetActive(false);
    m_PlacementItems->Clear();
}

void PlacementPanel::RefreshPlacementPanel(const QString& danceStepFolderPath, StoreMode storeMode,
                                           const DanceStepInfo& danceStepInfo, Alignment alignment) {
    const ExternalDataComponent& data = GameEntry::ExternalData();
    const QPointF offset = data.GetDanceStepOffset(storeMode, danceStepFolderPath);
    const Starts starts = StartsOf(danceStepFolderPath, storeMode, danceStepInfo.dronenum, offset);
    if (starts.empty()) ShowTip("61007");

    const bool isUwb = LocationMode(danceStepInfo.positionType) == LocationMode::UWB;
    Root().Set("uwb", isUwb);
    SetActive(true);
    m_Margin = isUwb ? 50 : 0;
    ShowAll(alignment);
    if (isUwb) {
        ShowBetweenStations(starts, data.GetDanceStepFlightRange(danceStepFolderPath, {}));
    } else {
        ShowOnMat(starts, data.GetDanceStepFlightRange(danceStepFolderPath, offset));
    }
}

// None when the files don't hold the drones that the catalogue promises.
PlacementPanel::Starts PlacementPanel::StartsOf(const QString& folder, StoreMode storeMode, int droneCount,
                                                QPointF offset) {
    const auto dance =
        GameEntry::ExternalData().LoadDanceStepFile(folder, storeMode, {float(offset.x()), float(offset.y()), 0});
    if (!dance || dance->DroneCount() != droneCount || dance->FrameCount() == 0) return {};
    Starts starts;
    for (int i = 0; i < droneCount; ++i)
        starts.push_back({dance->DanceStepId[i], {dance->x[i][0], dance->y[i][0], dance->z[i][0]}});
    return starts;
}

// ---- What the plan shows ----

void PlacementPanel::ShowOnMat(const Starts& starts, const DanceStepFlightRange& range) {
    static constexpr qreal UnitsPerMetre = 480, Corner = 100, FirstCode = 102, ItemSize = 80;
    const QSizeF size = QSizeF(range.maxLength, range.maxWidth) / 100 * UnitsPerMetre + QSizeF(4, 4);
    ShowRange(range, range.maxHeight, {{Corner, Corner}, size});
    m_PlacementItems->SetCount(int(starts.size()));
    for (int i = 0; i < int(starts.size()); ++i) {
        const QPointF place = starts[i].position.toPointF() * UnitsPerMetre + QPointF(FirstCode, FirstCode);
        ShowDrone(*m_PlacementItems->Row(i), starts[i], place, ItemSize);
    }
}

void PlacementPanel::ShowBetweenStations(const Starts& starts, const DanceStepFlightRange& range) {
    static constexpr float LeastSide = 2, LeastHeight = 0.5f, GreatestHeight = 25;  // metres
    static constexpr qreal ItemSize = 145;
    std::vector<float> x, y;
    for (const Start& start : starts) {
        x.push_back(start.position.x());
        y.push_back(start.position.y());
    }
    const PlacementAxis columns(x), rows(y);
    const float length = range.maxLength / 100, width = range.maxWidth / 100;

    const QPointF centre(PlacementImageDefaultSizeDelta / 2, PlacementImageDefaultSizeDelta / 2);
    QRectF place({}, QSizeF(columns.PlanRange(length), rows.PlanRange(width)));
    place.moveCenter(centre);
    ShowRange(range, std::clamp(range.maxHeight / 100, LeastHeight, GreatestHeight) * 100, place);
    m_StationPlan.Show(columns, rows, {std::max(LeastSide, length), std::max(LeastSide, width)});
    m_PlacementItems->SetCount(int(starts.size()));
    for (int i = 0; i < int(starts.size()); ++i) {
        const QPointF fromCentre(columns.PlanPosition(x[i]), rows.PlanPosition(y[i]));
        ShowDrone(*m_PlacementItems->Row(i), starts[i], centre + fromCentre, ItemSize);
    }
}

void PlacementPanel::ShowRange(const DanceStepFlightRange& range, float height, const QRectF& place) {
    const auto show = [this](const char* name, float centimetres) {
        Find<Label>(name)->SetText(Format("{0:F2}m", centimetres / 100));
    };
    show("m_LengthText", range.maxLength);
    show("m_WidthText", range.maxWidth);
    show("m_HeightText", height);
    m_FlightRange->SetAnchoredPosition(place.center());
    m_FlightRange->SetSizeDelta(place.size());
}

void PlacementPanel::ShowDrone(Widget& item, const Start& start, QPointF place, qreal size) const {
    item.setObjectName(Format("PlacementItem@{0:D3}", start.planeId));
    item.SetAnchoredPosition(place);
    item.SetSizeDelta({size, size});
    item.Find<Label>("m_PlaneIDText")->SetText(QString::number(start.planeId));
    const QVector3D& p = start.position;
    const bool isDeveloper = GameEntry::DroneMgr().DeveloperMode();
    item.Find<Label>("m_PositionText")
        ->SetText(isDeveloper ? Format("({0:F1}, {1:F1}, {2:F1})", p.x(), p.y(), p.z()) : QString());
}

// ---- How it is seen ----

void PlacementPanel::ShowAll(Alignment alignment) {
    const QSizeF area = Root().size();
    const qreal side = std::min(area.width(), area.height()) - 2 * m_Margin;
    m_MinScaleValue = std::min(1.0, side / PlacementImageDefaultSizeDelta);
    m_MaxScaleValue = 5 / m_MinScaleValue;
    m_PlacementImage->setScale(m_MinScaleValue);
    const qreal part = alignment == Alignment::Centre ? 0.5 : 0;  // the plan stops at the edges
    MoveTo({area.width() * part, area.height() / 2});
}

void PlacementPanel::OnUpdate(float elapseSeconds, float) {
    const bool isDeveloper = GameEntry::DroneMgr().DeveloperMode();
    m_MoveSpeedInputField->SetActive(isDeveloper);
    m_ScaleSpeedInputField->SetActive(isDeveloper);

    const qreal before = m_PlacementImage->scale();
    const qreal growth = InputUtility::GetScrollValue() * elapseSeconds * m_ScaleSpeed;
    const qreal scale = std::clamp(before + growth, m_MinScaleValue, m_MaxScaleValue);
    m_PlacementImage->setScale(scale);

    const Input& input = Input::Current();
    const bool isNewPress = input.GetMouseButtonDown(Qt::LeftButton);  // a finger jumps to where it comes down
    const int mouseButton = input.GetMouseButton(Qt::LeftButton) ? 1 : 2;
    const QPointF movement =
        isNewPress ? QPointF() : InputUtility::GetHorizontalAndVerticalValue(mouseButton) * elapseSeconds;
    const QPointF middle(Root().width() / 2, Root().height() / 2);  // what shows there stays there
    const QPointF position = middle + (m_PlacementImage->AnchoredPosition() - middle) * (scale / before);
    MoveTo(position + movement * m_MoveSpeed);
}

// As far as its edges, or to the edges of the screen while it is smaller.
void PlacementPanel::MoveTo(QPointF position) {
    const qreal half = m_PlacementImage->scale() * PlacementImageDefaultSizeDelta / 2 + m_Margin;
    const auto fit = [half](qreal value, qreal area) {
        return std::clamp(value, std::min(half, area - half), std::max(half, area - half));
    };
    m_PlacementImage->SetAnchoredPosition({fit(position.x(), Root().width()), fit(position.y(), Root().height())});
}
