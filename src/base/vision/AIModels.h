#pragma once
#include <QString>

// What the vision libraries have learnt: files that they read from the folder "CustomFolder" of the assets. On Android
// those lie inside the installed package, where only the application can read them, so they are copied out of it.
namespace AIModels {

// As the libraries take it. They may add an ending of their own.
QByteArray TransNativePath(const QString& dataFolder, const QString& fileName);

// Copies what has to be copied and sets up the detector and the pose estimator, all of it before they do anything else.
// That may take seconds, and happens on their own threads.
void Prepare(const QString& dataFolder);

}  // namespace AIModels
