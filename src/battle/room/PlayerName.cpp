#include "battle/room/PlayerName.h"

static constexpr QChar WordJoiner(0x2060);  // can't be seen, and breaks up a tag

QString PlayerName(const QString& name, qsizetype longest) {
    QString shown = name;
    shown = shown.remove(QChar::Null).simplified();
    if (shown.size() > longest) {
        const bool splitsPair = shown.at(longest - 2).isHighSurrogate();
        shown = shown.first(longest - (splitsPair ? 2 : 1)) + u'…';
    }
    return shown.replace('<', QString('<') + WordJoiner);
}
