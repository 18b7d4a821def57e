#pragma once

class Button;
class Widget;

// A panel that a button unfolds. It folds up when the button is pressed again or a finger comes down anywhere else on
// its screen.
class FoldingPanel {
public:
    FoldingPanel(const Widget& screen, Button& button, Widget& panel);
    void Fold();
    void Update();  // once a frame

private:
    const Widget& m_Screen;
    Button& m_Button;
    Widget& m_Panel;
};
