#pragma once
#include <mutex>

// A value that one thread replaces whole while others read it.
template <class T>
class Published {
public:
    Published(T value = {}) : m_Value(std::move(value)) {}
    operator T() const { return Get(); }
    T Get() const {
        const std::lock_guard lock(m_Mutex);
        return m_Value;
    }
    void Set(T value) {
        const std::lock_guard lock(m_Mutex);
        std::swap(m_Value, value);  // the old value ends without the lock
    }

private:
    mutable std::mutex m_Mutex;
    T m_Value;
};
