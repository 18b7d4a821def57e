#include "programming/python/PythonMarkup.h"

#include <QRegularExpression>

namespace {

struct Rule {
    QRegularExpression pattern;
    QString color;
};

constexpr const char* Keywords = "#569CD6FF";
constexpr const char* Classes = "#FFB200FF";
constexpr const char* Quotations = "#FF7236FF";
constexpr const char* Points = "#E0E0E0FF";
constexpr const char* Numbers = "#6FE09AFF";

// Each colours what the ones before have left, and also what they have coloured. None matches beyond a line, nor inside
// of a tag.
const std::vector<Rule>& Rules() {
    const auto rule = [](const char* pattern, const char* color) {
        QRegularExpression expression(QString("(%1)").arg(pattern));
        expression.optimize();
        return Rule{expression, color};
    };
    static const std::vector rules{
        rule(R"(\b(from|import|def|return|if|else|for|while|in|True|False|None|except)\b)", Keywords),
        rule("# initialize variables", Keywords),
        rule("userapi", Classes),
        rule("tavi.eventmanager", Classes),
        rule("@event_manager", Classes),
        rule("event_manager", Classes),
        rule("@event", Keywords),
        rule("try:", Keywords),
        rule("'(.*?)'", Quotations),
        rule(R"(\.)", Points),
        rule(R"(\b\d+(\.\d+)?\b)", Numbers),
    };
    return rules;
}

}  // namespace

QString HighlightPythonCode(const QString& code) {
    constexpr QChar Invisible(0x200b);
    QString highlighted = code;
    highlighted.replace('<', QString('<') + Invisible);  // or the code could hold markup of its own
    for (const auto& [pattern, color] : Rules()) highlighted.replace(pattern, "<color=" + color + ">\\1</color>");
    return highlighted;
}

QString DisplayHighlightedPythonCode(const QString& pythonCode) { return HighlightPythonCode(pythonCode) + '\n'; }
