#pragma once
#include "engine/frame/Tween.h"
#include "levels/world/Block.h"

// A card that shows a direction to a drone right in front of it.
class TagCardBlock : public Block {
public:
    void OnStart() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void InitializeProperties() override;
    void UpdateInteractionPerformance(Direction, bool& keepMoving) override { keepMoving = Flyable(); }

    Direction M_Direction() const { return m_Direction; }
    bool Faces(const Node& drone) const;
    bool CodeTagcard = false;  // set when the drone has read the card, which then shows it

protected:
    std::vector<TemplateValue> TemplateValues() override;

private:
    void ShowScanning(bool scanning);

    Direction m_Direction = Direction::Left;
    Tween m_Scanning;
};
