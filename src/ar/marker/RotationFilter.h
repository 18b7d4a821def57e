#pragma once
#include "ar/marker/LowPassFilter2p.h"

#include <opencv2/core/matx.hpp>

// Keeps what stands on a marker from trembling: small errors in the corners of a marker turn it a lot. It shows less of
// a tilt to the side than there is, and more of one up or down.
class RotationFilter {
public:
    cv::Matx33f Apply(const cv::Matx33f& rotation);

private:
    static constexpr float SampleFrequency = 50, CutoffFrequency = 1;
    LowPassFilter2p m_Roll{SampleFrequency, CutoffFrequency};
    LowPassFilter2p m_Pitch{SampleFrequency, CutoffFrequency};
    LowPassFilter2p m_Yaw{SampleFrequency, CutoffFrequency};
};
