#include "peers/SimulatedCloud.h"
#include "peers/SimulatedFirmware.h"
#include "peers/SimulatedGuideFilms.h"
#include "peers/station/SimulatedStationPackage.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QTime>

#include <iostream>

int main(int argc, char** argv) {
    QCoreApplication application(argc, argv);
    QCommandLineParser parser;
    parser.setApplicationDescription(
        "A simulated cloud service on this computer. Its log shows the codes that it sends.");
    parser.addHelpOption();
    parser.addOptions({
        {"port", "Where it answers, 8290 by default.", "number", "8290"},
        {"state", "The file that keeps accounts and all the rest; without one it forgets them at the end.", "file"},
        {"chapters", "The chapters of the level puzzles, as the application ships them.", "file",
         "assets/GameMain/Level/ChapterInfo.json"},
        {"delay", "Milliseconds before each answer.", "number", "0"},
    });
    parser.process(application);

    SimulatedCloud cloud(parser.value("state"));
    cloud.AnswerSlowly(parser.value("delay").toInt());
    cloud.Levels().Offer(parser.value("chapters"));
    cloud.OnEvent = [](const QString& event) {
        std::cout << QTime::currentTime().toString("HH:mm:ss cloud ").toStdString() << event.toStdString() << std::endl;
    };
    if (!cloud.TurnOn(parser.value("port").toUShort())) {
        std::cerr << "Port " << parser.value("port").toStdString() << " is taken" << std::endl;
        return 1;
    }
    const SimulatedFirmware newest;
    newest.OfferIn(cloud, newest.Image());
    const SimulatedStationPackage newestForStations;
    newestForStations.OfferIn(cloud, newestForStations.Image());
    const SimulatedGuideFilms guideFilms(cloud);
    return application.exec();
}
