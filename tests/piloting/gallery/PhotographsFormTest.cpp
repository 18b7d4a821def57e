#include "base/ScreenTest.h"
#include "engine/ui/RawImage.h"
#include "piloting/gallery/TestFilm.h"

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

using testing::ElementsAre;

class PhotographsFormTest : public ScreenTest {
protected:
    void OpenPage(const char* button = "m_PictureButton") {
        Open(UIFormId::PhotographsForm);
        Click(button);
    }

    // The cells from the upper left on.
    std::vector<Widget*> Cells() const {
        std::vector<Widget*> cells;
        for (Widget* widget : Find("m_PhotoScrollView")->Descendants<Widget>())
            if (widget->ActiveInHierarchy() && widget->property("downloadMode").isValid()) cells.push_back(widget);
        std::ranges::sort(cells, {}, [](const Widget* cell) { return std::pair(cell->y(), cell->x()); });
        return cells;
    }
    std::vector<std::string> Dates() const {
        std::vector<std::string> dates;
        for (const Widget* cell : Cells()) dates.push_back(cell->Find<Label>("m_DateTimeText")->Text().toStdString());
        return dates;
    }
    int DownloadMode(int cell) const { return Cells().at(cell)->property("downloadMode").toInt(); }
    void Hold(const QQuickItem& item) {
        Press(Centre(item));
        m_Application.Frames(0.7);
        Release(Centre(item));
    }
    QString UserFile(const QString& name) const { return m_Application.folder.filePath("NullValue/" + name); }
    void PutPhotos(int photos) const {
        QDir().mkpath(UserFile("picture"));
        for (int photo = 0; photo < photos; ++photo)
            QImage(16, 9, QImage::Format_RGB32)
                .save(UserFile(QString("picture/20240105_0930%1_2.jpg").arg(photo + 10)));
    }
};

TEST_F(PhotographsFormTest, FetchesPhotosFromTheDroneAndDeletesThem) {
    TestDrone drone(m_Application);
    for (int photo = 0; photo < 2; ++photo) {
        GameEntry::DroneMgr().LinkedManager().PlaneTakePhoto();
        ASSERT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneCommand::TakePhoto) > photo; }));
        QTest::qWait(150);  // their names tell tenths of a second
    }
    OpenPage();
    ASSERT_TRUE(drone.Until([&] { return Cells().size() == 2; }));
    EXPECT_TRUE(drone.Until([&] { return Cells()[0]->Find<RawImage>("m_Thumbnail")->HasImage(); }));
    EXPECT_EQ(DownloadMode(0), 0);
    Click(*Cells()[0]);
    EXPECT_FALSE(Shows("m_PreviewPanel")) << "it isn't here yet";

    Click(*Cells()[0]->Find<Button>("m_DownloadButton"));
    EXPECT_EQ(DownloadMode(0), 1);
    EXPECT_TRUE(drone.Until([&] { return DownloadMode(0) == 2; }));
    EXPECT_EQ(QDir(UserFile("picture")).entryList(QDir::Files).size(), 1);
    Click(*Cells()[0]);
    EXPECT_TRUE(drone.Until([&] { return Find<RawImage>("m_PreviewRawImage")->Image().width() == 1920; }));
    Click("m_ClosePreviewButton");

    Hold(*Cells()[0]);
    EXPECT_TRUE(Shows("m_EditorPanel"));
    EXPECT_FALSE(Shows("m_PreviewPanel"));
    Click("m_BatchDeleteButton");
    EXPECT_FALSE(Find("m_GarbageButton")->Interactable());
    Click(*Cells()[0]);
    m_Application.SavePicture("Gallery-selection");
    Click("m_GarbageButton");
    Answer(false);
    EXPECT_EQ(Cells().size(), 2u);
    Click("m_GarbageButton");
    Answer(true);
    EXPECT_EQ(Cells().size(), 1u);
    EXPECT_TRUE(drone.Until([&] { return !Shows("m_PhotoScrollView"); })) << "it loads the page again";
    EXPECT_TRUE(drone.Until([&] { return Cells().size() == 1; }));
    EXPECT_TRUE(QDir(UserFile("picture")).isEmpty());
}

