#pragma once
#include <optional>
#include <QString>

// Turns <color=#ff0000>, <size=18>, <b> and <i> with their ends into rich text. Everything else, a tag without its
// partner too, shows as written: names come from the network. None when there is no markup.
std::optional<QString> RichTextFromMarkup(const QString& text);
