/*
 * Draws a short film for each lesson from simulated scenery and publishes it in the cloud. Each
 * film is drawn and encoded on a thread of its own, and only the publishing goes back to the
 * thread that made the object, which needs a running event loop for it.
 */
#include "peers/SimulatedGuideFilms.h"

#include "peers/FilmFile.h"
#include "peers/SimulatedCloud.h"
#include "peers/SimulatedScenery.h"

#include <QFile>
#include <QTemporaryDir>

#include <cmath>
#include <map>
#include <numbers>

namespace {

// Where the drone is in each lesson: while a wave goes from 0 to 1 and back, or a turn from 0 to 360 degrees.
const std::map<std::string, CameraPose (*)(double wave, double turn)> Lessons = {
    {"Take off and land", [](double wave, double) { return CameraPose{.x = -2, .height = 1.5 * wave}; }},
    {"Ahead and back", [](double wave, double) { return CameraPose{.x = -2 + 5 * wave, .height = 1}; }},
    {"Turn around", [](double, double turn) { return CameraPose{.height = 1, .heading = turn}; }},
    {"Through the hoop", [](double wave, double) { return CameraPose{.x = 9 * wave, .y = 1.6, .height = 1.1}; }},
    {"Rise and look down",
     [](double wave, double) { return CameraPose{.x = -1, .height = 1 + 3 * wave, .tilt = -60 * wave}; }},
    {"Fly around the field",
     [](double, double turn) {
         // A circle of 5 around x = 4, y = 0: it starts at x = -1, y = 0, and after a quarter is
         // at x = 4, y = 5.
         const double angle = turn * std::numbers::pi / 180;
         return CameraPose{
             .x = 4 - 5 * std::cos(angle), .y = 5 * std::sin(angle), .height = 1.8, .heading = -turn, .tilt = -10};
     }},
};

}  // namespace

QByteArray SimulatedGuideFilms::Shoot(const std::string& lesson) {
    constexpr QSize size(1280, 720);
    constexpr int pictures = 5 * VideoEncoder::PicturesPerSecond;
    const QTemporaryDir folder;
    const QString path = folder.filePath("film.mp4");
    VideoEncoder encoder(size);
    {
        // The film's life ends with this block, before the file is read back.
        FilmFile film(path, size);
        for (int i = 0; i < pictures; ++i) {
            // The part stays just below 1, so the last picture doesn't repeat the first. At a
            // quarter the wave is 0.5 and the turn 90; at half they are 1 and 180.
            const double part = double(i) / pictures;
            const double wave = (1 - std::cos(2 * std::numbers::pi * part)) / 2;
            film.Add(encoder.Encode(DrawScenery(Lessons.at(lesson)(wave, 360 * part), size)));
        }
    }
    QFile file(path);
    return file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
}

SimulatedGuideFilms::SimulatedGuideFilms(SimulatedCloud& cloud) {
    for (const auto& [lesson, pose] : Lessons) {
        m_Workers.emplace_back([this, &cloud, lesson = lesson] {
            // Shoot runs here, on the worker, as the capture is made; the call later only hands
            // over the finished film.
            const auto publish = [&cloud, lesson, film = Shoot(lesson)] { cloud.Publish(lesson + ".mp4", film); };
            QMetaObject::invokeMethod(&m_Cloud, publish);
        });
    }
}
