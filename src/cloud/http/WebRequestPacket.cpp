#include "cloud/http/WebRequestPacket.h"

#include <QUrl>

QByteArray FormText(const FormFields& fields) {
    QByteArray text;
    for (const auto& [name, value] : fields) {
        if (!text.isEmpty()) text += '&';
        text += QUrl::toPercentEncoding(name) + '=' + QUrl::toPercentEncoding(value);
    }
    return text;
}
