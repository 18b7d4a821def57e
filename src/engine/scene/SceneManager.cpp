/*
 * Queues requests for scenes and turns them into nodes under the world's root at the next Update,
 * keeping a Ref to each so that all can be destroyed together.
 */
#include "engine/scene/SceneManager.h"

#include "engine/data/TextFormat.h"

#include <utility>

void SceneManager::LoadScene(const QString& assetName, std::function<void(const QString& error)> done) {
    m_Loading.push_back({assetName, std::move(done)});
}

Node& SceneManager::AddNode(const QString& name) {
    Node& node = m_World.Root().AddChild(name);
    m_Scenes.push_back(node);
    return node;
}

void SceneManager::UnloadAllScenes() {
    m_Loading.clear();
    for (const Ref<Node>& scene : std::exchange(m_Scenes, {})) {
        if (scene) scene->Destroy();
    }
}

void SceneManager::Update() {
    // The queue is emptied first: a `done` that calls LoadScene fills the new one instead of the
    // list being walked.
    for (const Request& request : std::exchange(m_Loading, {})) {
        Node* scene = m_Templates.Instantiate(request.assetName, m_World.Root());
        if (scene) m_Scenes.push_back(scene);
        request.done(scene ? QString() : Format("The scene '{0}' can't be loaded.", request.assetName));
    }
}
