#include "engine/net/NetworkThread.h"

NetworkThread::NetworkThread() : m_Thread(QThread::create([loop = m_Loop] { loop->Run(); })) {
    m_Thread->setObjectName("Network");
    m_Thread->start();
}

NetworkThread::~NetworkThread() {
    m_Loop->Post([loop = m_Loop.get()] { loop->CloseAll(); });
    m_Thread->wait();
}
