/*
 * Walks once through the XML and adds the strings of each dictionary in the current language.
 * Errors are kept in the reader: once one is raised, its loops end, and ParseData reports it at
 * the end. Strings added before an error or a repeated key stay in the Localization.
 */
#include "base/localization/XmlLocalizationHelper.h"

#include "engine/data/Localization.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <QXmlStreamReader>

static QString Attribute(QXmlStreamReader& xml, const QString& name) {
    if (!xml.attributes().hasAttribute(name)) {
        // The caller still gets an empty string and has to ask hasError before using it.
        xml.raiseError(Format("Line {0}: '{1}' has no '{2}'", xml.lineNumber(), xml.name().toString(), name));
    }
    return xml.attributes().value(name).toString();
}

static bool AddStrings(QXmlStreamReader& xml, Localization& localization) {
    while (xml.readNextStartElement()) {
        if (xml.name() == QLatin1String("String")) {
            const QString key = Attribute(xml, "Key");
            const QString value = Attribute(xml, "Value");
            if (xml.hasError()) break;
            if (!localization.AddRawString(key, value)) {
                Log::Warning(Format("Can not add raw string with key '{0}' which may be invalid or duplicate.", key));
                return false;
            }
        }
        // Leaves the present element, known or not, so that the loop goes on with its sibling.
        xml.skipCurrentElement();
    }
    // Also reached after an XML error, which ParseData then finds in the reader.
    return true;
}

bool XmlLocalizationHelper::ParseData(Localization& localization, const QByteArray& dictionary) {
    const QString language = LanguageName(localization.CurrentLanguage());
    QXmlStreamReader xml(dictionary);
    if (xml.readNextStartElement() && xml.name() != QLatin1String("Dictionaries")) {
        xml.raiseError("There is no root 'Dictionaries'");
    }
    while (xml.readNextStartElement()) {
        // Language is asked of Dictionary elements only; other elements may lack it and are
        // skipped.
        const bool isWanted = xml.name() == QLatin1String("Dictionary") && Attribute(xml, "Language") == language;
        if (!isWanted) {
            xml.skipCurrentElement();
        } else if (!AddStrings(xml, localization)) {
            return false;
        }
    }
    if (!xml.hasError()) return true;
    Log::Warning(Format("Can not parse dictionary data with exception '{0}'.", xml.errorString()));
    return false;
}
