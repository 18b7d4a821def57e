/*
 * One list of fields, DANCE_DB_FIELDS, is expanded three times: into accessors, into the members
 * of Fields and into the text of toString. A field added to the list therefore appears in all
 * three, and its position decides where it stands in a brace-initialised Fields. The flag isHead
 * is outside the list, so toString appends it by hand.
 */
#pragma once
#include "engine/data/TextFormat.h"

#include <QStringList>

namespace Communication {

// A stored show, as the catalogue of the older generator describes it.
class DanceDbEntity {
public:
    bool isHead = false;

// Type, name, and the name as its accessors spell it: in the order of the constructor and of the text.
#define DANCE_DB_FIELDS(FIELD)                 \
    FIELD(qint64, id, Id)                      \
    FIELD(QString, fileId, FileId)             \
    FIELD(QString, fileFullPath, FileFullPath) \
    FIELD(QString, fileUrl, FileUrl)           \
    FIELD(QString, musicNameEn, MusicNameEn)   \
    FIELD(QString, nameEn, NameEn)             \
    FIELD(QString, nameTw, NameTw)             \
    FIELD(QString, nameKr, NameKr)             \
    FIELD(int, dronenum, Dronenum)             \
    FIELD(int, duration, Duration)             \
    FIELD(int, danceId, DanceId)               \
    FIELD(QString, musicName, MusicName)       \
    FIELD(QString, versionCode, VersionCode)   \
    FIELD(QString, name, Name)                 \
    FIELD(double, max_height, Max_height)      \
    FIELD(int, bookType, BookType)             \
    FIELD(int, danceType, DanceType)

#define ACCESSORS(Type, name, Name)                         \
    const Type& get##Name() const { return m_Fields.name; } \
    void set##Name(const Type& value) { m_Fields.name = value; }
    DANCE_DB_FIELDS(ACCESSORS)
#undef ACCESSORS

#define MEMBER(Type, name, Name) Type name{};
    struct Fields {
        // The empty braces of MEMBER start numbers at 0 and strings empty, so a
        // default-constructed entity is fully initialised.
        DANCE_DB_FIELDS(MEMBER)
    };
#undef MEMBER

    DanceDbEntity() = default;
    explicit DanceDbEntity(Fields fields) : m_Fields(std::move(fields)) {}

    QString toString() const {
        QStringList values;
// The name becomes a literal joined with "=", so an id of 7 gives "id=7", while a QString picks
// the quoting overload of Text, as in name='a'.
#define APPEND(Type, name, Name) values += #name "=" + Text(m_Fields.name);
        DANCE_DB_FIELDS(APPEND)
#undef APPEND
        return "DanceDbEntity{" + values.join(", ") + ", isHead=" + Text(isHead) + "}";
    }

private:
    static QString Text(const QString& value) { return '\'' + value + '\''; }
    template <class Number>
    static QString Text(Number value) {
        return Format("{0}", value);
    }

    Fields m_Fields;
};
#undef DANCE_DB_FIELDS

}  // namespace Communication
