#include "piloting/vision/AISample.h"

#include "base/GameEntry.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "engine/ui/RawImage.h"

#include <algorithm>
#include <QDir>

AISample::AISample(AIModule& module, Camera camera, RawImage& rawImage)
    : m_Module(module),
      m_Camera(std::move(camera)),
      m_RawImage(rawImage),
      m_Work(GameEntry::Base().Add(FrameStage::Components, [this](const FrameTime&) { Update(); })) {}

static QImage ImageOf(const VideoPicture& picture) {  // refers to its bytes
    return {picture.bytes.data(), picture.width, picture.height, 3 * picture.width, QImage::Format_RGB888};
}

void AISample::Update() {
    auto picture = m_Camera();
    if (!picture || picture == m_Picture) return;
    m_Picture = std::move(picture);
    m_RawImage.SetImage(ImageOf(*m_Picture).copy());
}

void AISample::LogObjects(int count, std::span<const DetectObjectData> objects) {
    constexpr int Most = 10;
    count = std::min(count, Most);
    for (const DetectObjectData& object : objects.first(size_t(std::max(0, count)))) {
        Log::Info(Format("detect:{0} ID:{1} x:{2} y:{3} w:{4} h:{5}", count, int(object.ID), object.x, object.y,
                         object.width, object.height));
    }
}

void AISample::StartClick() {
    if (m_Picture) Log::Info(Format("width:{0} height:{1}", m_Picture->width, m_Picture->height));
    m_Module.StartTaskObjectDectet(m_Camera, LogObjects);
}

void AISample::SaveClick() {
    if (!m_Picture) return;
    const QString folder = GameEntry::ExternalData().UserFolder() + "/Pictures";
    const QString name = Format("PIC{0:yyyyMMddHHmmssfff}.png", WallTime());
    if (!QDir().mkpath(folder) || !ImageOf(*m_Picture).save(folder + '/' + name))
        Log::Error("The picture could not be saved: " + name);
}
