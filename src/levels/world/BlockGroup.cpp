/*
 * Adds the group number and the role within the group to the values a template can set. The role
 * is text, so it goes through a function that accepts three exact names and throws on anything
 * else, "None" included.
 */
#include "levels/world/BlockGroup.h"

#include <stdexcept>

static ::InteractionType ReadInteractionType(const OrderedJson& json) {
    const QString name = ToText(json);
    if (name == "StartPoint") return InteractionType::StartPoint;
    if (name == "CenterPoint") return InteractionType::CenterPoint;
    if (name == "EndPoint") return InteractionType::EndPoint;
    throw std::invalid_argument(json.dump() + " is no interaction type");
}

std::vector<TemplateValue> BlockGroup::TemplateValues() {
    const auto read = [this](const OrderedJson& json) { m_InteractionType = ReadInteractionType(json); };
    return Join(Block::TemplateValues(), {{"groupId", &m_GroupId}, {"interactionType", read}});
}
