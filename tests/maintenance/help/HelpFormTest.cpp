#include "base/ScreenTest.h"
#include "base/TestCloud.h"
#include "cloud/HttpComponent.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/RowList.h"
#include "Files.h"
#include "piloting/gallery/TestFilm.h"

class HelpFormTest : protected WithCloud, public ScreenTest {
protected:
    HelpFormTest() { GameEntry::Http().NetworkReachable = true; }

    void Publish(int films) {
        const QString path = m_Application.folder.filePath("film.mp4");
        WriteTestFilm(path, 2);
        const QByteArray film = ReadFile(path);
        for (int number = 1; number <= films; ++number)
            m_Cloud.Publish("Lesson " + std::to_string(number) + ".mp4", film);
    }
    const std::vector<Widget*>& Films() const { return Find<RowList>("m_Parent")->Rows(); }
    bool Plays(int film) const { return Films().at(film)->Find<RawImage>("m_VideoImage")->HasImage(); }
};

TEST_F(HelpFormTest, PlaysAllFilmsSmallUntilOneIsOpened) {
    Publish(5);
    Dictionary::SwitchTo(Language::Russian);
    Open(UIFormId::HelpForm);
    ASSERT_EQ(Films().size(), 6u) << "there are English ones";
    EXPECT_EQ(Films()[1]->Find<Label>("m_VideoNameText")->Text(), "Lesson 2.mp4");
    const auto allPlay = [this] { return Plays(0) && Plays(1) && Plays(2) && Plays(3) && Plays(4); };
    EXPECT_TRUE(Until(allPlay));
    EXPECT_FALSE(Plays(5)) << "the server doesn't have it";
    m_Application.SavePicture("Help");
    m_Application.window.resize(2400, 1080);
    m_Application.Frame();
    m_Application.SavePicture("Help-wide");
    const auto brightness = [this] {
        return Films()[0]->Find<RawImage>("m_VideoImage")->Image().pixelColor(160, 90).lightnessF();
    };
    EXPECT_TRUE(Until([&] { return brightness() > 0.8; }, 0.02));
    EXPECT_TRUE(Until([&] { return brightness() < 0.2; }, 0.02)) << "over and over";

    Click(*Films()[1]);
    EXPECT_TRUE(Until([this] { return Find<RawImage>("m_PreviewPanel/m_VideoImage")->HasImage(); }));
    EXPECT_FALSE(Plays(0)) << "one is enough";
    Click("m_ClosePreviewButton");
    EXPECT_TRUE(Until(allPlay));
}

TEST_F(HelpFormTest, ShowsTheFilmsOfTheLanguage) {
    for (const auto& [language, films] : {std::pair(Language::Korean, 6u),
                                          {Language::ChineseSimplified, 1u},
                                          {Language::ChineseTraditional, 0u},
                                          {Language::English, 6u}}) {
        Dictionary::SwitchTo(language);
        auto* form = Open(UIFormId::HelpForm);
        EXPECT_EQ(Films().size(), films) << LanguageName(language).toStdString();
        form->Close();
    }
}

TEST_F(HelpFormTest, SaysWhenThereIsNoNetwork) {
    GameEntry::Http().NetworkReachable = false;
    Open(UIFormId::HelpForm);
    EXPECT_TRUE(Films().empty());
    EXPECT_TRUE(Until([] { return Tip() == Text("30124"); }));
}
