#include "engine/data/JsonRecord.h"

#include "engine/data/TextFormat.h"

// Copying and writing go as deep as the text does: endless brackets from a peer would end the application.
static bool IsNestedTooDeeply(const QByteArray& text) {
    int depth = 0;
    bool isInText = false;
    for (qsizetype i = 0; i < text.size(); ++i) {
        const char c = text[i];
        if (c == '"') {
            isInText = !isInText;
        } else if (isInText) {
            if (c == '\\') ++i;
        } else if (c == '[' || c == '{') {
            if (++depth > 512) return true;
        } else if (c == ']' || c == '}') {
            --depth;
        }
    }
    return false;
}

std::optional<OrderedJson> ParseJson(const QByteArray& text, QString* error) {
    QString fault = "nested too deeply";
    if (!IsNestedTooDeeply(text)) {
        try {
            return OrderedJson::parse(text.begin(), text.end());
        } catch (const OrderedJson::parse_error& parseError) {
            // Its own message repeats a piece of the text, which may hold a session or a password.
            fault = Format("no JSON at byte {0}", parseError.byte);
        } catch (const OrderedJson::out_of_range&) {
            fault = "a number is out of range";
        }
    }
    if (error) *error = fault;
    return {};
}