TEST_F(PhotographsFormTest, DeletesNothingOnceAnotherDroneIsLinked) {
    TestDrone drone(m_Application);
    GameEntry::DroneMgr().LinkedManager().PlaneTakePhoto();
    OpenPage();
    ASSERT_TRUE(drone.Until([&] { return Cells().size() == 1; }));
    Click(*Cells()[0]->Find<Button>("m_DownloadButton"));
    EXPECT_TRUE(drone.Until([&] { return DownloadMode(0) == 2; }));
    Hold(*Cells()[0]);
    Click("m_BatchDeleteButton");
    Click(*Cells()[0]);
    TestDrone other(m_Application, {.address = LoopbackAddress(2), .id = 2});
    Click("m_GarbageButton");
    Answer(true);
    EXPECT_TRUE(Until([] { return Tip() == Text("Drone.NotConnected", "SIM0001"); }));
    EXPECT_TRUE(other.Until([&] { return Shows("m_EmptyPhotoRect"); })) << "the other one has none";
    EXPECT_EQ(QDir(UserFile("picture")).entryList(QDir::Files).size(), 1);
}

TEST_F(PhotographsFormTest, ShowsTheFilesOfThisDeviceWithoutADrone) {
    QDir().mkpath(UserFile("video"));
    WriteTestFilm(UserFile("video/20240105_093015_2.mp4"), 2);
    WriteTestFilm(UserFile("video/20240106_093015_2.mp4"), 75);
    OpenPage("m_AerialButton");
    EXPECT_THAT(Dates(), ElementsAre("2024-01-06 09:30:15", "2024-01-05 09:30:15"));
    EXPECT_TRUE(Until([&] { return Cells()[0]->property("duration") == "1:15"; }));
    EXPECT_TRUE(Cells()[0]->Find<RawImage>("m_Thumbnail")->HasImage()) << "its first picture, as no thumbnail is there";

    Click(*Cells()[0]);
    const auto* time = Find<Label>("m_VideoTimeText");
    EXPECT_TRUE(Until([&] { return time->Text() == "00:01/01:15"; }, 0.1)) << time->Text().toStdString();
    Click("m_PositionSlider");
    EXPECT_TRUE(Until([&] { return time->Text() == "00:38/01:15"; }, 0.1)) << "goes on from there";
    Click("m_PlayButton");
    EXPECT_FALSE(Find("m_PlayButton")->property("playing").toBool());
    Click("m_ClosePreviewButton");

    Click("m_PictureButton");
    EXPECT_TRUE(Shows("m_EmptyPhotoRect"));
    TestDrone drone(m_Application);
    Click("m_AerialButton");
    EXPECT_TRUE(drone.Until([&] { return Shows("m_EmptyPhotoRect"); })) << "the drone has none";
    drone.TurnOff();
    EXPECT_TRUE(drone.Until([&] { return Cells().size() == 2; })) << "those of this device again";
}

TEST_F(PhotographsFormTest, StaysInItsPlaceWhenAPhotoIsDeleted) {
    PutPhotos(50);
    OpenPage();
    Hold(*Cells()[0]);
    Click("m_BatchDeleteButton");
    Click(*Cells().back());  // scrolls there
    Click("m_GarbageButton");
    const auto* list = Find<ScrollView>("m_PhotoScrollView");
    const QPointF place = list->Offset();
    ASSERT_GT(place.y(), 0);
    Answer(true);
    EXPECT_TRUE(Until([&] { return !Shows("m_RefreshingPanel"); }, 0.1));
    EXPECT_EQ(QDir(UserFile("picture")).entryList(QDir::Files).size(), 49);
    EXPECT_EQ(list->Offset(), place);
}

TEST_F(PhotographsFormTest, ShowsNoFilesThatWereMovedAwayMeanwhile) {
    PutPhotos(10);
    OpenPage();
    Hold(*Cells()[0]);
    Click("m_BatchDeleteButton");
    Click(*Cells()[0]);
    ASSERT_TRUE(QDir(UserFile("picture")).removeRecursively());
    Click("m_GarbageButton");
    Answer(true);
    EXPECT_TRUE(Until([&] { return Shows("m_EmptyPhotoRect"); }, 0.1));
    Click("m_AerialButton");
    EXPECT_TRUE(Cells().empty());
}

TEST_F(PhotographsFormTest, ReportsAFilmThatIsDamaged) {
    QDir().mkpath(UserFile("video"));
    QFile film(UserFile("video/film.mp4"));
    ASSERT_TRUE(film.open(QFile::WriteOnly) && film.resize(1000));
    OpenPage("m_AerialButton");
    Click(*Cells()[0]);
    EXPECT_TRUE(Until([&] { return Tip() == Text("11207"); }));
    EXPECT_FALSE(Find("m_PlayButton")->property("playing").toBool());
}

