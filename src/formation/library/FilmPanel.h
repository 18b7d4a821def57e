#pragma once
#include "engine/ui/FormLogic.h"

class RawImage;

// Plays the moving picture of a show over the library.
class FilmPanel : public Panel {
public:
    FilmPanel(FormLogic& form, Widget& root);
    void Show(const QString& gifFilePath);
    void Hide();

private:
    RawImage* m_GIFRawImage;  // a default picture shows behind it
    RoutineHandle m_Player;
};
