#pragma once

#include <string>

#include "engine/base/Classes.h"
#include "engine/base/Fields.h"
#include "engine/base/Tracked.h"

namespace Engine {

class Animator;
class Node;

// Authored on a state of an animator controller; every animator has its own. It may end or switch anything, its own
// animator included.
class StateBehaviour : public Tracked {
public:
    using ClassBase = StateBehaviour;

    virtual void OnEnter(Animator&) {}
    virtual void OnExit(Animator&) {}
    // Somebody waits for the end of its state: content in which the state does not end by itself is refused.
    virtual bool MustEnd() const { return false; }
    // What an animator on this node lacks for it; empty when all is there.
    virtual std::string ProblemOn(const Node&) const { return {}; }

    virtual void Fields(FieldVisitor&) {}
};

// The registration line:
//     static const StateBehaviourClass<HideState> state("HideState");
template <class T>
using StateBehaviourClass = ClassEntry<StateBehaviour, T>;

}  // namespace Engine
