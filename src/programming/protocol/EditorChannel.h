#pragma once
#include <functional>
#include <QString>

// How an adapter reaches its editor page. The page's messages come on any thread, and may come still when the adapter
// is gone: what it passes to `setMessageCallback` holds its own data.
struct EditorChannel {
    using MessageCallback = std::function<void(const QString& message)>;
    std::function<void(MessageCallback callback)> setMessageCallback;
    std::function<void(const QString& json)> webViewPostMessage;
};
