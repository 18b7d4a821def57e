/*
 * Compares the contacts of this update with those of the last and turns the differences into
 * notices, which then go to the behaviours on both nodes. Parting is told before touching.
 * Callbacks may switch off, hide or destroy what is still to be told about, so Forget works on the
 * same two lists while Update is going through them.
 */
#include "engine/scene/Contacts.h"

#include "engine/frame/Guarded.h"
#include "engine/scene/Behaviour.h"
#include "engine/scene/Collider.h"
#include "engine/scene/Node.h"

#include <algorithm>

static bool Contains(const auto& list, const auto& value) { return std::ranges::find(list, value) != list.end(); }

void Contacts::Update(const std::vector<Collider*>& colliders) {
    const std::vector<Contact> touching = FindTouching(colliders);
    for (const Contact& contact : m_Contacts) {
        if (!Contains(touching, contact)) m_Notices.push_back({contact, &Behaviour::OnContactExit});
    }
    for (const Contact& contact : touching) {
        const bool stays = Contains(m_Contacts, contact);
        m_Notices.push_back({contact, stays ? &Behaviour::OnContactStay : &Behaviour::OnContactEnter});
    }
    // Stored before anyone is told, so that a Forget from within a callback removes the contact
    // from the new list.
    m_Contacts = touching;

    for (size_t i = 0; i < m_Notices.size(); ++i) {
        const auto [contact, callback] = m_Notices[i];
        if (!callback) continue;
        Tell(*contact.trigger, callback, *contact.other);
        Tell(*contact.other, callback, *contact.trigger);
    }
    m_Notices.clear();
}

std::vector<Contacts::Contact> Contacts::FindTouching(const std::vector<Collider*>& colliders) const {
    struct Body {
        Collider* collider;
        const Shape* shape;
        QVector3D way;
    };
    std::vector<Body> bodies;
    for (Collider* collider : colliders) {
        // Asked even of colliders without a shape. Otherwise one that had shrunk to nothing would,
        // once grown again, be swept along all it had moved meanwhile.
        const QVector3D way = collider->TakeWay();
        if (const Shape* shape = collider->WorldShape()) bodies.push_back({collider, shape, way});
    }

    std::vector<Contact> touching;
    for (size_t i = 0; i < bodies.size(); ++i) {
        const Body& trigger = bodies[i];
        if (!trigger.collider->Trigger()) continue;
        for (size_t j = 0; j < bodies.size(); ++j) {
            const Body& other = bodies[j];
            // With triggers at 0 and 2 and a solid at 1, the pairs are 0-1, 0-2 and 2-1.
            if (j <= i && other.collider->Trigger()) continue;  // itself, or a pair that was looked at
            // The way is relative, as if the other stood still: 3 and 1 in the same direction
            // leave 2.
            if (!Meets(*trigger.shape, trigger.way - other.way, *other.shape)) continue;
            if (&trigger.collider->GetNode() == &other.collider->GetNode()) continue;
            const Contact contact{trigger.collider, other.collider};
            // What touched before must still touch where it is now.
            if (Contains(m_Contacts, contact) && !Meets(*trigger.shape, {}, *other.shape)) continue;
            touching.push_back(contact);
        }
    }
    return touching;
}

void Contacts::Tell(Collider& collider, Callback callback, Collider& other) {
    for (Behaviour* behaviour : collider.GetNode().GetAll<Behaviour>()) {
        // Asked before each behaviour, since the one before may have hidden the node.
        if (!collider.GetNode().ActiveInHierarchy()) return;
        Guarded(typeid(*behaviour).name(), [&] {
            behaviour->EnsureStarted();
            (behaviour->*callback)(other);
        });
    }
}

void Contacts::Forget(const Collider& collider) {
    std::erase_if(m_Contacts, [&](const Contact& contact) { return contact.Has(collider); });
    for (Notice& notice : m_Notices) {
        // The entry is emptied and not erased, so that the index in Update's loop stays right.
        if (notice.contact.Has(collider)) notice.callback = nullptr;
    }
}
