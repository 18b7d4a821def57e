/*
 * Takes three angles out of a rotation matrix, passes each through a low-pass filter of its own
 * and builds the returned matrix from the filtered angles.
 */
#include "ar/marker/RotationFilter.h"

#include <cmath>
#include <numbers>

static constexpr float Pi = std::numbers::pi_v<float>;

// The angles about x, y and z; the last from 0 to a full turn.
static cv::Vec3f Mavlink_dcm_to_euler(const cv::Matx33f& dcm) {
    const float z = std::atan2(dcm(1, 0), dcm(1, 1));
    // atan2 gives -π to π, and a negative z gains a full turn: -π/2 becomes 3π/2.
    return {std::asin(-dcm(1, 2)), std::atan2(dcm(1, 2), dcm(2, 2)), z < 0 ? z + 2 * Pi : z};
}

static cv::Matx33f Mavlink_euler_to_dcm(const cv::Vec3f& theta) {
    // Angles are in radians; theta holds x, y and z in this order.
    const float cx = std::cos(theta[0]), sx = std::sin(theta[0]);
    const float cy = std::cos(theta[1]), sy = std::sin(theta[1]);
    const float cz = std::cos(theta[2]), sz = std::sin(theta[2]);
    return {cy * cz,
            sy * sx * cz - cy * sz,
            sy * cx,  //
            cx * sz,
            cx * cz,
            -sx,  //
            cy * sx * sz - sy * cz,
            cy * sx * cz + sy * sz,
            cy * cx};
}

cv::Matx33f RotationFilter::Apply(const cv::Matx33f& rotation) {
    const cv::Vec3f theta = Mavlink_dcm_to_euler(rotation);
    return Mavlink_euler_to_dcm({m_Roll.Apply(theta[0]), m_Pitch.Apply(theta[1]), m_Yaw.Apply(theta[2])});
}
