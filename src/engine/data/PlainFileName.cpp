#include "engine/data/PlainFileName.h"

#include <algorithm>

static constexpr int LongestName = 200;

bool IsPlainFileName(const QString& name) {
    static const QString forbidden = R"(/\:*?"<>|)";
    const bool hasForbidden =
        std::ranges::any_of(name, [](QChar c) { return c < QChar(' ') || forbidden.contains(c); });
    return !name.isEmpty() && name.size() <= LongestName && !hasForbidden && !name.startsWith('.') &&
           !name.endsWith('.') && name.trimmed() == name;
}
