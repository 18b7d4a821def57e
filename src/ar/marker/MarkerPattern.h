#pragma once
#include "ar/marker/MarkerDesign.h"

#include <opencv2/core.hpp>
#include <optional>

// What is printed in a square that was found in a picture.
class MarkerPattern {
public:
    // From the square alone, straightened, in shades of gray; it is changed. None when its border isn't black.
    static std::optional<MarkerPattern> Read(cv::Mat& markerImage);

    // By how many quarter turns to the right it becomes the design: 0 to 3. None: it is another one.
    std::optional<int> TurnsTo(const MarkerDesign& design) const;

private:
    MarkerDesign::Cells m_Cells;
};
