#pragma once
#include "formation/generator/ScratchDanceInfo.h"

#include <optional>
#include <QString>

// What the header of a show says of it.
struct HeadInfo {
    int DanceFrame = 0;  // frames of every drone
    double Seconds = 0;
    double MinX = 0, MaxX = 0, MinY = 0, MaxY = 0, MinZ = 0, MaxZ = 0;  // metres
    int DroneNumber = 0;
};
HeadInfo GetHeadInfo(const std::vector<ScratchDanceInfo>& steps);

// Writes the files of a show into an empty folder: a header, one for each drone, and a summary for people. Throws a
// std::runtime_error when that is impossible: the disk is full, a drone leaves the room that files can tell, or there
// is nothing to show.
HeadInfo WriteDanceFolder(const std::vector<ScratchDanceInfo>& steps, const QString& folderPath);
