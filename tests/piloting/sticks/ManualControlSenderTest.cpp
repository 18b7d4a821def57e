#include "piloting/sticks/ManualControlSender.h"

#include <gtest/gtest.h>
#include <mutex>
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
    std::mutex mutex;
    std::vector<Record> records;
};

TEST(ManualControlSender, KeepsItsPaceWhileTheMainThreadIsBusy) {
    Listening drone;
    ManualControlSender sender(drone.Note());
    sender.Publish(mavlink_manual_control_t{.z = 700});
    for (const auto end = std::chrono::steady_clock::now() + 450ms; std::chrono::steady_clock::now() < end;) {
    }
    const auto records = drone.Records();
    ASSERT_GE(records.size(), 7u);
    std::vector<double> jitter;
    for (size_t i = 1; i < records.size(); ++i) {
        const std::chrono::duration<double, std::milli> interval = records[i].time - records[i - 1].time;
        jitter.push_back(std::abs(interval.count() - 50));
        EXPECT_EQ(records[i].height, 700);
    }
    std::ranges::sort(jitter);
    EXPECT_LT(jitter[jitter.size() / 2], 5);  // the median: other programs may hold up a single one
}

TEST(ManualControlSender, TellsTheDroneToStandStillWhenItsPilotIsLost) {
    Listening drone;
    ManualControlSender sender(drone.Note());
    sender.Publish(mavlink_manual_control_t{.z = 700});
    std::this_thread::sleep_for(800ms);
    EXPECT_EQ(drone.Records().front().height, 700);
    EXPECT_EQ(drone.Records().back().height, 0);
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
        sender.Publish(std::nullopt);
        const size_t before = drone.Records().size();  // on a busy machine it may have sent one already
        std::this_thread::sleep_for(120ms);
        EXPECT_EQ(drone.Records().size(), before);
    }
    EXPECT_EQ(drone.Records().back().height, 0);  // the farewell
}
