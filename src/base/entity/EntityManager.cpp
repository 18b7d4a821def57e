#include "base/entity/EntityManager.h"

#include "engine/data/TextFormat.h"

void EntityManager::HideEntity(int entityId) {
    std::erase_if(m_Loading, [&](const Request& request) { return request.data->EntityId == entityId; });
    if (Entity* entity = GetEntity(entityId)) Hide(*entity);
}

void EntityManager::HideAllEntities() {
    while (!m_Shown.empty()) Hide(*m_Shown.begin()->second);
    m_Loading.clear();
}

Entity* EntityManager::GetEntity(int entityId) const {
    const auto entity = m_Shown.find(entityId);
    return entity == m_Shown.end() ? nullptr : entity->second;
}

// An entity may show and hide others when it appears; what it shows comes with the next frame.
void EntityManager::Update() {
    for (size_t count = m_Loading.size(); count > 0 && !m_Loading.empty(); --count) {
        Request request = std::move(m_Loading.front());
        m_Loading.pop_front();
        Show(std::move(request));
    }
}

void EntityManager::Show(Request request) {
    const int entityId = request.data->EntityId;
    if (Entity* entity = Instance(request)) {
        m_Shown[entityId] = entity;
        entity->Show(std::move(request.data));
        m_Events.Fire(this, std::make_unique<ShowEntitySuccessEventArgs>(*entity));
    } else {
        const QString error = Format("The entity '{0}' can't be loaded.", request.kind.first);
        m_Events.Fire(this, std::make_unique<ShowEntityFailureEventArgs>(entityId, error));
    }
}

Entity* EntityManager::Instance(const Request& request) {
    std::vector<Entity*>& hidden = m_Hidden[request.kind];
    if (!hidden.empty()) {
        Entity* entity = hidden.back();
        hidden.pop_back();
        return entity;
    }
    Node* node = m_Scene.GetTemplates().Instantiate(request.kind.first, m_Scene.GetWorld().Root());
    if (!node) return nullptr;
    Entity& entity = request.add(*node);
    entity.m_Reserve = &hidden;
    return &entity;
}

void EntityManager::Hide(Entity& entity) {
    m_Shown.erase(entity.EntityId());
    entity.OnHide();
    entity.m_EntityData.reset();
    entity.GetNode().SetActive(false);
    entity.GetNode().SetParent(m_Scene.GetWorld().Root());
    entity.m_Reserve->push_back(&entity);
}
