#include "base/utility/GIFDecoderUtility.h"

#include "engine/data/Log.h"
#include "engine/frame/TestFrames.h"
#include "engine/ui/RawImage.h"
#include "Files.h"

#include <QTemporaryDir>

class GIFDecoderUtilityTest : public TestFrames {
protected:
    QColor Shown() const { return image.HasImage() ? image.Image().pixelColor(0, 0) : QColor(); }
    RawImage image;
    RoutineOwner owner;
};

TEST_F(GIFDecoderUtilityTest, ShowsEachPictureForItsTimeUntilItIsStopped) {
    const QTemporaryDir folder;
    const QString path = folder.filePath("red half a second, then blue a fifth.gif");
    WriteFile(path,
              QByteArray::fromBase64("R0lGODlhAQABAPAAAP8AAAAAACH5BAAyAAAAIf8LTkVUU0NBUEUyLjADAQAAACwAAAAAAQABAAACAkQB"
                                     "ACH5BAAUAAAALAAAAAABAAEAgAAA/wAAAAICRAEAOw=="));

    RoutineHandle preview = owner.Start(GIFDecoderUtility::RawImagePlayGIF(path, &image));
    Run(0.1);
    EXPECT_EQ(Shown(), Qt::red);
    Run(0.5);
    EXPECT_EQ(Shown(), Qt::blue);
    Run(0.2);
    EXPECT_EQ(Shown(), Qt::red);
    preview.Stop();
    Run(0.5);
    EXPECT_EQ(Shown(), Qt::red);
}

TEST_F(GIFDecoderUtilityTest, NamesAFileThatIsMissing) {
    const LogCapture log;
    owner.Start(GIFDecoderUtility::RawImagePlayGIF("/missing.gif", &image));
    EXPECT_EQ(Shown(), QColor());
    EXPECT_TRUE(log.Contains(LogLevel::Error, "/missing.gif"));
}
