#include "base/TestApplication.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/WidgetTemplate.h"

#include <QDir>
#include <QDirIterator>

// Opens the template of every screen in each shape of display, and looks at its texts in every language. The pictures,
// in the language with the widest words, lie in the folder `gallery` beside the tests.

static std::vector<QString> Templates() {
    std::vector<QString> files;
    for (QDirIterator entries(":/Forms", {"*.qml"}); entries.hasNext();) files.push_back(entries.next());
    std::erase(files, ":/Forms/PageView.qml");  // starts a browser
    return files;
}

static QString Path(const QQuickItem* item) {
    QString path = item->objectName();
    for (const QQuickItem* parent = item->parentItem(); parent; parent = parent->parentItem()) {
        if (!parent->objectName().isEmpty()) path = parent->objectName() + '/' + path;
    }
    return path;
}

static bool IsScrolled(const QQuickItem* item) {
    return item && (qobject_cast<const ScrollView*>(item) || IsScrolled(item->parentItem()));
}

// What is cut off: a text that is larger than its place, or that reaches beyond the screen and can't be scrolled there.
static QStringList CutOffTexts(const Widget& root) {
    QStringList cutOff;
    for (const Label* label : root.Descendants<Label>()) {
        if (!label->isVisible() || label->Text().isEmpty()) continue;
        const QQuickItem* text = label->childItems().value(0);
        const QRectF content(0, 0, text->property("contentWidth").toReal(), text->property("contentHeight").toReal());
        constexpr qreal Tolerance = 1.5;  // widths are rounded
        const bool isTooLarge = content.width() > label->width() + Tolerance ||
                                content.height() > label->height() + Tolerance || text->property("truncated").toBool();
        const QRectF place = label->mapRectToItem(&root, label->boundingRect());
        const bool isOutside = !IsScrolled(label) && !root.boundingRect().adjusted(-1, -1, 1, 1).contains(place);
        if (isTooLarge || isOutside) cutOff += Path(label) + ": " + label->Text();
    }
    return cutOff;
}

class FormsGallery : public testing::TestWithParam<QSize> {};

TEST_P(FormsGallery, ShowsEveryScreenWhole) {
    QDir().mkpath("gallery");
    TestApplication application(Language::Russian, GetParam());
    for (const QString& file : Templates()) {
        QQmlComponent component(&GameEntry::Qml(), QUrl("qrc" + file));
        const std::unique_ptr<QObject> object(component.create());
        auto* root = qobject_cast<Widget*>(object.get());
        if (!root) {
            EXPECT_TRUE(object) << component.errorString().toStdString();
            continue;  // a look of a 3D world
        }
        const QString name = QFileInfo(file).baseName();
        Canvas canvas(application.window.contentItem());
        root->setParentItem(&canvas);
        root->Stretch();
        for (const Language language : {Language::ChineseSimplified, Language::ChineseTraditional, Language::English,
                                        Language::Japanese, Language::Korean, Language::Russian}) {
            Dictionary::SwitchTo(language);
            application.Frame();
            application.window.grabWindow();  // lays out rows and columns
            const QStringList cutOff = CutOffTexts(*root);
            EXPECT_TRUE(cutOff.isEmpty()) << name.toStdString() << " in " << LanguageName(language).toStdString()
                                          << " cuts off " << cutOff.join(", ").toStdString();
        }
        application.SavePicture(QString("gallery/%1-%2x%3").arg(name).arg(GetParam().width()).arg(GetParam().height()));
        root->setParentItem(nullptr);
    }
}

INSTANTIATE_TEST_SUITE_P(Displays, FormsGallery, testing::Values(QSize(1920, 1080), QSize(2400, 1080)),
                         [](const auto& info) { return "At" + std::to_string(info.param.width()); });
