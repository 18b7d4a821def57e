#include "engine/device/RecordingDevice.h"
#include "engine/ui/Toggle.h"
#include "shell/states/ProcedureLogin.h"
#include "shell/TestApplication.h"

TEST(PhonePictures, Show) {
    for (const Language language : {Language::Russian, Language::ChineseSimplified}) {
        for (const QSize size : {QSize(1920, 1080), QSize(2400, 1080)}) {
            RecordingDevice& device = RecordingDevice::Install();
            device.info.kind = DeviceKind::Android;
            device.screenSize = size;
            device.screenDpi = 420;
            TestApplication application(language, size);
            ProcedureLogin state;
            auto* form = application.Open<UGuiForm>(UIFormId::LoginForm, &state);
            application.SavePicture(QString("Phone-%1-%2").arg(LanguageName(language)).arg(size.width()));
            application.Click(*form->Root()->Find<Toggle>("m_VerifyGroupButton"));
            application.SavePicture(QString("Phone-%1-%2-code").arg(LanguageName(language)).arg(size.width()));
            Device::SetCurrent(nullptr);
        }
    }
}
