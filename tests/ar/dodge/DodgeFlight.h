#pragma once
#include "ar/dodge/DodgePilot.h"
#include "ar/dodge/DodgeTest.h"

// A careful pilot who flies a run, with a drone as slow as a real one.
class DodgeFlight {
public:
    DodgeFlight(ARAvoidingForm& game, const DodgeTrack& track, const DodgeLevel& level)
        : m_Game(game), m_Pilot(track, level) {
        for (int frame = 0; frame < 20; ++frame) m_Game.DroneYPosition(0, 1);  // to half of its height
    }

    void Update(float seconds) {
        FollowDrum();
        CountNewRows();
        constexpr float unitsASecond = 3.2f;
        const float laneX = 6 - 3.f * float(m_Pilot.Lanes()[Row()]);
        m_X += std::clamp(laneX - m_X, -unitsASecond * seconds, unitsASecond * seconds);
        m_Game.DroneXCamera(m_X * -12);
    }

    int Row() const {  // that is about to pass the drone
        constexpr float degreesToDrone = 43.5f;
        const auto isAhead = [&](float angle) { return m_DrumAngle - angle <= degreesToDrone; };
        const auto row = std::ranges::find_if(m_DrumAngles, isAhead) - m_DrumAngles.begin();
        return std::min(int(row), int(m_Pilot.Lanes().size()) - 1);
    }
    int RowsSoFar() const { return int(m_DrumAngles.size()); }

private:
    void FollowDrum() {
        const Node* drum = RaceTrack::Find();
        if (!drum) return;
        const QQuaternion turn = drum->LocalRotation() * m_DrumRotation.conjugated();
        m_DrumRotation = drum->LocalRotation();
        m_DrumAngle += std::abs(turn.toEulerAngles().x());
    }
    void CountNewRows() {  // each comes with something beside the track
        int newest = m_NewestTower;
        for (const Entity* thing : GameEntry::Entity().GetEntities(EntityExtension::AvoidingGroup)) {
            if (thing->GetNode().Name().startsWith("Tower")) newest = std::min(newest, thing->EntityId());
        }
        if (std::exchange(m_NewestTower, newest) > newest) m_DrumAngles.push_back(m_DrumAngle);
    }

    ARAvoidingForm& m_Game;
    const DodgePilot m_Pilot;
    float m_X = 0;
    float m_DrumAngle = 0;
    QQuaternion m_DrumRotation;
    int m_NewestTower = 0;
    std::vector<float> m_DrumAngles;  // when each row came
};
