#include "engine/frame/EventPool.h"

#include "engine/data/Log.h"
#include "engine/frame/EventSubscriptions.h"

#include <gtest/gtest.h>

#include <stdexcept>
#include <thread>

namespace {
struct Notice : EventArgs<Notice> {
    explicit Notice(int value = 0) : value(value) {}
    int value;
};
struct OtherNotice : EventArgs<OtherNotice> {};
struct WebAnswer : GameEventArgs {
    int Id() const override { return 10002; }
};

struct Listener {
    virtual ~Listener() = default;
    void OnNotice(const EventSender&, const Notice& notice) {
        values.push_back(notice.value);
        if (then) std::exchange(then, {})();
    }
    void OnNoticeToo(const EventSender&, const Notice& notice) { values.push_back(-notice.value); }
    void OnAnswer(const EventSender&, const GameEventArgs& args) { values.push_back(args.Id()); }
    std::vector<int> values;
    std::function<void()> then;
};
struct Screen : Listener {};
}  // namespace

class EventPoolTest : public testing::Test {
protected:
    void Fire(int value) { m_Pool.Fire(this, std::make_unique<Notice>(value)); }
    EventPool m_Pool;
    Screen m_First, m_Second;
};

TEST_F(EventPoolTest, DeliversInTheNextDispatchInOrder) {
    m_Pool.Subscribe(&m_First, &Listener::OnNotice);
    m_Pool.Subscribe(&m_First, &Listener::OnNoticeToo);
    m_Pool.Subscribe(&m_First, &Listener::OnNotice);  // known already
    m_First.then = [this] { Fire(3); };
    Fire(1);
    Fire(2);
    EXPECT_TRUE(m_First.values.empty());
    m_Pool.Update();
    EXPECT_EQ(m_First.values, (std::vector{1, -1, 2, -2}));
    m_Pool.Update();
    EXPECT_EQ(m_First.values, (std::vector{1, -1, 2, -2, 3, -3}));
    m_Pool.Unsubscribe(&m_First, &Listener::OnNotice);
    m_Pool.FireNow(this, Notice(4));
    EXPECT_EQ(m_First.values.back(), -4);
    EXPECT_EQ(m_First.values.size(), 7u);
}

TEST_F(EventPoolTest, HandlersMayComeAndGoDuringDelivery) {
    auto closing = std::make_unique<Screen>();
    m_Pool.Subscribe(&m_First, &Listener::OnNotice);
    m_Pool.Subscribe(closing.get(), &Listener::OnNotice);
    m_First.then = [&] {
        m_Pool.Unsubscribe(closing.get(), &Listener::OnNotice);
        closing.reset();
        m_Pool.Subscribe(&m_Second, &Listener::OnNotice);
    };
    Fire(1);
    Fire(2);
    m_Pool.Update();
    EXPECT_EQ(m_First.values, (std::vector{1, 2}));
    EXPECT_EQ(m_Second.values, std::vector{2});
}

TEST_F(EventPoolTest, SubscriptionsEndWithTheirOwner) {
    struct Form : Listener {
        explicit Form(EventPool& pool) : events(pool) { events.Subscribe(this, &Form::OnNotice); }
        EventSubscriptions events;
    };
    auto form = std::make_unique<Form>(m_Pool);
    Fire(1);
    m_Pool.Update();
    EXPECT_EQ(form->values, std::vector{1});
    form.reset();
    Fire(2);
    m_Pool.Update();
}

TEST_F(EventPoolTest, TellsEventsByNumber) {
    EXPECT_GT(Notice::EventId(), 100000);
    EXPECT_NE(Notice::EventId(), OtherNotice::EventId());
    m_Pool.Subscribe(10002, &m_First, &Listener::OnAnswer);
    m_Pool.Subscribe(Notice::EventId(), &m_First, &Listener::OnAnswer);
    Fire(1);
    m_Pool.Fire(this, std::make_unique<OtherNotice>());
    m_Pool.Fire(this, std::make_unique<WebAnswer>());
    m_Pool.Update();
    EXPECT_EQ(m_First.values, (std::vector{Notice::EventId(), 10002}));
    m_Pool.Unsubscribe(10002, &m_First, &Listener::OnAnswer);
    EXPECT_FALSE(m_Pool.IsSubscribed(10002, {&m_First, &Listener::OnAnswer}));
}

TEST_F(EventPoolTest, SenderIsStillKnownWhenItIsGone) {
    struct Sink {
        void OnNotice(const EventSender& sender, const Notice&) { last = sender; }
        EventSender last{this};
    } sink;
    m_Pool.Subscribe(&sink, &Sink::OnNotice);
    const std::unique_ptr<Listener> screen = std::make_unique<Screen>();
    m_Pool.Fire(screen.get(), std::make_unique<Notice>());
    const void* address = screen.get();
    const_cast<std::unique_ptr<Listener>&>(screen).reset();
    m_Pool.Update();
    EXPECT_TRUE(sink.last.Is<Screen>());
    EXPECT_FALSE(sink.last.Is<Listener>());
    EXPECT_EQ(sink.last.object, address);
}

TEST_F(EventPoolTest, TakesEventsFromSeveralThreads) {
    m_Pool.Subscribe(&m_First, &Listener::OnNotice);
    std::vector<std::thread> threads;
    for (int thread = 0; thread < 4; ++thread) {
        threads.emplace_back([this] {
            for (int i = 0; i < 250; ++i) Fire(i);
        });
    }
    while (m_First.values.size() < 500) m_Pool.Update();
    for (std::thread& thread : threads) thread.join();
    m_Pool.Update();
    EXPECT_EQ(m_First.values.size(), 1000u);
}

TEST_F(EventPoolTest, AFailingHandlerLeavesTheOthersTheirTurn) {
    const LogCapture log;
    m_Pool.Subscribe(&m_First, &Listener::OnNotice);
    m_Pool.Subscribe(&m_Second, &Listener::OnNotice);
    m_First.then = [] { throw std::runtime_error("no text"); };
    Fire(1);
    m_Pool.Update();
    EXPECT_EQ(m_Second.values, std::vector{1});
    EXPECT_TRUE(log.Contains(LogLevel::Error, "no text"));
}
