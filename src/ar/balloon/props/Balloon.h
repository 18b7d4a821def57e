#pragma once
#include "ar/balloon/MarkerView.h"
#include "base/entity/Entity.h"

struct BalloonData : EntityData {
    // Reads a table row; without that row there is a log line and no data.
    static std::unique_ptr<BalloonData> Create(int dataId);
    float Speed = 0;     // in addition to the balloon's own
    float KeepTime = 0;  // seconds
};

// A balloon that rises and sways while the marker is in view.
class Balloon : public Entity {
public:
    static inline const QString Group = "Balloon";
    static void Show(std::unique_ptr<BalloonData> data);

    void OnShow() override;
    void OnUpdate(float deltaTime) override;

private:
    MarkerView m_Marker;
    float m_Duration = 0;
    float m_Speed = 1;
    float m_Rotation = 0;  // degrees from one side to the other
    float m_XSpeed = 0, m_ZSpeed = 0;
};
