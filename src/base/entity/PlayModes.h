#pragma once
#include "base/entity/GameBase.h"

#include <functional>
#include <map>
#include <memory>

// The play modes that exist. Each lives in the folder of its subsystem, which registers it at start.
class PlayModes {
public:
    template <class Game>
    void Register(GameMode mode) {
        m_Factories[mode] = [] { return std::make_unique<Game>(); };
    }
    bool Has(GameMode mode) const { return m_Factories.contains(mode); }
    std::unique_ptr<GameBase> Create(GameMode mode) const { return m_Factories.at(mode)(); }

private:
    std::map<GameMode, std::function<std::unique_ptr<GameBase>()>> m_Factories;
};
