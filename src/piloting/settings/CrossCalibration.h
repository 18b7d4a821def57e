#pragma once

// A screen on which the pilot can move the cross-hair to where the drone's camera really looks.
class CrossCalibration {
public:
    virtual void CalibrateCallback() = 0;  // begins it

protected:
    ~CrossCalibration() = default;
};
