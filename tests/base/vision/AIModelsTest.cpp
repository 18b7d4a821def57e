#include "base/vision/AIModels.h"

#include "base/TestApplication.h"
#include "base/TestVision.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"
#include "engine/device/RecordingDevice.h"
#include "Files.h"

namespace {

class AIModelsTest : public testing::Test {
protected:
    ~AIModelsTest() override {
        AssetFiles::SetFolder(m_Assets);
        Device::SetCurrent(nullptr);
    }
    static void Finish() {
        for (NativeLibrary* library : {&AINativeHelper::Detector(), &AINativeHelper::PoseEstimator()})
            TestVision::Finish(*library);
    }

    const QString m_Assets = AssetFiles::Folder();
    RecordingDevice& m_Device = RecordingDevice::Install();
};

TEST_F(AIModelsTest, SetsTheLibrariesUpOnceEvenWithoutModels) {
    TestApplication application;
    TestVision vision;
    const LogCapture log;
    GameEntry::ExternalData().OverWriteAIModuleMNNFiles();
    Finish();
    EXPECT_TRUE(vision.objects.isSetUp);
    EXPECT_TRUE(vision.poses.isSetUp);
    EXPECT_TRUE(log.Contains(LogLevel::Warning, "k27_model_5n.mnn"));
    EXPECT_TRUE(log.Contains(LogLevel::Warning, "movenet.mnn"));
    vision.objects.isSetUp = false;
    GameEntry::ExternalData().OverWriteAIModuleMNNFiles();
    Finish();
    EXPECT_FALSE(vision.objects.isSetUp);
}

TEST_F(AIModelsTest, AreCopiedOutOfThePackageOfAPhone) {
    m_Device.info.kind = DeviceKind::Android;
    const TestVision vision;
    const QTemporaryDir package, data;
    WriteFile(package.filePath("CustomFolder/thunder.bin"), "new");
    WriteFile(data.filePath("CustomFolder/thunder.bin"), "old");
    WriteFile(data.filePath("CustomFolder/track_init.mnn"), "old");
    AssetFiles::SetFolder(package.path());
    AIModels::Prepare(data.path());
    Finish();
    EXPECT_TRUE(vision.poses.isSetUp);
    EXPECT_EQ(ReadFile(data.filePath("CustomFolder/thunder.bin")), "new");
    EXPECT_FALSE(QFile::exists(data.filePath("CustomFolder/track_init.mnn"))) << "of an earlier version";
}

}  // namespace
