#pragma once
#include <any>
#include <atomic>
#include <map>
#include <memory>
#include <QString>
#include <typeinfo>
#include <vector>

class StateMachine;

// One state of the application, a single object for the whole run.
class State {
public:
    virtual ~State() = default;
    virtual void OnInit(StateMachine&) {}
    virtual void OnEnter(StateMachine&) {}
    virtual void OnUpdate(StateMachine&, float elapseSeconds, float realElapseSeconds) {
        (void)elapseSeconds, (void)realElapseSeconds;
    }
    virtual void OnLeave(StateMachine&, bool isShutdown) { (void)isShutdown; }
    virtual void OnDestroy(StateMachine&) {}
};

// Runs one state at a time and keeps the data that states hand to each other under string keys.
class StateMachine {
public:
    ~StateMachine() { Shutdown(); }
    void Add(std::unique_ptr<State> state);
    template <class T>
    void Start() {
        Change(typeid(T));
    }
    template <class T>
    void ChangeState() {  // leaves the current state and enters the other one at once
        Change(typeid(T));
    }
    void ChangeState(State& next);
    void Update(float elapseSeconds, float realElapseSeconds);
    void Shutdown();  // leaves the current state for good; the objects go with the state machine

    State* CurrentState() const { return m_Current; }
    const std::vector<std::unique_ptr<State>>& States() const { return m_States; }
    template <class T>
    T* GetState() const {  // exactly of this class
        return static_cast<T*>(Find(typeid(T)));
    }
    template <class T>
    bool IsCurrent() const {  // or a class derived from T; from any thread
        return dynamic_cast<const T*>(m_Current.load()) != nullptr;
    }

    void SetData(const QString& key, std::any value) { m_Data[key] = std::move(value); }
    bool HasData(const QString& key) const { return m_Data.contains(key); }
    void RemoveData(const QString& key) { m_Data.erase(key); }
    template <class T>
    T GetData(const QString& key, T defaultValue = {}) const {  // also the default when the data is of another type
        const auto data = m_Data.find(key);
        const T* value = data == m_Data.end() ? nullptr : std::any_cast<T>(&data->second);
        return value ? *value : defaultValue;
    }

private:
    State* Find(const std::type_info& type) const;
    void Change(const std::type_info& next);

    std::vector<std::unique_ptr<State>> m_States;
    std::atomic<State*> m_Current = nullptr;
    std::map<QString, std::any> m_Data;
    bool m_IsShutDown = false;
};
