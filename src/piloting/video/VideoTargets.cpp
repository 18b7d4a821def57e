#include "piloting/video/VideoTargets.h"

#include "engine/ui/Label.h"
#include "engine/ui/WidgetTemplate.h"

VideoTargets::VideoTargets(QQuickItem& image)
    : m_Image(image), m_Rects(Make("RectTarget", 10)), m_Points(Make("PointTarget", 17)) {}

VideoTargets::~VideoTargets() {
    for (const auto* targets : {&m_Rects, &m_Points}) {
        for (const auto& target : *targets) delete target;
    }
}

VideoTargets::Targets VideoTargets::Make(const QString& look, int count) const {
    QQmlComponent component(qmlEngine(&m_Image), QUrl("qrc:/Forms/" + look + ".qml"));
    Targets targets(count);
    for (auto& target : targets) {
        target = WidgetTemplate::Instantiate(component, m_Image);
        target->SetActive(false);
    }
    return targets;
}

void VideoTargets::ShowRects(const std::vector<RectParams>& rects, QSizeF pictureSize) {
    const qreal x = m_Image.width() / pictureSize.width(), y = m_Image.height() / pictureSize.height();
    for (size_t i = 0; i < std::min(rects.size(), m_Rects.size()); ++i) {
        m_Rects[i]->Find<Label>("target_text")->SetText(rects[i].rect_name);
        m_Rects[i]->setPosition({rects[i].position.x() * x, rects[i].position.y() * y});
        m_Rects[i]->setSize({rects[i].width * x, rects[i].height * y});
        m_Rects[i]->SetActive(true);
    }
}

void VideoTargets::ShowPoints(const std::vector<QPointF>& points, QSizeF pictureSize) {
    const qreal x = m_Image.width() / pictureSize.width(), y = m_Image.height() / pictureSize.height();
    for (size_t i = 0; i < std::min(points.size(), m_Points.size()); ++i) {
        const QPointF middle(m_Points[i]->width() / 2, m_Points[i]->height() / 2);
        m_Points[i]->setPosition(QPointF(points[i].x() * x, points[i].y() * y) - middle);
        m_Points[i]->SetActive(true);
    }
}

void VideoTargets::Hide(const Targets& targets) {
    for (const auto& target : targets) {
        if (target) target->SetActive(false);
    }
}
