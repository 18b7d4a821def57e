#include "base/entity/EntityManager.h"

#include "engine/data/TextFormat.h"

#include <algorithm>
#include <utility>

void EntityManager::HideEntity(int entityId) {
    std::erase_if(m_Loading, [&](const Request& request) { return request.data->EntityId == entityId; });
    if (Entity* entity = GetEntity(entityId)) Hide(*entity);
}

void EntityManager::HideAllEntities() {
    for (const auto& [id, entity] : std::exchange(m_Shown, {})) {
        if (entity) Hide(*entity);
    }
    m_Loading.clear();
}

void EntityManager::DestroyHiddenEntities(const QString& groupName) {
    std::erase_if(m_Hidden, [&](const Ref<Entity>& entity) {
        if (entity && entity->GroupName() != groupName) return false;
        if (entity) entity->GetNode().Destroy();
        return true;
    });
}

Entity* EntityManager::GetEntity(int entityId) const {
    const auto entity = m_Shown.find(entityId);
    return entity == m_Shown.end() ? nullptr : entity->second.Get();
}

std::vector<Entity*> EntityManager::GetEntities(const QString& groupName) const {
    std::vector<Entity*> entities;
    for (const auto& [id, entity] : m_Shown) {
        if (entity && entity->GroupName() == groupName) entities.push_back(entity.Get());
    }
    return entities;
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
        entity->m_GroupName = request.groupName;
        entity->Show(std::move(request.data));
        m_Events.Fire(this, std::make_unique<ShowEntitySuccessEventArgs>(*entity));
    } else {
        const QString error = Format("The entity '{0}' can't be loaded.", request.assetName);
        m_Events.Fire(this, std::make_unique<ShowEntityFailureEventArgs>(entityId, error));
    }
}

Entity* EntityManager::Instance(const Request& request) {
    const auto hidden = std::ranges::find_if(m_Hidden, [&](const Ref<Entity>& entity) {
        return entity && entity->m_AssetName == request.assetName && request.logic == typeid(*entity);
    });
    if (hidden != m_Hidden.end()) {
        Entity* entity = hidden->Get();
        m_Hidden.erase(hidden);
        return entity;
    }
    Node* node = m_Scene.GetTemplates().Instantiate(request.assetName, m_Scene.GetWorld().Root());
    if (!node) return nullptr;
    Entity& entity = request.add(*node);
    entity.m_AssetName = request.assetName;
    return &entity;
}

void EntityManager::Hide(Entity& entity) {
    m_Shown.erase(entity.EntityId());
    entity.OnHide();
    entity.m_EntityData.reset();
    entity.GetNode().SetActive(false);
    entity.GetNode().SetParent(m_Scene.GetWorld().Root());
    m_Hidden.push_back(entity);
}
