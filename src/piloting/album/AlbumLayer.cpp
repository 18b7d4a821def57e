#include "piloting/album/AlbumLayer.h"

#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Log.h"
#include "engine/net/WebRequests.h"
#include "engine/ui/Button.h"
#include "link/command/HttpAddresses.h"
#include "link/DroneManager.h"

#include <algorithm>

using namespace CommunicationMgr;

static QString DroneAddress() {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    return plane ? plane->IPAddressString() : QString();
}

AlbumLayer::List::List(AlbumLayer& album)
    : CircularScrollView(*album.m_ListView, *album.Find<WidgetTemplate>("m_AlbumScrollItem"), 4, {24, 24}),
      m_Album(album) {}

void AlbumLayer::List::ResetCellData(AlbumScrollItem& cell, const SnapInfo& snap, int) {
    cell.InitItemData(m_Album, snap);
}

AlbumLayer::AlbumLayer(FormLogic& form, Widget& root)
    : Panel(form, root),
      m_ListView(Find<ScrollView>("content")),
      m_EmptyPanel(Find<Widget>("m_EmptyPanel")),
      m_AlbumMenuBar(Find<Widget>("m_AlbumMenuBar")),
      m_Album_SwitchToFVideo(Find<Widget>("m_Album_SwitchToFVideo")),
      m_Album_SwitchToPhoto(Find<Widget>("m_Album_SwitchToPhoto")),
      m_MedioViewer(form, *Find<Widget>("m_MedioViewer")),
      m_Folder(GameEntry::DataFolder()),
      content(*this) {
    const auto onMenu = [this](const char* button, auto act) {
        OnClick(button, [this, act] {
            m_AlbumMenuBar->SetActive(false);
            act();
        });
    };
    OnClick("m_AlbumLayerBg", [this] { OnAlbumItemClick(); });
    OnClick("m_Album_SwitchToFVideo", [this] { OnSwitchModeBtnClick(PhotoMode::Aerial); });
    OnClick("m_Album_SwitchToPhoto", [this] { OnSwitchModeBtnClick(PhotoMode::Picture); });
    onMenu("VeiwBtn", [this] { View(m_SelectItem); });
    onMenu("DownLoadBtn", [this] { Download(m_SelectItem); });
    onMenu("DeleteBtn", [this] { OnDeleteBtnClick(); });
    m_Downloads.onEnded.ListenTo([this](const QString&) { content.RefreshScrollViewData(); });
    m_Album_SwitchToFVideo->SetInteractable(false);
}

AlbumLayer::~AlbumLayer() = default;

void AlbumLayer::OnDisable() {
    m_AlbumMenuBar->SetActive(false);
    m_MedioViewer.Shutdown();
}

// ---- The list ----

void AlbumLayer::OnSwitchModeBtnClick(PhotoMode mode) {
    if (mode == PhotoMode::Battle) return;  // of which the drone keeps none
    m_Mode = mode;
    m_Album_SwitchToFVideo->SetInteractable(mode != PhotoMode::Aerial);
    m_Album_SwitchToPhoto->SetInteractable(mode != PhotoMode::Picture);
    OnPhotoBtnClick(*this);
}

void AlbumLayer::OnPhotoBtnClick(RoutineOwner& runner) {
    m_AlbumMenuBar->SetActive(false);
    m_EmptyPanel->SetActive(false);
    m_ListView->SetActive(false);
    m_ListRequest.Stop();
    const QString drone = DroneAddress();
    if (drone.isEmpty()) return;
    m_ListRequest =
        runner.Start(LoadList(ShowsVideos() ? HTTP::VideoJsonAdress(drone) : HTTP::PictureJsonAdress(drone)));
}

Routine AlbumLayer::LoadList(QString url) {
    const Answer<HttpReply> answer;
    GameEntry::WebRequest().Send({.url = url}, answer);
    const HttpReply reply = co_await answer;
    if (reply.IsSuccess()) AnalysisAlbumJson(reply.body);
}

static OrderedJson Parse(const QByteArray& text) {
    auto json = FromJsonText<OrderedJson>(text);
    if (!json.is_object()) throw JsonError("no object");
    return json;
}

