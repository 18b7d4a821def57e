#include "engine/scene/SceneManager.h"

#include "engine/data/TextFormat.h"

void SceneManager::LoadScene(const QString& assetName, std::function<void(const QString& error)> done) {
    m_Loading.push_back({assetName, std::move(done)});
}

void SceneManager::UnloadAllScenes() {
    m_Loading.clear();
    for (const auto& [assetName, scene] : std::exchange(m_Scenes, {})) scene->Destroy();
}

Node* SceneManager::GetScene(const QString& assetName) const {
    const auto scene = m_Scenes.find(assetName);
    return scene == m_Scenes.end() ? nullptr : scene->second;
}

void SceneManager::Update() {
    for (std::list<Request> loading = std::exchange(m_Loading, {}); !loading.empty(); loading.pop_front()) {
        const Request& request = loading.front();
        Node* scene = m_Templates.Instantiate(request.assetName, m_World.Root());
        if (scene) m_Scenes[request.assetName] = scene;
        request.done(scene ? QString() : Format("The scene '{0}' can't be loaded.", request.assetName));
    }
}
