#include "piloting/sticks/ManualControlSender.h"

#include "base/GameEntry.h"
#include "link/DroneManager.h"

ManualControlSender::ManualControlSender(Send send) : m_Send(std::move(send)) {
    m_Timer.setTimerType(Qt::PreciseTimer);
    m_Timer.setInterval(Interval);
    m_Timer.moveToThread(&m_Thread);
    QObject::connect(&m_Timer, &QTimer::timeout, &m_Timer, [this] { SendLatest(); });
    QObject::connect(&m_Thread, &QThread::started, &m_Timer, qOverload<>(&QTimer::start));
    QObject::connect(&m_Thread, &QThread::finished, &m_Timer, [this] {
        m_Timer.stop();
        m_Send({});
    });
    m_Thread.setObjectName("ManualControl");
    m_Thread.start(QThread::TimeCriticalPriority);
}

ManualControlSender::ManualControlSender()
    : ManualControlSender([](const mavlink_manual_control_t& record) {
          const auto plane = GameEntry::DroneMgr().LinkedPlane();
          if (plane) plane->UDP_SendML(record, LocalNetwork::PORT_SEND, false);
      }) {}

ManualControlSender::~ManualControlSender() {
    m_Thread.quit();
    m_Thread.wait();
}

void ManualControlSender::Publish(const std::optional<mavlink_manual_control_t>& record) { m_Latest.Set({record}); }

void ManualControlSender::SendLatest() const {
    const Publication latest = m_Latest;
    if (SteadyClock::now() - latest.time > Patience) return m_Send({});
    if (latest.record) m_Send(*latest.record);
}
