#pragma once
#include "formation/folder/DanceFolderWriter.h"

#include <QDir>

// A short show: the drones 0, 1, 2 … stand half a metre apart in rows of eight, rise to a metre with a green light,
// wait a while, and land.
inline std::vector<ScratchDanceInfo> ShortDance(int droneCount, float secondsUp = 1) {
    std::vector<ScratchDanceInfo> drones;
    for (int id = 0; id < droneCount; ++id) {
        ScratchDanceInfo& drone = drones.emplace_back(id);
        drone.SetInitialPosition(id % 8 * 0.5, id / 8 * 0.5);
        drone.TakeOff();
        drone.WaitSeconds(secondsUp);
        drone.Landing();
        drone.Light({DanceLight::Mode::On, 0, 255, 0});
    }
    return drones;
}

// The same as a folder of files.
inline HeadInfo WriteShowFolder(const QString& folderPath, int droneCount, float secondsUp = 1) {
    QDir().mkpath(folderPath);
    return WriteDanceFolder(ShortDance(droneCount, secondsUp), folderPath);
}
