#pragma once
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"

#include <functional>
#include <QString>
#include <vector>

// The world of the whole run, and the scenes that are in it at the moment. A scene is a template; loading one adds it
// to those that are there.
class SceneManager {
public:
    World& GetWorld() { return m_World; }
    Templates& GetTemplates() { return m_Templates; }

    // Asynchronous: `done` is called in a later frame, with an empty text or with what went wrong.
    void LoadScene(const QString& assetName, std::function<void(const QString& error)> done);
    Node& AddNode(const QString& name);  // one that isn't from a template, but goes with the scenes, too
    void UnloadAllScenes();              // and forgets those that are on their way

    // The first component of this class in the scenes.
    template <class T>
    T* FindInScenes() const {
        for (const Ref<Node>& scene : m_Scenes) {
            if (T* found = scene ? scene->GetInChildren<T>() : nullptr) return found;
        }
        return nullptr;
    }

    void Update();

private:
    struct Request {
        QString assetName;
        std::function<void(const QString& error)> done;
    };
    World m_World;
    Templates m_Templates;
    std::vector<Request> m_Loading;
    std::vector<Ref<Node>> m_Scenes;  // some may be gone
};
