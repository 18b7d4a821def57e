#include "battle/room/PlayerName.h"

#include <QRegularExpression>

static constexpr QChar WordJoiner(0x2060);  // can't be seen, and breaks up a tag
// Among them those that turn the direction of all that follows.
static const QRegularExpression ControlCharacters("[\\p{Cc}\\x{202A}-\\x{202E}\\x{2066}-\\x{2069}]");

QString PlayerName(const QString& name, qsizetype longest) {
    QString shown = QString(name).replace(ControlCharacters, " ").simplified();
    if (shown.size() > longest) {
        const bool splitsPair = shown.at(longest - 2).isHighSurrogate();
        shown = shown.first(longest - (splitsPair ? 2 : 1)) + u'…';
    }
    return shown.replace('<', QString('<') + WordJoiner);
}
