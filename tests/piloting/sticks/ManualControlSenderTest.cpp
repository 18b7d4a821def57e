#include "piloting/sticks/ManualControlSender.h"

#include "WaitFor.h"

#include <gtest/gtest.h>
#include <algorithm>
#include <functional>
#include <mutex>
#include <numeric>
#include <thread>
#include <vector>

using namespace std::chrono_literals;

// Notes what the drone would hear, and when.
struct Listening {
    struct Record {
        int height;
        std::chrono::steady_clock::time_point time;
    };
    ManualControlSender::Send Note() {
        return [this](const mavlink_manual_control_t& record) {
            const std::lock_guard lock(mutex);
            records.push_back({record.z, std::chrono::steady_clock::now()});
        };
    }
    std::vector<Record> Records() {
        const std::lock_guard lock(mutex);
        return records;
    }
    // Waits without letting any event through.
    void AwaitBusily(const std::function<bool(const std::vector<Record>&)>& happened) {
        const auto end = std::chrono::steady_clock::now() + 60s;
        while (!happened(Records())) ASSERT_LT(std::chrono::steady_clock::now(), end);
    }
    std::mutex mutex;
    std::vector<Record> records;
};

TEST(ManualControlSender, KeepsItsPaceWhileTheMainThreadIsBusy) {
    Listening drone;
    ManualControlSender sender(drone.Note());
    drone.AwaitBusily([&](const auto& records) {
        sender.Publish(mavlink_manual_control_t{.z = 700});
        return records.size() == 10;
    });
    std::vector<double> intervals;
    const auto records = drone.Records();
    for (size_t i = 1; i < records.size(); ++i) {
        intervals.push_back(std::chrono::duration<double, std::milli>(records[i].time - records[i - 1].time).count());
    }
    // Other programs can hold up some of them, or all but a few, and then the next one comes early.
    EXPECT_TRUE(std::ranges::any_of(intervals, [](double interval) { return std::abs(interval - 50) < 5; }));
    EXPECT_GT(std::reduce(intervals.begin(), intervals.end()), 8.5 * 50);
}

TEST(ManualControlSender, TellsTheDroneToStandStillWhenItsPilotIsLost) {
    Listening drone;
    ManualControlSender sender(drone.Note());
    drone.AwaitBusily([&](const auto& records) {
        if (records.empty()) sender.Publish(mavlink_manual_control_t{.z = 700});
        return !records.empty();
    });
    EXPECT_EQ(drone.Records().front().height, 700);
    drone.AwaitBusily([](const auto& records) { return records.back().height == 0; });
    const auto records = drone.Records();
    EXPECT_LT(records.back().time - records.front().time, 5s);
}

TEST(ManualControlSender, EndsWithZeros) {
    Listening drone;
    for (int opening = 0; opening < 2; ++opening) {
        ManualControlSender sender(drone.Note());
        sender.Publish(mavlink_manual_control_t{.z = 700});
        std::this_thread::sleep_for(120ms);
    }
    EXPECT_EQ(drone.Records().back().height, 0);
    const size_t count = drone.Records().size();
    std::this_thread::sleep_for(120ms);
    EXPECT_EQ(drone.Records().size(), count);
}

TEST(ManualControlSender, KeepsSilentWhenToldNothing) {
    Listening drone;
    {
        ManualControlSender sender(drone.Note());
        const auto isSilent = [&] {
            sender.Publish(std::nullopt);
            const size_t before = drone.Records().size();
            std::this_thread::sleep_for(120ms);
            return drone.Records().size() == before;
        };
        EXPECT_TRUE(WaitFor(isSilent)) << "once at least: on a busy machine its pilot may seem lost";
    }
    EXPECT_EQ(drone.Records().back().height, 0);  // the farewell
}
