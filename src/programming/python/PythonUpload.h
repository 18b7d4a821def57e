#pragma once
#include "engine/ui/UIEvent.h"
#include "link/dispatch/MavlinkListener.h"
#include "link/message/MavlinkPayloads.h"
#include "link/upload/UploadingFile.h"

#include <optional>

class LinkedPlane;

// Brings a Python program onto a drone: announces the file, sends it when the drone wants it, and waits for its word
// that it has arrived. Only that drone counts, and only for a while.
class PythonUpload {
public:
    PythonUpload();

    void Begin(const LinkedPlane& plane, const QString& filePath, const QString& name);
    void End();
    void Update();  // once a frame

    UIEvent<bool> onFinished;  // whether the drone has the program

    static QByteArray FileNameFor(const QString& name);  // as much of it as a drone has room for, by whole letters

private:
    enum class Step { None, Announced, Sending };
    void OnFileResponse(const mavlink_file_response_info_t& response, const EndPoint& sender);
    void Finish(bool isThere);

    Step m_Step = Step::None;
    QHostAddress m_Drone;
    QString m_FilePath;
    double m_Deadline = 0;
    std::optional<UploadingFile> m_Transfer;
    MavlinkListener m_FileResponses;
};
