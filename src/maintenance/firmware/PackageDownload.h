#pragma once
#include "engine/frame/Routine.h"
#include "engine/net/Lifeline.h"

#include <QUrl>

// A package on its way to this device. It comes beside the file that it is to replace, which stays until all of the new
// one is here and right. It goes on when the screen that began it closes.
class PackageDownload : RoutineOwner {
public:
    struct Order {
        QUrl url;
        QString newFile;  // where it comes; whatever is left of another download there goes
        qint64 fullSize = 0;
        QString md5;                       // hexadecimal
        std::function<bool()> putInPlace;  // moves the new file to where it belongs, once it is right
        bool operator==(const Order& other) const {
            return url == other.url && newFile == other.newFile && fullSize == other.fullSize && md5 == other.md5;
        }
    };
    void Begin(const Order& order);  // or goes on with the same one

    enum class State { Nothing, UnderWay, Ready, Failed };  // a tip has told why
    State CurrentState() const { return m_State; }
    float Progress() const;  // 0 to 1

private:
    Routine Check();
    void Fail(const QString& tip);

    Order m_Order;
    State m_State = State::Nothing;
    Lifeline m_Lifeline;
};
