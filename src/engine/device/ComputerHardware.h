#pragma once
#include <QString>

// What a computer's system files say about it; zero and empty where they are silent. Windows and macOS have no such
// files: there it counts as an average one.
struct ComputerHardware {
    int memoryMegabytes = 0;
    QString graphicsVendor;
    int graphicsMemoryMegabytes = 0;
};

// `root` is the folder that holds "proc" and "sys".
ComputerHardware ReadComputerHardware(const QString& root = {});
