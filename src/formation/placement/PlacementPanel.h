#pragma once
#include "cloud/packets/DancePackets.h"
#include "engine/ui/FormLogic.h"
#include "formation/placement/StationPlan.h"
#include "link/StoreMode.h"

#include <QVector3D>

struct DanceStepFlightRange;
class InputField;
class RowList;

// The plan of where each drone of a show stands before take-off; fingers or the mouse move it and make it larger. It
// lies inside another screen, which names it in its own template:
//
//     PlacementPanel { objectName: "m_PlacementPanel"; active: false; anchors.fill: parent }
class PlacementPanel : public Panel {
public:
    enum class Alignment { Left, Centre };  // of the plan, while all of it shows

    PlacementPanel(FormLogic& form, Widget& root);

    void Initialize();  // hides it and sets it back; the host calls this when it opens
    void RefreshPlacementPanel(const QString& danceStepFolderPath, StoreMode storeMode,
                               const DanceStepInfo& danceStepInfo, Alignment alignment);
    void Shutdown();  // hides it; its own close button does the same

private:
    struct Start {  // of one drone
        int planeId;
        QVector3D position;  // metres
    };
    using Starts = std::vector<Start>;
    static Starts StartsOf(const QString& folder, StoreMode storeMode, int droneCount, QPointF offset);

    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void ShowAll(Alignment alignment);
    void ShowOnMat(const Starts& starts, const DanceStepFlightRange& range);
    void ShowBetweenStations(const Starts& starts, const DanceStepFlightRange& range);
    void ShowRange(const DanceStepFlightRange& range, float height, const QRectF& place);
    void ShowDrone(Widget& item, const Start& start, QPointF place, qreal size) const;
    void MoveTo(QPointF position);

    Widget* m_PlacementImage;
    Widget* m_FlightRange;
    RowList* m_PlacementItems;
    InputField* m_MoveSpeedInputField;
    InputField* m_ScaleSpeedInputField;
    StationPlan m_StationPlan;

    float m_MoveSpeed = 0, m_ScaleSpeed = 0;
    qreal m_MinScaleValue = 1;
    qreal m_MaxScaleValue = 1;
    qreal m_Margin = 0;  // that shows around the plan
};
