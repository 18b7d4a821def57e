#pragma once
#include "engine/frame/Tween.h"

class Label;
class Widget;

// The line on which a screen says what is wrong. A message replaces the one before and stays for two seconds.
class TipLine {
public:
    explicit TipLine(const Widget& root);
    ~TipLine() { m_TextTween.Kill(); }
    TipLine(const TipLine&) = delete;

    void Show(const QString& text);
    void Show_L(const QString& key);  // of the dictionary
    void Clear();

private:
    Label* m_TipsText;
    Widget* m_PromptImage;  // beside the text
    Tween m_TextTween;
};
