#pragma once
#include "engine/ui/FormLogic.h"

class InputField;

// Asks how close drones may come to each other in a show before the preview warns. The show waits meanwhile.
class MinSpacePanel : public Panel {
public:
    MinSpacePanel(FormLogic& form, Widget& root);
    void Initialize();
    void Open();

    UIEvent<int> onChosen;  // centimetres

private:
    static constexpr int Usual = 60, Greatest = 300;
    int Typed() const;  // the one in force when that is no number

    InputField* m_InputField;
    int MinSpace = Usual;
};
