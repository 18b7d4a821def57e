#pragma once
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"

#include <functional>
#include <list>
#include <map>
#include <memory>
#include <QString>

// The world of the whole run, and the scenes that are in it at the moment. A scene is a template; loading one adds it
// to those that are there.
class SceneManager {
public:
    World& GetWorld() { return m_World; }
    Templates& GetTemplates() { return m_Templates; }

    // Asynchronous: `done` is called in a later frame, with an empty text or with what went wrong.
    void LoadScene(const QString& assetName, std::function<void(const QString& error)> done);
    void UnloadAllScenes();
    bool IsLoading() const { return !m_Loading.empty(); }
    Node* GetScene(const QString& assetName) const;

    // The first component of this class in the scenes.
    template <class T>
    T* FindInScenes() const {
        for (const auto& [assetName, scene] : m_Scenes) {
            if (T* found = scene->template GetInChildren<T>()) return found;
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
    std::list<Request> m_Loading;
    std::map<QString, Node*> m_Scenes;
};
