#include "engine/frame/StateMachine.h"

#include <algorithm>
#include <stdexcept>

void StateMachine::Add(std::unique_ptr<State> state) {
    m_States.push_back(std::move(state));
    m_States.back()->OnInit(*this);
}

void StateMachine::Update(float elapseSeconds, float realElapseSeconds) {
    if (State* current = m_Current) current->OnUpdate(*this, elapseSeconds, realElapseSeconds);
}

void StateMachine::Shutdown() {
    if (std::exchange(m_IsShutDown, true)) return;
    if (State* current = m_Current) current->OnLeave(*this, true);
    m_Current = nullptr;
    for (const auto& state : m_States) state->OnDestroy(*this);
}

State* StateMachine::Find(const std::type_info& type) const {
    const auto state = std::ranges::find_if(m_States, [&](const auto& state) { return typeid(*state) == type; });
    return state == m_States.end() ? nullptr : state->get();
}

void StateMachine::Change(const std::type_info& next) {
    State* const state = Find(next);
    if (!state) throw std::logic_error(std::string("There is no application state ") + next.name());
    ChangeState(*state);
}

void StateMachine::ChangeState(State& next) {
    if (State* current = m_Current) current->OnLeave(*this, false);
    m_Current = &next;
    next.OnEnter(*this);
}
