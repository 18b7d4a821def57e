#pragma once
#include "engine/scene/Behaviour.h"

#include <optional>
#include <QVector2D>
#include <QVector3D>

// Lets a drone lean into its flight, as real ones do. Only what is seen of it leans: its node stays as it is.
class DroneLean : public Behaviour {
public:
    void OnUpdate(float deltaTime) override;

private:
    std::optional<QVector3D> m_Before;  // where it was in the last frame
    QVector2D m_Lean;                   // degrees, to its right and ahead
};
