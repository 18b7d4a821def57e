#pragma once
#include "engine/device/Device.h"

#include <map>

// A device for tests: what it is can be set, and what it is asked to do is noted down instead of done.
class RecordingDevice : public Device {
public:
    // Makes a recording device the current one until the next SetCurrent.
    static RecordingDevice& Install() {
        auto device = std::make_unique<RecordingDevice>();
        RecordingDevice& installed = *device;
        SetCurrent(std::move(device));
        return installed;
    }

    DeviceInfo info;
    QSizeF screenSize{1920, 1080};
    std::optional<QRectF> safeArea;  // the whole screen when not set
    float screenDpi = 96;
    std::vector<NetworkInterface> networkInterfaces;
    bool isCarrierNetwork = false;
    QString dataFolder;
    QString sharedMediaFolder;
    bool offersServices = true;  // false: every service answers that this device lacks it
    QStringList pickedPaths;     // what the user picks next; empty: cancels
    bool answersPick = true;     // false: the dialog stays open
    std::optional<float> compassHeading;
    std::optional<QPointF> location;

    QStringList calls;  // "OpenUrl https://…", "Vibrate 30", "Quit" …, oldest first

    const DeviceInfo& Info() const override { return info; }
    QSizeF ScreenSize() const override { return screenSize; }
    QRectF SafeArea() const override { return safeArea.value_or(QRectF({}, screenSize)); }
    float ScreenDpi() const override { return screenDpi; }
    std::vector<NetworkInterface> NetworkInterfaces() const override { return networkInterfaces; }
    bool IsCarrierNetwork() const override { return isCarrierNetwork; }
    QString DataFolder() const override { return dataFolder; }
    QString SharedMediaFolder() const override { return sharedMediaFolder; }

    bool OpenUrl(const QString& url) override { return Note("OpenUrl " + url); }
    bool OpenFolder(const QString& path) override { return Note("OpenFolder " + path); }
    bool OpenWiFiSettings() override { return Note("OpenWiFiSettings"); }
    bool Vibrate(int milliseconds) override { return Note("Vibrate " + QString::number(milliseconds)); }
    bool AnnounceMedia(const QString& path) override { return Note("AnnounceMedia " + path); }
    bool InstallPackage(const QString& path) override { return Note("InstallPackage " + path); }
    bool GoToBackground() override { return Note("GoToBackground"); }
    void Quit() override { Note("Quit"); }
    bool HoldMulticastLock(bool hold) override { return Note(hold ? "HoldMulticastLock on" : "HoldMulticastLock off"); }
    bool SetCompass(bool on) override { return Note(on ? "SetCompass on" : "SetCompass off"); }
    std::optional<float> CompassHeading() const override { return compassHeading; }
    void RequestLocation(std::function<void(std::optional<QPointF> longitudeLatitude)> done) override {
        Note("RequestLocation");
        done(offersServices ? location : std::nullopt);
    }
    bool Pick(const PickRequest& request, std::function<void(QStringList paths)> done) override {
        static const std::map<PickRequest::Kind, QString> names{{PickRequest::Kind::File, "PickFile"},
                                                                {PickRequest::Kind::Files, "PickFiles"},
                                                                {PickRequest::Kind::Folder, "PickFolder"}};
        const QStringList call{names.at(request.kind), request.title, request.filter, request.folder};
        const bool isOffered = Note(call.join(" ").simplified());
        if (answersPick) done(isOffered ? pickedPaths : QStringList());
        return isOffered;
    }

private:
    bool Note(const QString& call) {
        calls.append(call);
        return offersServices;
    }
};
