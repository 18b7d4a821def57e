#include "ar/marker/LowPassFilter2p.h"

#include <cmath>
#include <utility>

LowPassFilter2p::LowPassFilter2p(float sample_freq, float cutoff_freq) {
    constexpr float PI = 3.14159f;
    const float ohm = std::tan(PI / (sample_freq / cutoff_freq));
    const float k = std::cos(PI * 0.25f);
    const float c = 1 + 2 * k * ohm + ohm * ohm;
    b0 = b2 = ohm * ohm / c;
    b1 = 2 * b0;
    a1 = 2 * (ohm * ohm - 1) / c;
    a2 = (1 - 2 * k * ohm + ohm * ohm) / c;
}

float LowPassFilter2p::Apply(float sample) {
    if (delay_element_1 == 0 && delay_element_2 == 0) delay_element_1 = delay_element_2 = sample / (b0 + b1 + b2);
    float delay_element_0 = sample - delay_element_1 * a1 - delay_element_2 * a2;
    if (std::isnan(delay_element_0)) delay_element_0 = sample;
    const float output = delay_element_0 * b0 + delay_element_1 * b1 + delay_element_2 * b2;
    delay_element_2 = std::exchange(delay_element_1, delay_element_0);
    return output;
}
