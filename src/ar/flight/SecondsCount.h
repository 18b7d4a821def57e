#pragma once

// Tells the seconds of a game frame by frame. Each lasts up to a frame longer than it should.
class SecondsCount {
public:
    bool Passes(float elapseSeconds) {
        if (m_Part >= 1) {
            m_Part = 0;
            return true;
        }
        m_Part += elapseSeconds;
        return false;
    }

private:
    float m_Part = 0;
};
