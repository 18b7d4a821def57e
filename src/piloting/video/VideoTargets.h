#pragma once
#include "engine/ui/Widget.h"

#include <QPointer>

// Something that was recognised in the picture, in its pixels.
struct RectParams {
    QString rect_name;
    QPointF position;  // of its upper left corner
    int width = 0;
    int height = 0;
};

// Marks over a video image: labelled rectangles around things, and dots on the joints of people.
class VideoTargets {
public:
    explicit VideoTargets(QQuickItem& image);
    ~VideoTargets();
    VideoTargets(const VideoTargets&) = delete;

    // There are 10 rectangles and 17 points. Those beyond the given ones stay as they are.
    void ShowRects(const std::vector<RectParams>& rects, QSizeF pictureSize);
    void ShowPoints(const std::vector<QPointF>& points, QSizeF pictureSize);
    void HideRects() { Hide(m_Rects); }
    void HidePoints() { Hide(m_Points); }

private:
    using Targets = std::vector<QPointer<Widget>>;  // they go with the image, if that goes first
    Targets Make(const QString& look, int count) const;
    static void Hide(const Targets& targets);

    QQuickItem& m_Image;
    Targets m_Rects;
    Targets m_Points;
};
