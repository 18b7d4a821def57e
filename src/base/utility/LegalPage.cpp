#include "base/utility/LegalPage.h"

#include "base/Deployment.h"
#include "base/GameEntry.h"
#include "engine/data/Localization.h"
#include "engine/device/Device.h"

void LegalPage::Open(const QString& page) {
    const bool isEnglish = GameEntry::Localization().CurrentLanguage() == Language::English;
    Device::Current().OpenUrl(Deployment().LegalPage(page + (isEnglish ? "_EN" : "_CN")));
}
