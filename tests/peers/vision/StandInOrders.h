#pragma once
#include <atomic>
#include <chrono>
#include <thread>

// How a test has a stand-in behave, and what it learns from it. Each library hands out its own by `…_orders`.
struct StandInOrders {
    std::atomic<bool> holds = false;       // whoever asks waits until this is false again
    std::atomic<int> countsFurther = 0;    // by so many than it has written
    std::atomic<int> insistsOn = -1;       // whatever the picture shows
    std::atomic<int> questions = 0;        // that have reached it
    std::atomic<int> questionsAtOnce = 0;  // more than one at a time: it was never meant for that
    std::atomic<bool> isSetUp = false;
};

class StandInQuestion {
public:
    explicit StandInQuestion(StandInOrders& orders) : m_Busy(s_Busy) {
        const int others = m_Busy++;
        if (others) ++orders.questionsAtOnce;
        ++orders.questions;
        while (orders.holds) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    ~StandInQuestion() { --m_Busy; }

private:
    static inline std::atomic<int> s_Busy = 0;
    std::atomic<int>& m_Busy;
};