TEST_F(PhotographsFormTest, SavesToTheAlbumOfAPhoneAndSaysSoOnlyWhenItDid) {
    m_Device.info.kind = DeviceKind::IPhone;
    QDir().mkpath(UserFile("picture"));
    const QString photo = UserFile("picture/a.jpg");
    ASSERT_TRUE(QImage(40, 40, QImage::Format_RGB32).save(photo));
    OpenPage();
    for (const auto& [offersServices, tip] : {std::pair(false, "90047"), {true, "11209"}}) {
        m_Device.offersServices = offersServices;
        Click("m_iOSSyncButton");
        EXPECT_TRUE(Until([&] { return Tip() == Text(tip); }, 0.1)) << tip;
        EXPECT_TRUE(m_Device.calls.contains("AnnounceMedia " + photo));
    }
}

// A drone whose album answers as a test says.
class StrangeAlbumTest : public PhotographsFormTest {
protected:
    using Request = SimulatedCloudServer::Request;
    using Answer = SimulatedCloudServer::Answer;

    StrangeAlbumTest() {
        m_Drone.StopAlbum();
        EXPECT_TRUE(m_Album.TurnOn(12346, m_Drone.State().address));
    }
    static nlohmann::json Photo(const std::string& name, const std::string& date) {
        return {
            {"path", "/sdcard/picture/" + name}, {"thumb_path", ""}, {"date", date}, {"size", "1MB"}, {"name", name}};
    }
    static Answer List(const std::vector<nlohmann::json>& photos) {
        return {.body = QByteArray::fromStdString(nlohmann::json{{"snaplist", photos}}.dump())};
    }
    int Requests(const QByteArray& query) const {
        return int(std::ranges::count(m_Album.requests, query, &Request::query));
    }

    TestDrone m_Drone{m_Application};
    std::function<Answer(const Request&)> m_Answer = [](const Request&) { return Answer{.status = 500}; };
    SimulatedCloudServer m_Album{[this](const Request& request) { return m_Answer(request); }};
};

TEST_F(StrangeAlbumTest, ReadsOnWhenTheListIsDraggedBeyondItsEnd) {
    std::vector<nlohmann::json> first;
    for (int day = 10; day < 30; ++day) first.push_back(Photo(std::to_string(day), "2024-01-" + std::to_string(day)));
    m_Answer = [&](const Request& request) {
        if (request.query.endsWith("page=0")) return List(first);
        if (request.query.endsWith("page=1")) return List({first[3], Photo("new", "2024-02-01"), Photo("old", "2023")});
        return Answer{.status = 500};
    };
    OpenPage();
    ASSERT_TRUE(m_Drone.Until([&] { return !Cells().empty(); }));
    EXPECT_EQ(Dates().front(), "2024-01-29");
    m_Application.SavePicture("Gallery-list");

    const auto dragPastTheEnd = [&] {
        auto* list = Find<ScrollView>("m_PhotoScrollView");
        m_Application.Frames(1.5);
        list->ScrollToEnd();
        QTest::mousePress(&m_Application.window, Qt::LeftButton, {}, {1800, 900});
        for (int y = 880; y > 200; y -= 40) {
            QTest::mouseMove(&m_Application.window, {1800, y});
            m_Application.Frame();
        }
        QTest::mouseRelease(&m_Application.window, Qt::LeftButton, {}, {1800, 200});
        m_Application.Frames(1);
    };
    dragPastTheEnd();
    EXPECT_TRUE(m_Drone.Until([&] { return !Shows("m_RefreshingPanel"); }));
    EXPECT_EQ(Requests("media_type=0&page=1"), 1);
    Find<ScrollView>("m_PhotoScrollView")->ScrollToEnd();
    m_Application.Frame();
    EXPECT_EQ(Dates().back(), "2023");
    Find<ScrollView>("m_PhotoScrollView")->ScrollToStart();
    m_Application.Frame();
    EXPECT_EQ(Dates()[0], "2024-02-01");
    EXPECT_EQ(Dates()[1], "2024-01-29");

    dragPastTheEnd();
    EXPECT_TRUE(m_Drone.Until([&] { return !Shows("m_RefreshingPanel"); }));
    EXPECT_EQ(Requests("media_type=0&page=2"), 1);
    EXPECT_FALSE(Cells().empty()) << "a page that fails takes nothing away";
}

