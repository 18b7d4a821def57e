#include "piloting/vision/AISample.h"

#include "base/TestApplication.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/ui/RawImage.h"

namespace {

TEST(AISampleTest, LogsTenObjectsAtMost) {
    const std::vector<DetectObjectData> objects(100, {ObjectID::PERSON, 1, 2, 30, 40});
    for (const auto& [count, lines] : {std::pair(25, 10), {3, 3}, {0, 0}}) {
        const LogCapture log;
        AISample::LogObjects(count, objects);
        EXPECT_EQ(log.Lines().size(), size_t(lines));
        for (const LogLine& line : log.Lines())
            EXPECT_EQ(line.text, QString("detect:%1 ID:5 x:1 y:2 w:30 h:40").arg(lines));
    }
    AISample::LogObjects(0, {});
}

TEST(AISampleTest, SavesWhatTheCameraSees) {
    TestApplication application;
    AIModule module;
    RawImage rawImage;
    std::shared_ptr<const VideoPicture> seen;
    AISample sample(
        module, [&] { return seen; }, rawImage);
    sample.SaveClick();  // nothing yet

    const auto picture = std::make_shared<VideoPicture>();
    picture->width = 2;
    picture->height = 1;
    picture->bytes = {255, 0, 0, 0, 0, 255};
    seen = picture;
    application.Frame();
    EXPECT_EQ(rawImage.Image().pixelColor(1, 0), QColor(Qt::blue));
    sample.SaveClick();
    const QDir folder(GameEntry::ExternalData().UserFolder() + "/Pictures");
    const QStringList files = folder.entryList({"PIC*.png"});
    ASSERT_EQ(files.size(), 1);
    EXPECT_EQ(QImage(folder.filePath(files[0])).pixelColor(0, 0), QColor(Qt::red));
}

}  // namespace
