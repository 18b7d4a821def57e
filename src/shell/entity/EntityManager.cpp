#include "shell/entity/EntityManager.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

void EntityManager::HideEntity(int entityId) {
    std::erase_if(m_Loading, [&](const Request& request) { return request.data->EntityId == entityId; });
    if (Entity* entity = GetEntity(entityId)) Release(*entity);
}

void EntityManager::HideAllEntities() {
    m_Loading.clear();
    while (!m_Shown.empty()) Release(*m_Shown.begin()->second);
}

Entity* EntityManager::GetEntity(int entityId) const {
    const auto entity = m_Shown.find(entityId);
    return entity == m_Shown.end() ? nullptr : entity->second;
}

void EntityManager::AttachEntity(Entity& entity, int ownerEntityId, const QString& parentPath) {
    const Entity* owner = GetEntity(ownerEntityId);
    Node* parent = owner ? owner->GetNode().Find(parentPath) : nullptr;
    if (!parent) {
        Log::Warning(Format("Can not attach entity '{0}' to '{1}' of entity '{2}'.", entity.EntityId(), parentPath,
                            ownerEntityId));
        return;
    }
    entity.GetNode().SetParent(*parent);
}

void EntityManager::Update() {
    for (std::list<Request> loading = std::exchange(m_Loading, {}); !loading.empty(); loading.pop_front()) {
        Request& request = loading.front();
        const int entityId = request.data->EntityId;
        if (Entity* entity = Instance(request)) {
            m_Shown[entityId] = entity;
            entity->Show(std::move(request.data));
            m_Events.Fire(this, std::make_unique<ShowEntitySuccessEventArgs>(*entity));
        } else {
            const QString error = Format("The entity '{0}' can't be loaded.", request.assetName);
            m_Events.Fire(this, std::make_unique<ShowEntityFailureEventArgs>(entityId, error));
        }
    }
}

Entity* EntityManager::Instance(const Request& request) {
    const Kind kind(request.assetName, request.type);
    if (std::vector<Entity*>& hidden = m_Hidden[kind]; !hidden.empty()) {
        Entity* entity = hidden.back();
        hidden.pop_back();
        return entity;
    }
    Node* node = m_Scene.GetTemplates().Instantiate(request.assetName, m_Scene.GetWorld().Root());
    if (!node) return nullptr;
    Entity& entity = request.add(*node);
    m_Kinds.emplace(&entity, kind);
    return &entity;
}

void EntityManager::Release(Entity& entity) {
    m_Shown.erase(entity.EntityId());
    entity.OnHide();
    entity.m_EntityData.reset();
    entity.GetNode().SetActive(false);
    entity.GetNode().SetParent(m_Scene.GetWorld().Root());
    m_Hidden[m_Kinds.at(&entity)].push_back(&entity);
}
