#pragma once
#include <functional>
#include <QString>

struct DialogParams;

// Asks the user a question with two answers. Title and message are keys, or texts as they stand.
void Ask(const QString& title, const QString& message, std::function<void()> onConfirm,
         std::function<void()> onCancel = {});

// Tells the user something that has to be confirmed.
void Tell(const QString& title, const QString& message, std::function<void()> onConfirm = {});

// What the user is told who wants to leave a drone in the air.
DialogParams LandFirst();

// What the user is asked who wants to quit at a bad moment. The message is a key.
DialogParams QuitAnyway(const QString& message, std::function<void()> quit);
