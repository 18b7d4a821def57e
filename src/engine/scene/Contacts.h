#pragma once
#include <vector>

class Behaviour;
class Collider;

// Notices when a trigger and another collider begin to touch, go on touching and part, and tells the behaviours of both
// nodes. What moves is followed along its way, so that nothing jumps through a thin trigger between two frames.
class Contacts {
public:
    void Update(const std::vector<Collider*>& colliders);
    void Forget(const Collider& collider);  // ends its contacts without a word

private:
    struct Contact {
        Collider* trigger;
        Collider* other;
        bool operator==(const Contact&) const = default;
        bool Has(const Collider& collider) const { return trigger == &collider || other == &collider; }
    };
    using Callback = void (Behaviour::*)(Collider& other);
    struct Notice {
        Contact contact;
        Callback callback;  // none when the contact was forgotten meanwhile
    };
    std::vector<Contact> FindTouching(const std::vector<Collider*>& colliders) const;
    static void Tell(Collider& collider, Callback callback, Collider& other);

    std::vector<Contact> m_Contacts;
    std::vector<Notice> m_Notices;  // of the update that is running
};
