#include "engine/physics/ContactPairs.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/physics/Simulation.h"

namespace Engine {

namespace {

// Ways shorter than this can't jump over anything that matters.
constexpr float shortestSweep = 0.5f;

bool TouchNow(const PhysicalShape& a, const PhysicalShape& b) {
    for (size_t i = 0; i < a.parts.size(); ++i) {
        const Bounds reach = a.partBounds[i].Grown(2 * Skin);
        for (size_t k = 0; k < b.parts.size(); ++k) {
            if (reach.Touches(b.partBounds[k]) && Touches(a.parts[i], a.pose, b.parts[k], b.pose, Skin)) return true;
        }
    }
    return false;
}

bool TouchOnTheWay(const PhysicalShape& a, const Motion& aWay, const PhysicalShape& b, const Motion& bWay) {
    const Vector2 way = (aWay.to.position - aWay.from.position) - (bWay.to.position - bWay.from.position);
    if (way.SquaredLength() < shortestSweep * shortestSweep) return false;
    for (const ConvexPart& aPart : a.parts) {
        Bounds reach = aPart.BoundsAt(aWay.from);
        reach.Include(aPart.BoundsAt(aWay.to));
        reach = reach.Grown(2 * Skin);
        for (const ConvexPart& bPart : b.parts) {
            Bounds other = bPart.BoundsAt(bWay.from);
            other.Include(bPart.BoundsAt(bWay.to));
            if (reach.Touches(other) && FirstTouch(aPart, aWay, bPart, bWay, Skin)) return true;
        }
    }
    return false;
}

bool TouchOnTheWay(const PhysicalShape& a, const PhysicalShape& b) {
    for (size_t i = 0; i < a.WayCount(); ++i) {
        for (size_t k = 0; k < b.WayCount(); ++k) {
            if (TouchOnTheWay(a, a.Way(i), b, b.Way(k))) return true;
        }
    }
    return false;
}

bool IsDoomed(const PhysicalShape& shape) { return shape.owner.IsDestroying() || shape.owner.Owner().IsDestroying(); }

}  // namespace

// Looks around one changed shape.
struct TriggerSearch {
    ContactPairs& pairs;
    const Simulation& simulation;
    PhysicalShape& shape;

