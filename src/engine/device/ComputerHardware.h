#pragma once
#include <QString>

// What a computer's system files say about it; zero and empty where they are silent.
struct ComputerHardware {
    int memoryMegabytes = 0;
    QString graphicsVendor;
    int graphicsMemoryMegabytes = 0;
};

// `root` is the folder that holds "proc" and "sys".
ComputerHardware ReadComputerHardware(const QString& root = "/");
