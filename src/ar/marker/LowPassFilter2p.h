#pragma once

// Smooths a value that is measured again and again. It begins with the first one and follows the others slowly.
class LowPassFilter2p {
public:
    LowPassFilter2p(float sample_freq, float cutoff_freq);  // both in Hz
    float Apply(float sample);

private:
    float a1, a2, b0, b1, b2;
    float delay_element_1 = 0, delay_element_2 = 0;
};
