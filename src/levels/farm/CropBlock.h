#pragma once
#include "engine/frame/Tween.h"
#include "levels/protocol/LevelEvents.h"
#include "levels/world/Block.h"

class Look;

// A bed of crops. It is watered by a drone with water that hovers in front of it.
class CropBlock : public Block {
public:
    bool Interactive() const override;
    void Initialize(Node& drone) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void InitializeProperties() override;
    void UpdateInteractionPerformance(Direction direction, bool& keepMoving) override {
        if (direction != Direction::Down) keepMoving = false;
    }

protected:
    void Listen(EventSubscriptions& events) override;
    std::vector<TemplateValue> TemplateValues() override;

private:
    void OnEmbedCommand(const EventSender& sender, const EmbedCommandEventArgs& e);
    void CropInteractionAnimation();
    void Show(float progress, bool isIrrigated);
    bool HasParts() const { return m_Irrigate && m_Canvas && m_Slider; }

    float m_KeepTime = 2;  // seconds
    Node* m_Irrigate = nullptr;
    Node* m_Canvas = nullptr;
    Look* m_Slider = nullptr;
    Direction m_Direction = Direction::Forward;  // where the drone waters
    bool m_IrrigateCommand = false;
    Tween m_Progress;
};
