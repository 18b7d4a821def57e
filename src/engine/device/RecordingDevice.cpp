#include "engine/device/RecordingDevice.h"

#include <map>

RecordingDevice& RecordingDevice::Install() {
    auto device = std::make_unique<RecordingDevice>();
    RecordingDevice& installed = *device;
    SetCurrent(std::move(device));
    return installed;
}

void RecordingDevice::RequestLocation(std::function<void(std::optional<QPointF> longitudeLatitude)> done) {
    Note("RequestLocation");
    done(offersServices ? location : std::nullopt);
}

bool RecordingDevice::Pick(const PickRequest& request, std::function<void(QStringList paths)> done) {
    static const std::map<PickRequest::Kind, QString> names{{PickRequest::Kind::File, "PickFile"},
                                                            {PickRequest::Kind::Files, "PickFiles"},
                                                            {PickRequest::Kind::Folder, "PickFolder"}};
    const bool isOffered =
        Note(QStringList{names.at(request.kind), request.title, request.filter, request.folder}.join(" ").simplified());
    if (answersPick) done(isOffered ? pickedPaths : QStringList());
    return isOffered;
}

bool RecordingDevice::Note(const QString& call) {
    calls.append(call);
    return offersServices;
}
