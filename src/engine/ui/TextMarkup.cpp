#include "engine/ui/TextMarkup.h"

#include <QColor>
#include <QRegularExpression>
#include <vector>

namespace {
struct Tag {
    qsizetype start;
    qsizetype length;
    QString name;  // of the end, too
    QString html;
    bool isEnd;
    bool hasPartner = false;
};
}  // namespace

// Colours have their opacity last, unlike Qt's.
static QString ColorStyle(QString value) {
    const bool hasOpacity = value.size() == 9 && value.startsWith('#');
    if (hasOpacity) value = '#' + value.last(2) + value.mid(1, 6);
    const QColor color(value);
    if (!color.isValid()) return {};
    return QString("color:rgba(%1,%2,%3,%4)").arg(color.red()).arg(color.green()).arg(color.blue()).arg(color.alphaF());
}

static QString OpeningHtml(const QString& name, const QString& value) {
    if (value.isEmpty()) return name == "b" || name == "i" ? '<' + name + '>' : QString();
    if (name == "size") {
        const int size = value.toInt();
        return size >= 1 && size <= 200 ? QString("<span style=\"font-size:%1px\">").arg(size) : QString();
    }
    const QString style = name == "color" ? ColorStyle(value) : QString();
    return style.isEmpty() ? QString() : "<span style=\"" + style + "\">";
}

static std::vector<Tag> FindTags(const QString& text) {
    static const QRegularExpression pattern("<(/?)(b|i|size|color)(?:=\"?([#\\w]+)\"?)?>");
    std::vector<Tag> tags;
    std::vector<size_t> open;
    for (auto matches = pattern.globalMatch(text); matches.hasNext();) {
        const auto match = matches.next();
        const QString name = match.captured(2);
        const bool isEnd = !match.captured(1).isEmpty();
        const QString html =
            !isEnd ? OpeningHtml(name, match.captured(3)) : (name.size() == 1 ? "</" + name + '>' : "</span>");
        if (html.isEmpty()) continue;
        tags.push_back({match.capturedStart(), match.capturedLength(), name, html, isEnd});
        if (!isEnd) {
            open.push_back(tags.size() - 1);
        } else if (!open.empty() && tags[open.back()].name == name) {
            tags.back().hasPartner = tags[open.back()].hasPartner = true;
            open.pop_back();
        }
    }
    std::erase_if(tags, [](const Tag& tag) { return !tag.hasPartner; });
    return tags;
}

std::optional<QString> RichTextFromMarkup(const QString& text) {
    if (!text.contains('<')) return {};
    const std::vector<Tag> tags = FindTags(text);
    if (tags.empty()) return {};
    QString html = "<span style=\"white-space:pre-wrap\">";
    qsizetype done = 0;
    for (const Tag& tag : tags) {
        html += text.mid(done, tag.start - done).toHtmlEscaped() + tag.html;
        done = tag.start + tag.length;
    }
    html += text.mid(done).toHtmlEscaped() + "</span>";
    return html.replace('\n', "<br>");
}
