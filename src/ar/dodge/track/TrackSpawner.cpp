#include "ar/dodge/track/TrackSpawner.h"

#include "ar/dodge/props/ARAvoidingPropData.h"
#include "base/entity/EntityManager.h"
#include "base/GameEntry.h"
#include "engine/scene/Node.h"

#include <algorithm>

// Where a row begins its way: on the top of the drum.
static constexpr float LaneX[] = {6, 3, 0, -3, -6};
static constexpr float LaneY = 16;
static constexpr float LaneZ = -41;

static constexpr int LaneMarker = 61009;
static constexpr int SwayingObstacle = 61014;
static constexpr int TunnelObstacle = 61015;
static constexpr int Decoration = 61027;
static constexpr int EndSign = 61052;
static constexpr int Drum = 61000;
static constexpr int CleanUpPlane = 62000;

static void ShowPart(int dataId, const QVector3D& position, const QVector3D& scale, float pitch) {
    auto data = DestroyObstaclesData::Create(dataId, CampType::Enemy);
    if (!data) return;
    data->Position = position;
    data->LocalScale = scale;
    data->EulerAngles = {pitch, 0, 0};
    EntityExtension::ShowADestroyObstacles(std::move(data));
}

void TrackSpawner::InitRaceTrack() {
    ShowPart(Drum, {0, -37, -41}, {1, 1, 1}, 0);
    m_CleanUpComes.Stop();
    m_CleanUpComes = Start([]() -> Routine {
        co_await Seconds(2);
        ShowPart(CleanUpPlane, {0, -1.69f, -1}, {40, 20, 0.3f}, 25);
    }());
}

void TrackSpawner::Clear() {
    m_CleanUpComes.Stop();
    for (Entity* entity : GameEntry::Entity().GetEntities(EntityExtension::AvoidingGroup)) entity->Hide();
    GameEntry::Entity().DestroyHiddenEntities(EntityExtension::AvoidingGroup);
}

void TrackSpawner::ClearObstacles() {
    static constexpr const char* Spared[] = {"Road_avoid", "DestroyObstacles", "Battery_avoid", "Star_avoid",
                                             "Shield_avoid"};
    for (Entity* entity : GameEntry::Entity().GetEntities(EntityExtension::AvoidingGroup)) {
        const QString name = entity->GetNode().Name();
        if (std::ranges::none_of(Spared, [&](const char* spared) { return name.contains(spared); })) entity->Hide();
    }
}

void TrackSpawner::StartFromFirstRow() {
    m_NextRow = 0;
    m_SinceRow = std::numeric_limits<float>::infinity();  // the first row comes at once
}

void TrackSpawner::InitAvoiding(float elapseSeconds, float interval) {
    m_SinceRow += elapseSeconds;
    if (!m_Track || m_SinceRow < interval || m_NextRow >= m_Track->Rows()) return;
    m_SinceRow = 0;
    ShowRow(m_NextRow++);
}

void TrackSpawner::ShowRow(int row) {
    using Cell = DodgeTrack::Cell;
    for (int lane = 0; lane < DodgeTrack::Lanes; ++lane) InitGoods(lane, m_Track->At(lane, row));
    for (const Cell obstacle : {Cell::Box, Cell::Arch, Cell::Hexagon, Cell::Tunnel}) {
        for (int lane = 0; lane < DodgeTrack::Lanes; ++lane) {
            if (const int length = m_Track->LengthFrom(lane, row, obstacle)) InitGoods(lane, obstacle, length);
        }
    }
    InitSway(row);
    InitGoodsObstacle();
}

static int DataIdOfItem(int cell, int lastDataId) {
    switch (cell) {
        case DodgeTrack::Star:
            return 61004;
        case DodgeTrack::Battery:
            return 61003;
        case DodgeTrack::Shield:
            return 61005;
        case DodgeTrack::Bomb:
            return 61002;
        default:
            return lastDataId;
    }
}

