#include "peers/SimulatedGuideFilms.h"

#include "peers/FilmFile.h"
#include "peers/SimulatedCloud.h"
#include "peers/SimulatedScenery.h"

#include <QFile>
#include <QTemporaryDir>

#include <cmath>
#include <numbers>

namespace {

struct Lesson {
    const char* name;
    CameraPose (*pose)(double wave, double turn);  // from 0 to 1 and back; from 0 to 360 degrees
};

const Lesson Lessons[] = {
    {"Take off and land", [](double wave, double) { return CameraPose{.x = -2, .height = 1.5 * wave}; }},
    {"Ahead and back", [](double wave, double) { return CameraPose{.x = -2 + 5 * wave, .height = 1}; }},
    {"Turn around", [](double, double turn) { return CameraPose{.height = 1, .heading = turn}; }},
    {"Through the hoop", [](double wave, double) { return CameraPose{.x = 9 * wave, .y = 1.6, .height = 1.1}; }},
    {"Rise and look down",
     [](double wave, double) { return CameraPose{.x = -1, .height = 1 + 3 * wave, .tilt = -60 * wave}; }},
    {"Fly around the field",
     [](double, double turn) {
         const double angle = turn * std::numbers::pi / 180;
         return CameraPose{
             .x = 4 - 5 * std::cos(angle), .y = 5 * std::sin(angle), .height = 1.8, .heading = -turn, .tilt = -10};
     }},
};

QByteArray Shoot(const Lesson& lesson, const std::stop_token& stop) {
    constexpr QSize size(1280, 720);
    constexpr int pictures = 5 * VideoEncoder::PicturesPerSecond;
    const QTemporaryDir folder;
    const QString path = folder.filePath("film.mp4");
    VideoEncoder encoder(size);
    {
        FilmFile film(path, size);
        for (int i = 0; i < pictures && !stop.stop_requested(); ++i) {
            const double part = double(i) / pictures;
            const double wave = (1 - std::cos(2 * std::numbers::pi * part)) / 2;
            film.Add(encoder.Encode(DrawScenery(lesson.pose(wave, 360 * part), size)));
        }
    }
    QFile file(path);
    return file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
}

}  // namespace

SimulatedGuideFilms::SimulatedGuideFilms(SimulatedCloud& cloud)
    : m_Worker([this, &cloud](const std::stop_token& stop) {
          for (const Lesson& lesson : Lessons) {
              const QByteArray film = Shoot(lesson, stop);
              if (stop.stop_requested()) return;
              QMetaObject::invokeMethod(&m_Cloud,
                                        [&, film] { cloud.Publish(std::string(lesson.name) + ".mp4", film); });
          }
      }) {}
