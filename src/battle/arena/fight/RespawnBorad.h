#pragma once
#include "engine/ui/Label.h"

#include <functional>

// Counts the seconds until a player who is out comes back. It shows only while it counts.
class RespawnBorad {
public:
    static constexpr float Seconds = 15;

    // `text` shows the seconds; `image` fades with them.
    RespawnBorad(Widget& board, Label& text, Widget& image) : m_Board(board), m_Text(text), m_Image(image) { Hide(); }

    void StartRespawn(std::function<void()> action);
    void Update(float elapseSeconds);  // once a frame
    void Hide() {
        m_Board.SetActive(false);
        m_Text.SetText({});
    }

private:
    void Show();

    Widget& m_Board;
    Label& m_Text;
    Widget& m_Image;
    std::function<void()> m_Action;  // when the time is over
    float m_Left = 0;
};
