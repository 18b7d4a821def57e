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
    void ShowEntity(const QString& assetName, std::unique_ptr<EntityData> data) {
        m_Loading.push_back({{assetName, typeid(Logic)}, &Add<Logic>, std::move(data)});
    }
    void HideEntity(int entityId);
    void HideAllEntities();  // and those that are on their way

    Entity* GetEntity(int entityId) const;  // none while it is hidden or loading

    void Update();

private:
    using Kind = std::pair<QString, std::type_index>;  // asset and class
    struct Request {
        Kind kind;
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
    std::map<int, Entity*> m_Shown;
    std::map<Kind, std::vector<Entity*>> m_Hidden;
};
