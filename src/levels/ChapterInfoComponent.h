#pragma once

// The user's progress in the programming puzzles; there are no puzzles yet.
class ChapterInfoComponent {
public:
    void Initialize() {}
    void Shutdown() {}
    void InitChapterInfo() {}
};
