#pragma once
#include "engine/frame/EventArgs.h"

#include <memory>
#include <type_traits>

template <class Args, class Object>
using EventMethod = void (Object::*)(const EventSender&, const Args&);

// A method of an object that takes one kind of event. Two handlers are equal when both are.
class EventHandler {
public:
    template <class Args, class Object>
    EventHandler(std::type_identity_t<Object>* object, EventMethod<Args, Object> method)
        : m_Call(std::make_shared<MethodCall<Args, Object>>(object, method)) {}

    void operator()(const EventSender& sender, const GameEventArgs& args) const { m_Call->Run(sender, args); }
    bool operator==(const EventHandler& other) const { return m_Call->IsSame(*other.m_Call); }

private:
    struct Call {
        virtual ~Call() = default;
        virtual void Run(const EventSender& sender, const GameEventArgs& args) const = 0;
        virtual bool IsSame(const Call& other) const = 0;
    };

    template <class Args, class Object>
    struct MethodCall : Call {
        MethodCall(Object* object, EventMethod<Args, Object> method) : object(object), method(method) {}
        void Run(const EventSender& sender, const GameEventArgs& args) const override {
            (object->*method)(sender, static_cast<const Args&>(args));
        }
        bool IsSame(const Call& other) const override {
            const auto* call = dynamic_cast<const MethodCall*>(&other);
            return call && call->object == object && call->method == method;
        }
        Object* object;
        EventMethod<Args, Object> method;
    };

    std::shared_ptr<const Call> m_Call;
};
