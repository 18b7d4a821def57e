#pragma once
#include <memory>

// Refers to a node or to a component of one, and knows when it is gone.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(T* target) : m_Target(target) {
        if (target) m_Life = target->Life();
    }
    Ref(T& target) : Ref(&target) {}

    T* Get() const { return m_Life.expired() ? nullptr : m_Target; }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    explicit operator bool() const { return Get() != nullptr; }

private:
    T* m_Target = nullptr;
    std::weak_ptr<const void> m_Life;
};
