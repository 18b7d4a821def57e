#include "levels/world/MarkerBlocks.h"

void MarkerBlock::Initialize(Node& drone) {
    Block::Initialize(drone);
    const std::vector<Node*> children = GetNode().Children();
    if (!children.empty()) children.front()->SetActive(false);
}
