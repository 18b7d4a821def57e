#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/Widget.h"

#include <memory>

// A screen of the time before the form table is loaded: its texts come from the built-in dictionary.
class StartupScreen {
public:
    explicit StartupScreen(const QString& templateName);

protected:
    template <class T>
    T* Find(const QString& name) const {
        return m_Root->Find<T>(name);
    }

private:
    std::unique_ptr<Canvas> m_Canvas;
    Widget* m_Root;
};
