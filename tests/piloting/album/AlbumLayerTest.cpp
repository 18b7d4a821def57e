#include "piloting/album/AlbumLayer.h"

#include "base/forms/UGuiFormHelper.h"
#include "base/ScreenTest.h"
#include "base/tips/ShowMessageMgr.h"
#include "engine/ui/RawImage.h"

#include <nlohmann/json.hpp>

namespace {

class AlbumScreen : public UGuiForm {
public:
    void OnInit(std::any userData) override {
        UGuiForm::OnInit(userData);
        album = std::make_unique<AlbumLayer>(*this, *Root());
    }
    std::unique_ptr<AlbumLayer> album;
};

// Nothing but the album, of a drone whose card answers as a test says.
class AlbumLayerTest : public ScreenTest {
protected:
    using Request = SimulatedCloudServer::Request;
    using Answer = SimulatedCloudServer::Answer;

    AlbumLayer& OpenAlbum() {
        GameEntry::FormHelper().Register<AlbumScreen>("AlbumLayer");
        GameEntry::UI().OpenUIForm(AssetUtility::GetUIFormAsset("AlbumLayer"), "Default");
        m_Application.Frame();
        auto* form = GameEntry::UI().GetUIForm<AlbumScreen>();
        m_Screen = form->Root();
        return *form->album;
    }
    std::vector<Widget*> Cells() const {
        std::vector<Widget*> cells;
        for (Widget* widget : Find("content")->Descendants<Widget>())
            if (widget->ActiveInHierarchy() && widget->property("isVideo").isValid()) cells.push_back(widget);
        return cells;
    }
    AlbumLayer::State StateOf(int cell) const { return AlbumLayer::State(Cells().at(cell)->property("state").toInt()); }
    QString File(const QString& name) const { return m_Application.folder.filePath(name); }

    TestDrone m_Drone{m_Application};
};

TEST_F(AlbumLayerTest, FetchesShowsAndDeletesAPhoto) {
    using enum AlbumLayer::State;
    GameEntry::DroneMgr().LinkedManager().PlaneTakePhoto();
    ASSERT_TRUE(m_Drone.Until([&] { return m_Drone.Heard(DroneCommand::TakePhoto).has_value(); }));
    OpenAlbum();
    Click("m_Album_SwitchToPhoto");
    EXPECT_FALSE(Find("m_Album_SwitchToPhoto")->Interactable());
    ASSERT_TRUE(m_Drone.Until([&] { return Cells().size() == 1; }));
    EXPECT_TRUE(m_Drone.Until([&] { return Cells()[0]->Find<RawImage>("m_Icon")->HasImage(); }));
    EXPECT_EQ(QDir(File("thumb/picture")).entryList(QDir::Files).size(), 1);

    Click(*Cells()[0]);
    EXPECT_TRUE(Shows("m_AlbumMenuBar")) << "a tap opens it";
    m_Application.SavePicture("Album-menu");
    Click("VeiwBtn");
    EXPECT_FALSE(Shows("m_AlbumMenuBar"));
    EXPECT_TRUE(Until([&] { return Tip() == Text("Gallery.NotDownloaded"); }));

    Click(*Cells()[0]);
    Press(Centre(*Cells()[0]->Find<Widget>("txt_Name")));
    m_Application.Frames(0.5);
    Release(Centre(*Cells()[0]->Find<Widget>("txt_Name")));
    EXPECT_FALSE(Shows("m_AlbumMenuBar")) << "a press that lasts closes it";

    Click(*Cells()[0]->Find<Button>("m_Btn_Download"));
    EXPECT_TRUE(m_Drone.Until([&] { return StateOf(0) == Here; }));
    Click(*Cells()[0]->Find<Button>("m_Btn_View"));
    EXPECT_TRUE(m_Drone.Until([&] { return Find<RawImage>("m_PreviewRawImage")->HasImage(); }));
    Click("m_ClosePreviewButton");

    Click(*Cells()[0]);
    Click("DeleteBtn");
    EXPECT_TRUE(m_Drone.Until([&] { return Tip() == Text("Gallery.Deleted"); }));
    EXPECT_TRUE(m_Drone.Until([&] { return Shows("m_EmptyPanel"); })) << "the list comes anew";
    EXPECT_TRUE(Cells().empty());
}

class StrangeSnapsTest : public AlbumLayerTest {
protected:
    StrangeSnapsTest() {
        m_Drone.StopAlbum();
        EXPECT_TRUE(m_Card.TurnOn(12346, m_Drone.State().address));
    }
    static QByteArray List(const std::string& path, const std::string& thumbnail = {}) {
        return QByteArray::fromStdString(
            nlohmann::json{{"snaplist", {{{"path", path}, {"thumb_path", thumbnail}, {"name", "a.jpg"}}}}}.dump());
    }
    void Load() {
        const size_t requests = m_Card.requests.size();
        Click("m_Album_SwitchToPhoto");
        Click("m_Album_SwitchToFVideo");
        Click("m_Album_SwitchToPhoto");
        EXPECT_TRUE(m_Drone.Until([&] { return m_Card.requests.size() > requests; }));
    }

