#pragma once
#include "base/vision/AINativeHelper.h"
#include "peers/vision/StandInOrders.h"

#include <future>
#include <QCoreApplication>
#include <QDir>
#include <QLibrary>

// The application has the stand-ins for the vision libraries for as long as this lives.
class TestVision {
public:
    TestVision() { AINativeHelper::SetFolder(Folder()); }
    ~TestVision() {
        // The holds have to go first, because the waits that follow have no time limit.
        for (StandInOrders* orders : {&objects, &poses, &target}) orders->holds = false;
        for (NativeLibrary* library :
             {&AINativeHelper::Detector(), &AINativeHelper::PoseEstimator(), &AINativeHelper::Tracker()})
            Finish(*library);
        AINativeHelper::SetFolder({});
    }
    static QString Folder() { return QDir::cleanPath(QCoreApplication::applicationDirPath() + "/../tests/vision"); }

    // Until it has done what it was given.
    static void Finish(NativeLibrary& library) {
        std::promise<void> done;
        // The marker is given after all earlier work, so its turn shows that this work is over.
        // Capturing the local promise by reference needs the wait below.
        library.Work([&] { done.set_value(); });
        done.get_future().wait();
    }

    StandInOrders& objects = Orders("libdetect", "detect_orders");
    StandInOrders& poses = Orders("libmovepose", "pose_orders");
    StandInOrders& target = Orders("libtrack", "track_orders");

private:
    static StandInOrders& Orders(const QString& library, const char* entry) {
        const auto find = reinterpret_cast<StandInOrders* (*)()>(QLibrary::resolve(Folder() + '/' + library, entry));
        if (!find) qFatal("There is no stand-in %s", qPrintable(library));
        StandInOrders& orders = *find();
        orders.countsFurther = orders.questions = orders.questionsAtOnce = 0;
        orders.insistsOn = -1;
        orders.isSetUp = false;
        return orders;
    }
};