static void ReportBadAnswer(const JsonError& error) {
    Log::Info(Format("The drone's album: {0}", error.what()));
    ShowTip("10039");
}

void AlbumLayer::AnalysisAlbumJson(const QByteArray& text) {
    SetActive(true);
    if (text.isEmpty()) return ShowSnaps({});
    try {
        const OrderedJson json = Parse(text);
        const auto list = json.find("snaplist");
        if (list != json.end() && list->is_string())  // in place of a list the drone may say why there is none
            return GameEntry::ShowMessageMgr().ShowBlackTip(FromJson<QString>(*list));
        std::vector<SnapInfo> snaps = FromJson<SnapInfoList>(json).snaplist;
        for (SnapInfo& snap : snaps) snap = snap.ConvertSnapInfo(DroneAddress());
        ShowSnaps(std::move(snaps));
    } catch (const JsonError& error) {
        ReportBadAnswer(error);
    }
}

void AlbumLayer::ShowSnaps(std::vector<SnapInfo> snaps) {
    m_Snaps = std::move(snaps);
    m_EmptyPanel->SetActive(m_Snaps.empty());
    m_ListView->SetActive(!m_Snaps.empty());
    content.Initialize(m_Snaps, true);
}

// ---- One photo or film ----

void AlbumLayer::OnAlbumItemLongClick(const SnapInfo& snap, const PointerEvent& event) {
    m_SelectItem = snap;
    m_AlbumMenuBar->SetActive(true);
    const QRectF layer = Root().ScreenRect();
    const qreal scale = layer.width() / Root().width();  // pixels a unit
    const QPointF place = (event.position - layer.center()) / scale + QPointF(100, -125);
    const QPointF most((Root().width() - m_AlbumMenuBar->width()) / 2,
                       (Root().height() - m_AlbumMenuBar->height()) / 2);
    m_AlbumMenuBar->SetAnchoredPosition(
        {std::clamp(place.x(), -most.x(), most.x()), std::clamp(place.y(), -most.y(), most.y())});
}

void AlbumLayer::View(const SnapInfo& snap) {
    if (StateOf(snap) != State::Here) return ShowTip("Gallery.NotDownloaded");
    m_MedioViewer.Initialize(m_Mode, m_Folder.FilePath(snap));
}

void AlbumLayer::Download(const SnapInfo& snap) {
    const QString file = m_Folder.FilePath(snap);
    if (file.isEmpty()) return ShowTip("10039");
    if (StateOf(snap) == State::OnDrone) m_Downloads.Start(snap.PathUrl, file);
    content.RefreshScrollViewData();
}

void AlbumLayer::OnDeleteBtnClick() {
    const auto address = ShowsVideos() ? HTTP::DeleteVideoAddress : HTTP::DeletePictureAddress;
    if (const QString drone = DroneAddress(); !drone.isEmpty()) Start(Delete(address(drone, m_SelectItem.name)));
}

Routine AlbumLayer::Delete(QString url) {
    const Answer<HttpReply> answer;
    GameEntry::WebRequest().Send({.url = url}, answer);
    const HttpReply reply = co_await answer;
    if (reply.IsSuccess()) AnalysisAlbumDeleteJson(reply.body);
}

struct DeletionResult {
    int result = -1;  // 0: deleted
    QString del_type, filename;
    static constexpr auto Fields() {
        return std::tuple{Field("result", &DeletionResult::result), Field("del_type", &DeletionResult::del_type),
                          Field("filename", &DeletionResult::filename)};
    }
};

void AlbumLayer::AnalysisAlbumDeleteJson(const QByteArray& text) {
    try {
        const auto deletion = FromJson<DeletionResult>(Parse(text));
        ShowTip(deletion.result == 0 ? "Gallery.Deleted" : "Gallery.NotDeleted");
        Log::Info(Format("del_type={0} filename={1}", deletion.del_type, deletion.filename));
    } catch (const JsonError& error) {
        ReportBadAnswer(error);
    }
    OnPhotoBtnClick(*this);
}
