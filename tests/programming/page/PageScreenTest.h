#pragma once
#include "base/ScreenTest.h"

// A screen with an editor page. A test finds the parts of the page by what they are: a block, for example, is of the
// class that has its name.
class PageScreenTest : public ScreenTest {
protected:
    QQuickItem* Page() const { return m_Screen->childItems().last(); }
    QRect Place() const { return Page()->mapRectToScene(Page()->boundingRect()).toRect(); }

    // How many of these are shown.
    int Count(const QString& parts) {
        return Ask("[...document.querySelectorAll('" + parts +
                   "')].filter((part) => part.getClientRects().length).length")
            .toInt();
    }
    // Where the first of these is in the window, as soon as it is shown.
    QRect PlaceOf(const QString& part) {
        EXPECT_TRUE(Until([&] { return Count(part) > 0; })) << part.toStdString();
        const QString sides = "(({x, y, width, height}) => [x, y, width, height])(document.querySelector('" + part +
                              "').getBoundingClientRect())";
        const QStringList numbers = Ask(sides).split(',');
        const auto side = [&](int i) { return numbers.value(i).toDouble(); };
        return Page()->mapRectToScene(QRectF(side(0), side(1), side(2), side(3))).toRect();
    }

    // Where a finger takes a block that is offered, and where it lets go of it, so that it hangs below the program.
    QPoint OnShelf(const QString& block) { return PlaceOf(".blocklyFlyout ." + block).topLeft() + Grip; }
    QPoint BelowProgram() { return PlaceOf(".blocklySvg .Start").bottomLeft() + Grip; }
    QPoint InProgram(const QString& block) { return PlaceOf(".blocklySvg ." + block).topLeft() + Grip; }

private:
    static constexpr QPoint Grip{12, 12};

    // What the page makes of an expression. It answers with its title.
    QString Ask(const QString& expression) {
        const QString question = QString::number(++m_Questions) + ':';
        QMetaObject::invokeMethod(Page(), "runJavaScript",
                                  Q_ARG(QString, "document.title = '" + question + "' + (" + expression + ")"));
        const auto title = [this] { return Page()->property("title").toString(); };
        EXPECT_TRUE(Until([&] { return title().startsWith(question); }));
        return title().mid(question.size());
    }

    int m_Questions = 0;
};
