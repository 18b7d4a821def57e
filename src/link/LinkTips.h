/*
 * Looks up a text by its key and hands it to the environment's showTip, together with a condition
 * that tells when the notice is over.
 */
#pragma once
#include "engine/data/Localization.h"
#include "engine/frame/Clock.h"
#include "link/LinkEnvironment.h"

// Short notices about drones in the user's language, from any thread.
class LinkTips {
public:
    explicit LinkTips(const LinkEnvironment& environment) : m_Environment(environment) {}

    void Show(const QString& key, TipsLevel level, std::function<bool()> isOver) const {
        m_Environment.showTip(m_Environment.localization.GetString(key), std::move(isOver), level);
    }

    template <class... Arguments>
    void ShowFor(double seconds, const QString& key, TipsLevel level, const Arguments&... arguments) const {
        // The condition may run after this call, so the clock must live as long as the notice.
        // Shown at 12 for 3 seconds, it is over from 15 on.
        const Clock& clock = m_Environment.clock;
        const double end = clock.Seconds() + seconds;
        m_Environment.showTip(
            m_Environment.localization.GetString(key, arguments...), [&clock, end] { return clock.Seconds() >= end; },
            level);
    }

private:
    const LinkEnvironment& m_Environment;
};
