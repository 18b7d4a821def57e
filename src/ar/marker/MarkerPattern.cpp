/*
 * Turns the gray square into a grid of dark and light cells and looks for the turn that makes it
 * equal a design. Read yields nothing when a cell of the rim is white; otherwise TurnsTo compares
 * up to four orientations of its cells.
 */
#include "ar/marker/MarkerPattern.h"

#include <opencv2/imgproc.hpp>

static constexpr int Size = MarkerDesign::gridSize;

std::optional<MarkerPattern> MarkerPattern::Read(cv::Mat& markerImage) {
    cv::threshold(markerImage, markerImage, 0, 255, cv::THRESH_BINARY | cv::THRESH_OTSU);
    const int side = markerImage.rows / (Size + 2);
    const auto isWhite = [&](int row, int column) {
        // White needs more than half of the pixels; an even split counts as dark.
        return cv::countNonZero(markerImage(cv::Rect(column * side, row * side, side, side))) > side * side / 2;
    };
    for (int i = 0; i < Size + 2; ++i) {
        if (isWhite(0, i) || isWhite(Size + 1, i) || isWhite(i, 0) || isWhite(i, Size + 1)) return std::nullopt;
    }
    MarkerPattern pattern;
    for (int i = 0; i < Size * Size; ++i) pattern.m_Cells[i] = !isWhite(i / Size + 1, i % Size + 1);
    return pattern;
}

static MarkerDesign::Cells Turned(const MarkerDesign::Cells& cells) {
    MarkerDesign::Cells turned;
    for (int row = 0; row < Size; ++row) {
        // The top row becomes the left column read from the bottom up: a clockwise quarter turn.
        for (int column = 0; column < Size; ++column)
            turned[row * Size + column] = cells[(Size - 1 - column) * Size + row];
    }
    return turned;
}

std::optional<int> MarkerPattern::TurnsTo(const MarkerDesign& design) const {
    MarkerDesign::Cells cells = m_Cells;
    for (int turns = 0; turns < 4; ++turns, cells = Turned(cells)) {
        if (cells == design.data) return turns;
    }
    return std::nullopt;
}
