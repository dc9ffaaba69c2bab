#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/physics/Contact.h"

namespace Engine {

struct PhysicalShape;
class Simulation;

// Which colliders touch, and who has been told of it. For the files of this folder only.
class ContactPairs {
public:
    // From the solver, while it steps or while shapes are taken out of it. Two shapes may share many contacts.
    void Begin(PhysicalShape& a, PhysicalShape& b, std::span<const Vector2> points);
    void End(PhysicalShape& a, PhysicalShape& b);

    // After a step: finds what touches triggers, and notes which pairs have changed.
    void Update(Simulation& simulation);
    // Tells the noted changes: exits first, then enters, each in order of the colliders' creation.
    void Tell();
    // Ends all pairs of shapes that have left, and tells their exits at once.
    void DropAbsent();
    void ForgetSolver() {
        for (Pair& pair : pairs) pair.contacts = 0;
    }

private:
    static constexpr size_t MostPoints = 2;
    struct Key {
        uint64_t first, second;
        auto operator<=>(const Key&) const = default;
    };
    struct Pair {
        Key key;
        PhysicalShape* a;  // the one created first
        PhysicalShape* b;
        bool isTrigger = false;
        int contacts = 0;         // of the solver
        bool hasTouched = false;  // if only for a part of the step
        bool isTouching = false;
        bool isCrossing = false;  // touched on the way, but not at the end of the step
        bool isTold = false;
        size_t pointCount = 0;
        std::array<Vector2, MostPoints> points;
    };
    // An enter or exit that is being told. What ends while its enter is told, exits only after that.
    struct Report {
        Key key;
        Collider* a;  // whole until the end of the frame, even when they are destroyed meanwhile
        Collider* b;
        bool isTrigger;
        std::array<Vector2, MostPoints> points;
        size_t pointCount;
        bool hasEnded = false;
        Report* outer = nullptr;
    };
    struct Listener {
        Ref<Component> component;
        IContactListener* target;
        bool isOfFirst;
    };
    friend struct TriggerSearch;

    static Key KeyOf(const PhysicalShape& a, const PhysicalShape& b);
    static Report ReportOf(const Pair& pair);
    Pair* Find(const Key& key);
    Pair& FindOrAdd(PhysicalShape& a, PhysicalShape& b);
    void FindTouchingTriggers(Simulation& simulation);
    void TellEnter(const Key& key);
    void TellExit(const Key& key);
    void Deliver(const Report& report, bool isEnter);
    void CollectListeners(const Node& node, bool isOfFirst);
    void CollectListeners(const Collider& collider, bool isOfFirst);

    std::vector<Pair> pairs;  // in order of their keys
    std::vector<Key> exits;
    std::vector<Key> enters;
    std::vector<Listener> listeners;  // a stack, since handlers cause further reports
    Report* told = nullptr;
};

}  // namespace Engine
