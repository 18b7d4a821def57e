#include "programming/works/SkillFileName.h"

#include "engine/data/TextFormat.h"

#include <QFileInfo>
#include <QRegularExpression>

static const QString NameOfOtherFiles = "Manual addition";

static std::optional<QDateTime> ParseTime(const QString& text, const QString& format = "yyyyMMdd_HHmmsszzz") {
    const QDateTime time = QDateTime::fromString(text, format);
    return time.isValid() ? std::optional(time) : std::nullopt;
}

SkillFileName SkillFileName::Parse(const QString& fileName) {
    const QString base = QFileInfo(fileName).completeBaseName();
    if (base.size() == 15) return {NameOfOtherFiles, {}, ParseTime(base, "yyyyMMdd_HHmmss")};
    if (base.size() <= 18) return {NameOfOtherFiles, {}, ParseTime(base)};

    const QStringList parts = base.section('@', 0, 0).split('-');
    if (base.contains('@')) {
        const std::optional<QDateTime> time = ParseTime(base.section('@', 1, 1));
        if (parts.size() == 1) return {NameOfOtherFiles, {}, time};
        const uint mode = parts[1].toUInt();
        return {parts[0], ::LocationMode(mode <= UINT8_MAX ? mode : 0), time};
    }
    return parts.size() == 1 ? SkillFileName{NameOfOtherFiles} : SkillFileName{parts[0], {}, ParseTime(parts[1])};
}

static QString Join(const QString& programName, LocationMode locationMode, const QString& rest) {
    static const QRegularExpression forbidden(R"([-@/\\:*?"<>|\x00-\x1f]|^[. ])");
    constexpr int LongestName = 40;  // far below what any file system takes
    return Format("{0}-{1}@{2}", programName.left(LongestName).replace(forbidden, "_"), int(locationMode), rest);
}

QString SkillFileName::Create(const QString& programName, ::LocationMode locationMode, const QDateTime& time) {
    return Join(programName, locationMode, Format("{0:yyyyMMdd_HHmmssfff}.json", time));
}

QString SkillFileName::Renamed(const QString& fileName, const QString& programName, ::LocationMode locationMode) {
    const QString rest = fileName.contains('@')   ? fileName.section('@', 1)
                         : fileName.contains('-') ? fileName.section('-', 1)
                                                  : fileName;
    return Join(programName, locationMode, rest);
}