    void operator()(PhysicalShape& other) const {
        if (&other == &shape) return;
        if (other.hasChanged && other.order < shape.order) return;  // found from the other side
        // Walls meet only when one of them is moved.
        if (shape.IsFixed() && other.IsFixed() && !shape.hasMoved && !other.hasMoved) return;
        if (!simulation.MayTouch(shape, other)) return;
        const bool isCrossing = !TouchNow(shape, other);
        if (isCrossing && !TouchOnTheWay(shape, other)) return;
        ContactPairs::Pair& pair = pairs.FindOrAdd(shape, other);
        pair.isTrigger = true;
        pair.isCrossing = isCrossing;
        pair.isTouching = true;
    }
};

ContactPairs::Key ContactPairs::KeyOf(const PhysicalShape& a, const PhysicalShape& b) {
    return {std::min(a.order, b.order), std::max(a.order, b.order)};
}

ContactPairs::Pair* ContactPairs::Find(const Key& key) {
    const auto place =
        std::lower_bound(pairs.begin(), pairs.end(), key, [](const Pair& p, const Key& k) { return p.key < k; });
    return place != pairs.end() && place->key == key ? &*place : nullptr;
}

ContactPairs::Pair& ContactPairs::FindOrAdd(PhysicalShape& a, PhysicalShape& b) {
    const Key key = KeyOf(a, b);
    const auto place =
        std::lower_bound(pairs.begin(), pairs.end(), key, [](const Pair& p, const Key& k) { return p.key < k; });
    if (place != pairs.end() && place->key == key) return *place;
    const bool isInOrder = a.order < b.order;
    Pair pair;
    pair.key = key;
    pair.a = isInOrder ? &a : &b;
    pair.b = isInOrder ? &b : &a;
    return *pairs.insert(place, pair);
}

void ContactPairs::Begin(PhysicalShape& a, PhysicalShape& b, std::span<const Vector2> points) {
    Pair& pair = FindOrAdd(a, b);
    ++pair.contacts;
    if (!pair.hasTouched) {
        pair.pointCount = std::min(points.size(), MostPoints);
        std::copy_n(points.begin(), pair.pointCount, pair.points.begin());
    }
    pair.hasTouched = true;
}

void ContactPairs::End(PhysicalShape& a, PhysicalShape& b) {
    if (Pair* pair = Find(KeyOf(a, b))) --pair->contacts;
}

void ContactPairs::FindTouchingTriggers(Simulation& simulation) {
    for (Pair& pair : pairs) {
        if (pair.isTrigger && (pair.a->hasChanged || pair.b->hasChanged)) pair.isTouching = false;
    }
    for (PhysicalShape* shape : simulation.shapes) {
        if (!shape->hasChanged || !shape->IsThere()) continue;
        const TriggerSearch search{*this, simulation, *shape};
        simulation.triggers.ForEach(shape->Reach(), search);
        if (shape->owner.IsTrigger()) simulation.solids.ForEach(shape->Reach(), search);
    }
    for (PhysicalShape* shape : simulation.shapes) {
        shape->hasChanged = false;
        shape->hasMoved = false;
        shape->before = shape->pose;
    }
    for (Pair& pair : pairs) {
        if (std::exchange(pair.isCrossing, false)) pair.a->hasChanged = true;  // it ends with the next step
    }
}

void ContactPairs::Update(Simulation& simulation) {
    FindTouchingTriggers(simulation);
    exits.clear();
    enters.clear();
    for (Pair& pair : pairs) {
        const bool hasTouched = std::exchange(pair.hasTouched, false);
        if (!pair.isTrigger) pair.isTouching = hasTouched || pair.contacts > 0;
        if (pair.isTouching != pair.isTold) (pair.isTouching ? enters : exits).push_back(pair.key);
    }
    std::erase_if(pairs, [](const Pair& pair) { return !pair.isTouching && !pair.isTold; });
}

void ContactPairs::Tell() {
    // Handlers may end any of these pairs, so each is looked up when its turn comes.
    for (size_t i = 0; i < exits.size(); ++i) TellExit(exits[i]);
    for (size_t i = 0; i < enters.size(); ++i) TellEnter(enters[i]);
    exits.clear();
    enters.clear();
}

ContactPairs::Report ContactPairs::ReportOf(const Pair& pair) {
    return {pair.key, &pair.a->owner, &pair.b->owner, pair.isTrigger, pair.points, pair.pointCount};
}

void ContactPairs::TellExit(const Key& key) {
    Pair* pair = Find(key);
    if (!pair || !pair->isTold) return;
    pair->isTold = false;
    Deliver(ReportOf(*pair), false);
}

void ContactPairs::TellEnter(const Key& key) {
    Pair* pair = Find(key);
    if (!pair || pair->isTold || IsDoomed(*pair->a) || IsDoomed(*pair->b)) return;
    pair->isTold = true;
    Report report = ReportOf(*pair);
    report.outer = std::exchange(told, &report);
    Deliver(report, true);
    told = report.outer;
    if (report.hasEnded) Deliver(report, false);
}

void ContactPairs::DropAbsent() {
    const auto isAbsent = [](const Pair& pair) { return !pair.a->IsThere() || !pair.b->IsThere(); };
    std::vector<Report> ended;
    for (const Pair& pair : pairs) {
        if (!pair.isTold || !isAbsent(pair)) continue;
        Report* running = told;
        while (running && running->key != pair.key) running = running->outer;
        if (running) {
            running->hasEnded = true;
        } else {
            ended.push_back(ReportOf(pair));
        }
    }
    std::erase_if(pairs, isAbsent);
    for (const Report& report : ended) Deliver(report, false);
}

void ContactPairs::CollectListeners(const Node& node, bool isOfFirst) {
    if (!node.IsActive()) return;
    for (const auto& component : node.Components()) {
        if (!component->IsRunning()) continue;
        if (auto* target = dynamic_cast<IContactListener*>(component.get())) {
            listeners.push_back({component.get(), target, isOfFirst});
        }
    }
}

void ContactPairs::CollectListeners(const Collider& collider, bool isOfFirst) {
    CollectListeners(collider.Owner(), isOfFirst);
    const Rigidbody* body = collider.Body();
    if (body && &body->Owner() != &collider.Owner()) CollectListeners(body->Owner(), isOfFirst);
}

void ContactPairs::Deliver(const Report& report, bool isEnter) {
    // All of them hear of this contact, even when an earlier one disables the others.
    const size_t first = listeners.size();
    CollectListeners(*report.a, true);
    CollectListeners(*report.b, false);
    const size_t end = listeners.size();
    for (size_t i = first; i < end; ++i) {
        const Listener listener = listeners[i];
        if (!listener.component) continue;
        Collider& own = listener.isOfFirst ? *report.a : *report.b;
        Collider& other = listener.isOfFirst ? *report.b : *report.a;
        const Collision collision{own, other, {report.points.data(), isEnter ? report.pointCount : 0}};
        IContactListener& target = *listener.target;
        if (report.isTrigger) {
            Guarded(isEnter ? "OnTriggerEnter" : "OnTriggerExit",
                    [&] { isEnter ? target.OnTriggerEnter(own, other) : target.OnTriggerExit(own, other); });
        } else {
            Guarded(isEnter ? "OnCollisionEnter" : "OnCollisionExit",
                    [&] { isEnter ? target.OnCollisionEnter(collision) : target.OnCollisionExit(collision); });
        }
    }
    listeners.erase(listeners.begin() + static_cast<std::ptrdiff_t>(first), listeners.end());
}

}  // namespace Engine
