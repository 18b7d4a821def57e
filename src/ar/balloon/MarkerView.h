#pragma once
#include "ar/video/ARModule.h"
#include "base/GameEntry.h"
#include "engine/scene/SceneManager.h"

// Whether the marker from which the balloons rise is in view.
class MarkerView {
public:
    bool IsInView() {
        if (!m_ARModule) m_ARModule = GameEntry::Scene().FindInScenes<ARModule>();
        return m_ARModule && m_ARModule->CodeHide();
    }

private:
    Ref<ARModule> m_ARModule;
};
