#include "ar/marker/MarkerDetector.h"

#include "ar/marker/MarkerPattern.h"
#include "piloting/video/VideoPicture.h"

#include <algorithm>
#include <opencv2/calib3d.hpp>
#include <opencv2/imgproc.hpp>

std::vector<Marker> MarkerDetector::processFrame(const VideoPicture& picture) {
    const cv::Mat image(picture.height, picture.width, CV_8UC3, const_cast<uchar*>(picture.bytes.data()));
    cv::cvtColor(image, m_grayscaleImage, cv::COLOR_BGR2GRAY);  // red and blue trade their weights
    findContours();
    std::vector<Marker> markers;
    for (const Candidate& found : recognizeMarkers(findCandidates())) markers.push_back(estimatePosition(found));
    return markers;
}

// Of all that is dark, without what is too small to be read.
void MarkerDetector::findContours() {
    constexpr int darkest = 127;
    cv::threshold(m_grayscaleImage, m_thresholdImg, darkest, 255, cv::THRESH_BINARY_INV);
    cv::findContours(m_thresholdImg, m_contours, cv::RETR_LIST, cv::CHAIN_APPROX_NONE);
    const size_t minContourPointsAllowed = m_grayscaleImage.cols / 5;
    std::erase_if(m_contours, [=](const auto& contour) { return contour.size() <= minContourPointsAllowed; });
}

static float DistanceSquared(cv::Point2f a, cv::Point2f b) { return (a - b).dot(a - b); }

static float perimeter(const std::array<cv::Point2f, 4>& points) {
    float sum = 0;
    for (int i = 0; i < 4; ++i) sum += std::sqrt(DistanceSquared(points[i], points[(i + 1) % 4]));
    return sum;
}

// Squares as a camera sees them, their corners clockwise.
std::vector<MarkerDetector::Corners> MarkerDetector::findCandidates() const {
    constexpr float m_minContourLengthAllowed = 100;  // squared, of a side
    std::vector<Corners> candidates;
    std::vector<cv::Point> shape;
    for (const auto& contour : m_contours) {
        cv::approxPolyDP(contour, shape, contour.size() * 0.05, true);
        if (shape.size() != 4 || !cv::isContourConvex(shape)) continue;
        Corners corners;
        std::ranges::copy(shape, corners.begin());
        const auto isShort = [&](int i) {
            return DistanceSquared(corners[i], corners[(i + 1) % 4]) < m_minContourLengthAllowed;
        };
        if (isShort(0) || isShort(1) || isShort(2) || isShort(3)) continue;
        if ((corners[1] - corners[0]).cross(corners[2] - corners[0]) < 0) std::swap(corners[1], corners[3]);
        candidates.push_back(corners);
    }

    // Of two that lie nearly on each other, such as both edges of a border, the smaller one stays.
    constexpr float nearest = 100;  // squared, in the mean of the corners
    std::vector<bool> isRemoved(candidates.size());
    for (size_t j = 0; j < candidates.size(); ++j) {
        for (size_t k = j + 1; k < candidates.size(); ++k) {
            float distance = 0;
            for (int i = 0; i < 4; ++i) distance += DistanceSquared(candidates[j][i], candidates[k][i]) / 4;
            if (distance < nearest) isRemoved[perimeter(candidates[j]) > perimeter(candidates[k]) ? j : k] = true;
        }
    }
    std::vector<Corners> result;
    for (size_t i = 0; i < candidates.size(); ++i) {
        if (!isRemoved[i]) result.push_back(candidates[i]);
    }
    return result;
}

std::vector<MarkerDetector::Candidate> MarkerDetector::recognizeMarkers(const std::vector<Corners>& candidates) {
    constexpr int markerSize = 100;
    static const Corners m_markerCorners2d{cv::Point2f(0, 0), cv::Point2f(markerSize - 1, 0),
                                           cv::Point2f(markerSize - 1, markerSize - 1), cv::Point2f(0, markerSize - 1)};
    std::vector<Candidate> found;
    for (const Corners& corners : candidates) {
        const cv::Mat straighten = cv::getPerspectiveTransform(corners.data(), m_markerCorners2d.data());
        cv::warpPerspective(m_grayscaleImage, canonicalMarkerImage, straighten, {markerSize, markerSize});
        const auto pattern = MarkerPattern::Read(canonicalMarkerImage);
        if (!pattern) continue;
        for (const MarkerDesign& design : m_markerDesigns) {
            const auto turns = pattern->TurnsTo(design);
            if (!turns) continue;
            Corners ofDesign = corners;
            std::ranges::rotate(ofDesign, ofDesign.end() - *turns);
            found.push_back({ofDesign, design.getMarkerId()});
        }
    }
    for (Candidate& marker : found) {
        const cv::TermCriteria enough(cv::TermCriteria::MAX_ITER | cv::TermCriteria::EPS, 30, 0.01);
        cv::Mat corners(4, 1, CV_32FC2, marker.corners.data());
        cv::cornerSubPix(m_grayscaleImage, corners, {5, 5}, {-1, -1}, enough);
    }
    return found;
}

// Upside down: how far a marker is turned jumps from a full turn to none, which must not happen where prints hang
// upright.
Marker MarkerDetector::estimatePosition(const Candidate& found) {
    static const std::array<cv::Point3f, 4> m_markerCorners3d{cv::Point3f(-0.5, -0.5, 0), cv::Point3f(0.5, -0.5, 0),
                                                              cv::Point3f(0.5, 0.5, 0), cv::Point3f(-0.5, 0.5, 0)};
    const cv::Point2f size(m_grayscaleImage.cols, m_grayscaleImage.rows);
    const double focus = std::max(size.x, size.y);
    const cv::Matx33d camMatrix(focus, 0, size.x / 2, 0, focus, size.y / 2, 0, 0, 1);
    Corners turned;
    std::ranges::transform(found.corners, turned.begin(), [&](cv::Point2f corner) { return size - corner; });

    cv::Vec3d rotationVector, translation;
    cv::solvePnP(m_markerCorners3d, turned, camMatrix, cv::noArray(), rotationVector, translation);
    cv::Matx33d rotation;
    cv::Rodrigues(rotationVector, rotation);
    const cv::Matx33f r = m_Rotation.Apply(rotation);
    const cv::Vec3f t = translation;

    Marker marker{.id = found.id,
                  .transformation{r(0, 0), r(0, 1), r(0, 2), t[0],  //
                                  r(1, 0), r(1, 1), r(1, 2), t[1],  //
                                  r(2, 0), r(2, 1), r(2, 2), t[2],  //
                                  0, 0, 0, 1}};
    std::ranges::transform(found.corners, marker.points.begin(),
                           [](cv::Point2f corner) { return QPointF(corner.x, corner.y); });
    return marker;
}
