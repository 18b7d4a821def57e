#pragma once
#include "base/entity/Entity.h"
#include "engine/frame/EventPool.h"
#include "engine/scene/SceneManager.h"

#include <list>
#include <map>
#include <typeindex>

struct ShowEntitySuccessEventArgs : EventArgs<ShowEntitySuccessEventArgs> {
    explicit ShowEntitySuccessEventArgs(::Entity& entity) : Entity(&entity) {}
    Ref<::Entity> Entity;
};

struct ShowEntityFailureEventArgs : EventArgs<ShowEntityFailureEventArgs> {
    ShowEntityFailureEventArgs(int entityId, const QString& error) : EntityId(entityId), ErrorMessage(error) {}
    int EntityId;
    QString ErrorMessage;
};

// Shows and hides entities in the world. Showing is asynchronous: they are there with the next frame, in the order in
// which they were asked for.
class EntityManager {
public:
    EntityManager(SceneManager& scene, EventPool& events) : m_Scene(scene), m_Events(events) {}

    // The asset is a template in the world's format; the entity's class is added to its node.
    template <class Logic>
    void ShowEntity(const QString& groupName, const QString& assetName, std::unique_ptr<EntityData> data) {
        m_Loading.push_back({groupName, assetName, typeid(Logic), &Add<Logic>, std::move(data)});
    }
    void HideEntity(int entityId);
    void HideAllEntities();                                // and those that are on their way
    void DestroyHiddenEntities(const QString& groupName);  // the next ones start from their templates

    Entity* GetEntity(int entityId) const;                             // none while it is hidden or loading
    std::vector<Entity*> GetEntities(const QString& groupName) const;  // those that show

    void Update();

private:
    struct Request {
        QString groupName;
        QString assetName;
        std::type_index logic;
        Entity& (*add)(Node&);
        std::unique_ptr<EntityData> data;
    };
    template <class Logic>
    static Entity& Add(Node& node) {
        return node.Add<Logic>();
    }
    void Show(Request request);
    Entity* Instance(const Request& request);
    void Hide(Entity& entity);

    SceneManager& m_Scene;
    EventPool& m_Events;
    std::list<Request> m_Loading;
    std::map<int, Ref<Entity>> m_Shown;  // some may be gone with the node that they hung on
    std::vector<Ref<Entity>> m_Hidden;
};
