#pragma once
#include "cloud/data/DanceStep.h"
#include "link/StoreMode.h"

#include <map>
#include <optional>
#include <QPointF>
#include <QString>
#include <QVector3D>

// How much room a show takes.
struct DanceStepFlightRange {
    int targetFrameRate = 30;
    float maxLength = 50, maxWidth = 50, maxHeight = 0;  // centimetres
};

// Reads the folder of a show: a header, a file for each drone, and where drone 0 is set down. Any thread may do so.
//
// Shows of the cloud lie anywhere on the mat, hence their offset; those made on this device (`Program`) know their
// place.
class DanceFolderReader {
public:
    // The plane ids that have a file, ascending.
    static std::vector<quint32> GetDanceStepIds(const QString& folderPath);

    // None, after a log line, when the header is missing or promises more than the files hold. A drone whose file can't
    // be read stays at 0.
    static std::optional<DanceStep> LoadDanceStepFile(const QString& folderPath, StoreMode storeMode,
                                                      const QVector3D& danceStepOffset);

    // Metres; 0, 0 without one.
    static QPointF GetDanceStepOffset(StoreMode storeMode, const QString& danceStepFolderPath);
    static DanceStepFlightRange GetDanceStepFlightRange(const QString& folderPath, QPointF offset);

    // Where each plane id starts, as scenes have it: y is the height.
    static std::map<int, QVector3D> GetTakeOffPosition(const QString& danceStepFolderPath);
};