static float ScaleOfItem(int dataId) {
    switch (dataId) {
        case 61002:
            return 3.15f;
        case 61003:
        case 61005:
            return 1.33f;
        case 61004:
            return 1.68f;
        default:
            return 1;
    }
}

// A single thing, where the drone flies low or where it flies high.
void TrackSpawner::InitGoods(int lane, int cell) {
    if (cell < 1000 || cell > 1999) return;
    m_LastDataId = DataIdOfItem(cell, m_LastDataId);
    const float scale = ScaleOfItem(m_LastDataId);
    const float height = 0.5f + 1.5f * float(Draw(0, 1));
    Show(m_LastDataId, {LaneX[lane], LaneY + height, LaneZ}, {scale, scale, scale});
    Show(LaneMarker, {LaneX[lane], LaneY - 1.3f, LaneZ}, {0.35f, 0.07f, 0.47f});
}

// An obstacle as long as its rows. Its middle lies the farther back on the drum the longer it is.
void TrackSpawner::InitGoods(int lane, DodgeTrack::Cell obstacle, int length) {
    struct Place {
        float y, z, pitch;
    };
    static constexpr Place BoxPlaces[] = {{14.8f, LaneZ, 0},   {14.7f, -43.14f, -2},   {14.6f, -45, -4.2f},
                                          {14.5f, -47, -6.4f}, {14.3f, -48.8f, -8.5f}, {14.1f, -50.3f, -10.5f}};
    static constexpr Place WidePlaces[] = {
        {14.6f, LaneZ, 0}, {14.3f, -43.14f, -2}, {14.1f, -45, -4.36f}, {13.6f, -47, -6.4f}};
    static constexpr float WideScale = 1.3f;

    if (obstacle == DodgeTrack::Tunnel) {
        m_LastDataId = TunnelObstacle;
        return Show(m_LastDataId, {0, 11.37f, -56.7f}, {1, 1, 1}, -18.49f);
    }
    if (obstacle == DodgeTrack::Box) {
        const int size = std::min(length, int(std::size(BoxPlaces)));
        const Place& place = BoxPlaces[size - 1];
        m_LastDataId = 61020 + size;
        return Show(m_LastDataId, {LaneX[lane], place.y, place.z}, {1, 1, 1}, place.pitch);
    }
    const int size = std::min(length, int(std::size(WidePlaces)));
    const Place& place = WidePlaces[size - 1];
    m_LastDataId = (obstacle == DodgeTrack::Arch ? 61030 : 61040) + size;
    const float x = lane == 0 ? 1.5f : -1.5f;
    Show(m_LastDataId, {x, place.y, place.z}, {WideScale, WideScale, WideScale}, place.pitch);
}

void TrackSpawner::InitSway(int row) {
    for (const int lane : {0, 1}) {
        if (m_Track->At(lane, row) != DodgeTrack::Sway) continue;
        m_LastDataId = SwayingObstacle;
        return Show(m_LastDataId, {lane == 0 ? 1.5f : -1.5f, 14.6f, LaneZ}, {3.8f, 3.8f, 3.7f});
    }
}

void TrackSpawner::InitGoodsObstacle() {
    for (int pairs = Draw(1, 3); pairs > 0; --pairs) {
        const float height = float(Draw(1, 4) + Draw(1, 4)) * 0.05f;
        const float away = float(Draw(1, 6)) * 0.5f;
        for (const float side : {1.f, -1.f}) {
            Show(Decoration, {side * (10 + away), 13.5f, away - 43}, {0.7f, height, 0.35f});
        }
    }
}

void TrackSpawner::ShowEndSign() { Show(EndSign, {0, 11, -27.8f}, {1, 1, 1}, -1.86f); }

void TrackSpawner::Show(int dataId, const QVector3D& position, const QVector3D& scale, float pitch) {
    auto data = ARAvoidingPropData::Create(dataId);
    if (!data) return;
    data->Position = position;
    data->LocalScale = scale;
    data->EulerAngles = {pitch, 0, 0};
    EntityExtension::ShowAvoiding(std::move(data));
}
