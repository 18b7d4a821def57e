#pragma once
#include "engine/frame/Tween.h"
#include "engine/ui/FormLogic.h"

struct DodgeLevel;

// How a run went: up to three stars that pop in, and the score.
class DodgeResultPanel : public Panel {
public:
    explicit DodgeResultPanel(FormLogic& form);

    struct Result {
        const DodgeLevel& level;
        int collected;    // stars on the track
        int bonus;        // for the stars of the result
        int points;       // with the bonus
        bool isComplete;  // the run lasted its full time
        bool isRecord;
    };
    void Show(const Result& result);

private:
    Sequence m_StarSequence;
};