    std::function<Answer(const Request&)> m_Answer;
    SimulatedCloudServer m_Card{[this](const Request& request) { return m_Answer(request); }};
};

TEST_F(StrangeSnapsTest, SurvivesWhateverTheDroneAnswers) {
    OpenAlbum();
    for (const auto& [body, tip] : {std::pair<QByteArray, QString>("no list", Text("10039")),
                                    {"[1]", Text("10039")},
                                    {R"({"snaplist":"The card is full"})", "The card is full"},
                                    {R"({"snaplist":7})", Text("10039")}}) {
        m_Answer = [&body = body](const Request&) { return Answer{.body = body}; };
        GameEntry::ShowMessageMgr().ShowBlackTip("before");
        EXPECT_TRUE(Until([&] { return Tip() == "before"; }));
        Load();
        EXPECT_TRUE(m_Drone.Until([&] { return Tip() == tip; })) << body.toStdString();
        EXPECT_TRUE(Cells().empty());
    }
    m_Answer = [](const Request&) { return Answer{}; };
    Load();
    EXPECT_TRUE(m_Drone.Until([&] { return Shows("m_EmptyPanel"); }));
}

TEST_F(StrangeSnapsTest, WritesNothingOutsideItsFolders) {
    const std::string outside = "/sdcard/picture/../Setting.jpg";
    m_Answer = [&](const Request& request) {
        return request.path == "/http.cgi" ? Answer{.body = List(outside, outside)}
                                           : Answer{.contentType = "image/jpeg", .body = "x"};
    };
    OpenAlbum();
    Load();
    ASSERT_TRUE(m_Drone.Until([&] { return Cells().size() == 1; }));
    Click(*Cells()[0]->Find<Button>("m_Btn_Download"));
    EXPECT_TRUE(m_Drone.Until([&] { return Tip() == Text("10039"); }));
    EXPECT_FALSE(QFileInfo::exists(File("Setting.jpg")));
    EXPECT_TRUE(
        std::ranges::all_of(m_Card.requests, [](const Request& request) { return request.path == "/http.cgi"; }));
}

TEST_F(StrangeSnapsTest, OffersADownloadThatFailedAgain) {
    using enum AlbumLayer::State;
    m_Answer = [](const Request& request) {
        return request.path == "/http.cgi" ? Answer{.body = List("/sdcard/picture/a.jpg")} : Answer{.status = 500};
    };
    OpenAlbum();
    Load();
    ASSERT_TRUE(m_Drone.Until([&] { return Cells().size() == 1; }));
    Click(*Cells()[0]->Find<Button>("m_Btn_Download"));
    EXPECT_EQ(StateOf(0), OnItsWay);
    EXPECT_TRUE(m_Drone.Until([&] { return StateOf(0) == OnDrone; }));
}

}  // namespace
