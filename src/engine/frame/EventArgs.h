#pragma once
#include <typeindex>

// What an event carries. Each kind has its own number.
class GameEventArgs {
public:
    virtual ~GameEventArgs() = default;
    virtual int Id() const = 0;
};

int NextEventId();

// Gives an event class its id, above 100000: lower ones belong to the answers of web requests.
//
//     struct LanguageChangedEventArgs : EventArgs<LanguageChangedEventArgs> {};
template <class T>
class EventArgs : public GameEventArgs {
public:
    static int EventId() {
        static const int id = NextEventId();
        return id;
    }
    int Id() const override { return EventId(); }
};

// Who fired an event: still says what kind of object it was after that object is gone.
struct EventSender {
    template <class T>
    explicit EventSender(const T* sender) : object(sender), type(sender ? typeid(*sender) : typeid(T)) {}

    template <class T>
    bool Is() const {  // exactly this class
        return type == typeid(T);
    }

    const void* object;
    std::type_index type;
};
