#pragma once
#include "ar/marker/Marker.h"
#include "ar/marker/MarkerDesign.h"
#include "ar/marker/RotationFilter.h"

#include <opencv2/core.hpp>
#include <vector>

struct VideoPicture;

// Finds printed markers in the pictures of one video: dark squares with a known pattern inside. It smooths how they
// turn from one picture to the next.
class MarkerDetector {
public:
    explicit MarkerDetector(std::vector<MarkerDesign> markerDesigns) : m_markerDesigns(std::move(markerDesigns)) {}
    std::vector<Marker> processFrame(const VideoPicture& picture);

private:
    using Corners = std::array<cv::Point2f, 4>;
    struct Candidate {
        Corners corners;
        int id;
    };
    void findContours();
    std::vector<Corners> findCandidates() const;
    std::vector<Candidate> recognizeMarkers(const std::vector<Corners>& candidates);
    Marker estimatePosition(const Candidate& found);

    const std::vector<MarkerDesign> m_markerDesigns;
    cv::Mat m_grayscaleImage, m_thresholdImg, canonicalMarkerImage;  // kept for their memory
    std::vector<std::vector<cv::Point>> m_contours;
    RotationFilter m_Rotation;
};