TEST_F(StrangeAlbumTest, LooksAsUsualWhateverTheDroneCallsTheDate) {
    m_Answer = [&](const Request&) { return List({Photo("a.jpg", "<size=200>2024</size>")}); };
    OpenPage();
    ASSERT_TRUE(m_Drone.Until([&] { return !Cells().empty(); }));
    EXPECT_FALSE(Cells()[0]->Find<Label>("m_DateTimeText")->IsStyled());
}

TEST_F(StrangeAlbumTest, CountsNoDownloadThatBreaksOff) {
    const QByteArray photo(100000, 'x');
    std::optional<qsizetype> cutAfter = 60000;
    m_Answer = [&](const Request& request) {
        if (request.path == "/http.cgi") return List({Photo("a.jpg", "2024")});
        return Answer{.contentType = "image/jpeg", .body = photo, .cutAfter = cutAfter};
    };
    OpenPage();
    ASSERT_TRUE(m_Drone.Until([&] { return !Cells().empty(); }));
    Click(*Cells()[0]->Find<Button>("m_DownloadButton"));
    EXPECT_EQ(DownloadMode(0), 1);
    EXPECT_TRUE(m_Drone.Until([&] { return DownloadMode(0) == 0; }));
    EXPECT_TRUE(QDir(UserFile("picture")).isEmpty());

    cutAfter.reset();
    Click(*Cells()[0]->Find<Button>("m_DownloadButton"));
    EXPECT_TRUE(m_Drone.Until([&] { return DownloadMode(0) == 2; }));
    EXPECT_EQ(QFileInfo(UserFile("picture/a.jpg")).size(), photo.size());
}

TEST_F(StrangeAlbumTest, TellsAFailureFromAnEmptyAlbum) {
    OpenPage();
    const Widget* notice = Find("m_EmptyPhotoRect");
    for (const auto& [reply, hasFailed] : std::vector<std::pair<Answer, bool>>{{{.status = 500}, true},
                                                                               {{.body = "no list"}, true},
                                                                               {{.body = R"({"snaplist":7})"}, true},
                                                                               {{.body = ""}, false},
                                                                               {List({}), false}}) {
        m_Answer = [&reply = reply](const Request&) { return reply; };
        Click("m_PictureButton");
        EXPECT_FALSE(notice->Active());
        EXPECT_TRUE(m_Drone.Until([&] { return notice->Active(); }));
        EXPECT_EQ(notice->property("failed").toBool(), hasFailed) << reply.body.toStdString();
    }
}

TEST_F(StrangeAlbumTest, WaitsTenSecondsForADroneThatDoesNotDelete) {
    m_Answer = [&](const Request&) { return List({Photo("a.jpg", "2024")}); };
    OpenPage();
    ASSERT_TRUE(m_Drone.Until([&] { return !Cells().empty(); }));
    Hold(*Cells()[0]);
    Click("m_BatchDeleteButton");
    Click("m_SelectButton");
    m_Album.delay = 60000;
    Click("m_GarbageButton");
    ScreenTest::Answer(true);
    EXPECT_TRUE(m_Drone.Until([&] { return Requests("del_type=0&filename=a.jpg") == 1; }));
    m_Album.delay = 0;
    const double start = m_Application.clock.Seconds();
    const int lists = Requests("media_type=0&page=0");
    EXPECT_TRUE(m_Drone.Until([&] { return Requests("media_type=0&page=0") > lists; }));
    EXPECT_NEAR(m_Application.clock.Seconds() - start, 10, 0.5);
    EXPECT_TRUE(m_Drone.Until([&] { return Cells().size() == 1; })) << "what it kept shows again";
}

TEST_F(StrangeAlbumTest, DeletesNothingOutsideTheMediaFolder) {
    QFile precious(m_Application.folder.filePath("precious.jpg"));
    ASSERT_TRUE(precious.open(QFile::WriteOnly));
    nlohmann::json photo = Photo("a&del_type=1.jpg", "2024");
    photo["path"] = photo["thumb_path"] = "/sdcard/picture/../../precious.jpg";
    m_Answer = [&](const Request&) { return List({photo}); };
    OpenPage();
    ASSERT_TRUE(m_Drone.Until([&] { return !Cells().empty(); }));
    Hold(*Cells()[0]);
    Click("m_BatchDeleteButton");
    Click("m_SelectButton");
    Click("m_GarbageButton");
    ScreenTest::Answer(true);
    EXPECT_TRUE(m_Drone.Until([&] { return Requests("del_type=0&filename=a%26del_type%3D1.jpg") == 1; }));
    EXPECT_TRUE(precious.exists());
}
