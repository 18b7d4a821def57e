#pragma once
#include "levels/wind/PushingBlock.h"

// A teleport point: the drone disappears on the one at which the pair starts and is there again at its end, if it shows
// the colour of the two.
class TeleportPointBlock : public PushingBlock {
public:
    bool Interactive() const override;
    void OnStart() override;
    void OnEditorInitBlockGroup(BlockGroup* centerBlock, BlockGroup* endBlock) override;
    void Initialize(Node& drone) override;
    void InitializeProperties() override;

protected:
    std::vector<TemplateValue> TemplateValues() override;
    void InteractionAnimation() override;
    void OnCommand(const LevelFunctionData& command) override;

private:
    void DroneScaleTween();
    QVector3D Target() const;

    Node* m_EndBlock = nullptr;
    ColorMode m_ColorMode{};  // None: for drones that show no colour
    ColorMode m_CurrentDroneColorMode{};
    QVector3D m_PositionBeforeFlipping;
    QVector3D m_DroneOriginLocalScale;
};
