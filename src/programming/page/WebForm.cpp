#include "programming/page/WebForm.h"

#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/loading/LoadingProgressEventArgs.h"
#include "base/vision/AINativeHelper.h"
#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "programming/page/WebViewHelper.h"

#include <QQmlComponent>
#include <QQmlProperty>

WebForm::WebForm() : m_Events(GameEntry::Event()) {}

WebForm* WebForm::Opened() { return dynamic_cast<WebForm*>(UIExtension::GetUIForm(UIFormId::WebForm)); }

void WebForm::MakeRoom(bool isCovered, bool openVideoForm) {
    WebForm* page = Opened();
    if (page && !page->m_IsLoading) page->DisableOrEnableWebForm(isCovered, openVideoForm);
}

void WebForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_Page = Find<Widget>("m_Page");
    m_Fault = Find<Widget>("m_Fault");
}

void WebForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_ProgrammingMode = UserDataAs<ProgrammingMode>(userData).value_or(ProgrammingMode::Single);
    m_Events.Subscribe(this, &WebForm::OnLoadingProgress);
    m_IsLoading = true;
    DisableOrEnableWebForm(true, false);
    LoadUrl();
}

void WebForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_Events.Clear();
    m_WebView.reset();
}

// What can be found in the live video here: the page offers no blocks for anything else.
static QStringList Recognised() {
    QStringList kinds;
    if (AINativeHelper::Detector().IsThere()) kinds << "things";
    if (AINativeHelper::PoseEstimator().IsThere()) kinds << "poses";
    return kinds;
}

void WebForm::LoadUrl() {
    static constexpr const char* Pages[] = {"Single", "Team", "Level"};
    const QString file = AssetFiles::FilePath(Format("CustomFolder/{0}/index.html", Pages[int(m_ProgrammingMode)]));
    if (file.isEmpty()) return Log::Error(Format("There is no editor page for {0}.", Pages[int(m_ProgrammingMode)]));
    QUrl url = QUrl::fromLocalFile(file);
    url.setQuery("finds=" + Recognised().join(','));
    url.setFragment(GameEntry::WebView().Address());

    QQmlComponent component(&GameEntry::Qml(), AssetFiles::Template("PageView.qml"));
    m_WebView.reset(qobject_cast<QQuickItem*>(component.create()));
    if (!m_WebView) return Log::Error("There is no web view: " + component.errorString());
    m_WebView->setParentItem(Root());  // in front of its place
    m_WebView->setTransformOrigin(QQuickItem::TopLeft);
    UpdateWebViewRectTransform();
    QQmlProperty(m_WebView.get(), "settings.allowFileAccess").write(true);  // from Qt 6.5 on; Android needs to be told
    m_WebView->setProperty("url", url);
}

// The adapter of the page has heard that it is there, or waits no longer.
void WebForm::OnLoadingProgress(const EventSender&, const LoadingProgressEventArgs&) {
    if (!std::exchange(m_IsLoading, false)) return;  // it is about a screen that lies over this one
    Log::Info(Format("关闭加载界面,显示网页界面! {0:HH:mm:ss:fff}", QDateTime::currentDateTime()));
    DisableOrEnableWebForm(false, false);
}

void WebForm::DisableOrEnableWebForm(bool hideWebForm, bool openVideoForm) {
    m_HideWebForm = hideWebForm;
    m_OpenVideoForm = openVideoForm;
    UpdateWebViewRectTransform();
}

void WebForm::OnUpdate(float, float) { UpdateWebViewRectTransform(); }

// How much of the window the page leaves free, at the right and at the top: as SingleForm.qml, TeamForm.qml and
// LevelForm.qml need it.
QSizeF WebForm::FreeSpace() const {
    static constexpr qreal Top = 70;
    if (m_ProgrammingMode == ProgrammingMode::Team) return {0, Top};
    if (m_ProgrammingMode == ProgrammingMode::Level) return {1112, Top};
    return {m_OpenVideoForm && !m_HideWebForm ? 850.0 : 370.0, Top};
}

// A page that is hidden lies beside the window: an invisible one would run its program at a crawl. It lies so far away
// that it can tell this by the place of a finger that still holds blocks. Its place in the window then leaves touches
// to the scene. The page is measured in pixels and not in units of the canvas, so that its texts are sharp.
void WebForm::UpdateWebViewRectTransform() {
    const bool isDead = !m_IsLoading && !GameEntry::WebView().IsConnected();
    m_Fault->SetActive(isDead);
    m_Page->SetActive(!m_HideWebForm);
    m_Page->SetOffsetMax({-FreeSpace().width(), -FreeSpace().height()});
    if (!m_WebView) return;
    const QRect place = m_Page->mapRectToScene(m_Page->boundingRect()).toRect();
    const int aside = m_HideWebForm || isDead ? 4 * GameEntry::Window().width() : 0;
    m_WebView->setScale(1 / GetCanvas()->scale());
    m_WebView->setPosition(Root()->mapFromScene(place.topLeft() + QPoint(aside, 0)));
    m_WebView->setSize(place.size());
}
