#include "uikit/flow/FlowSequencer.h"

#include <algorithm>

#include "core/ioc/FluentDescriptor.h"
#include "engine/base/Log.h"

namespace Modules::UiKit::FlowKit {

FlowSequencer& FlowSequencer::Instance() {
    static FlowSequencer* const instance = new FlowSequencer;  // for the rest of the process
    return *instance;
}

void FlowSequencer::Register(Foundation::Ioc::IServiceContainer& container, const Engine::Action<>& onComplete,
                             const Engine::Action<General::IRegisterable&, General::InitializationStatus>&) {
    Foundation::Ioc::CreateService<FlowSequencer>(container, Foundation::Ioc::ServiceRef(this))
        .BindTo<ISequencer>()
        .AsSingleton();
    onComplete();
}

// States and the ways between them

void FlowSequencer::AddState(std::shared_ptr<ISequencerState> state) {
    const auto isSame = [&](const ISequencerState* known) { return known->StateId() == state->StateId(); };
    if (std::ranges::any_of(states, isSame)) return;
    states.push_back(state.get());
    owned.push_back(std::move(state));
}

void FlowSequencer::AddStates(const std::vector<std::shared_ptr<ISequencerState>>& added) {
    for (const auto& state : added) AddState(state);
}

ISequencerState* FlowSequencer::GetState(const std::string& stateAlias) const {
    if (stateAlias.empty()) return nullptr;
    const auto found = std::ranges::find(states, stateAlias, &ISequencerState::StateAlias);
    return found == states.end() ? nullptr : *found;
}

void FlowSequencer::RemoveState(ISequencerState& state) { std::erase(states, &state); }

void FlowSequencer::ReplaceState(ISequencerState& oldState, std::shared_ptr<ISequencerState> newState) {
    TransitionList leading;
    for (const ISequencerState* state : states) {
        for (const auto& transition : *state->Transitions()) {
            if (transition->To() == &oldState) leading.push_back(transition.get());
        }
    }
    RemoveState(oldState);
    newState->Copy(oldState);
    states.push_back(newState.get());
    for (ISequencerTransition* transition : leading) transition->SetTargetState(newState.get());
    owned.push_back(std::move(newState));
}

void FlowSequencer::MakeAnyStateTransition(ISequencerState& state, std::string transitionAlias, StateExitType exitType,
                                           std::vector<Predicate> predicates) {
    anyStateTransitions.push_back(std::make_shared<SequencerTransition>());
    anyStateTransitions.back()
        ->SetTargetState(&state)
        .SetAlias(std::move(transitionAlias))
        .SetExitType(exitType)
        .SetPredicates(std::move(predicates));
}

template <class Condition>
ISequencer::TransitionList FlowSequencer::FindTransitions(Condition isWanted) const {
    TransitionList found;
    const auto search = [&](const Transitions& transitions) {
        for (const auto& transition : transitions) {
            if (isWanted(*transition)) found.push_back(transition.get());
        }
    };
    for (const ISequencerState* state : states) search(*state->Transitions());
    search(anyStateTransitions);
    return found;
}

ISequencer::TransitionList FlowSequencer::GetTransitionsToState(const ISequencerState& state) const {
    return FindTransitions([&](const ISequencerTransition& transition) { return transition.To() == &state; });
}

ISequencer::TransitionList FlowSequencer::GetTransitionsWithAlias(const std::string& transitionAlias) const {
    return FindTransitions(
        [&](const ISequencerTransition& transition) { return transition.Alias() == transitionAlias; });
}

// From one state to the next

// A screen hides the one that is to wait below it, and the hidden one ends its state. Only popups leave it where it is.
static void WarnOfScreen(const ISequencerState& above, const ISequencerState& waiting) {
    const auto* state = dynamic_cast<const SequencerState*>(&above);
    if (!state || !state->IsExclusiveUI || state->BlueprintAlias.empty()) return;
    Engine::Log::Warning(Engine::Format("'{0}' cannot wait below the screen of '{1}': that one's IsExclusiveUI must be "
                                        "false, or the way to it must not suspend",
                                        waiting.StateAlias, above.StateAlias));
}

void FlowSequencer::SetState(const std::string& stateAlias, bool suspendCurrent, StateExitType exitType) {
    const auto found = std::ranges::find(states, stateAlias, &ISequencerState::StateAlias);
    if (found == states.end()) throw std::invalid_argument("No state for alias " + stateAlias + " found");
    SetState(*found, suspendCurrent, exitType);
}

void FlowSequencer::SetState(ISequencerState* state, bool suspendCurrent, StateExitType exitType) {
    if (!state) return;
    stateStack.Push(state);
    InternalSetState(*state, suspendCurrent, exitType);
}

void FlowSequencer::InternalSetState(ISequencerState& newState, bool suspendCurrent, StateExitType exitType) {
    if (&newState == currentState) return;
    ISequencerState* const previous = currentState;
    if (previous && previous->StateSkip == StateSkipType::None) {
        if (suspendCurrent) {
            previous->OnSuspend();
            WarnOfScreen(newState, *previous);
        } else {
            OnExitState.Raise(*previous);
            previous->OnExit();
        }
    }
    Engine::Log::Info(Engine::Format("State: set from {0} ({1}) to {2} ('{3}')",
                                     previous ? std::to_string(previous->StateId()) : "",
                                     previous ? previous->StateAlias : "", newState.StateId(), newState.StateAlias));
    currentState = &newState;
    newState.CurrentExitType = exitType;
    switch (newState.StateSkip) {
        case StateSkipType::None:
            if (newState.IsSuspended) return newState.OnUnsuspend();
            OnEnterState.Raise(newState);
            return newState.OnEnter();
        case StateSkipType::Exit:
            return ExitState();
        case StateSkipType::Rollback:
            return RollbackState();
    }
}

void FlowSequencer::Follow(const ISequencerTransition& transition) {
    SetState(transition.To(), transition.ShouldSuspendState(), transition.ExitType());
}

void FlowSequencer::ExitState() {
    if (currentState) ExitState(*currentState);
}

static Transitions ByPriority(Transitions ways) {
    std::ranges::stable_sort(ways, {}, &ISequencerTransition::Priority);
    return ways;
}

// Where only screens follow whose video is not offered, the flow goes on behind them, as if they had been closed.
static const ISequencerTransition* FindWayPast(const ISequencerState& closed,
                                               std::vector<const ISequencerState*>& passed) {
    passed.push_back(&closed);
    Transitions ways = ByPriority(*closed.Transitions());
    std::erase_if(ways, [&](const auto& way) { return std::ranges::count(passed, way->To()) > 0; });
    const auto allowed = std::ranges::find_if(ways, &ISequencerTransition::CheckPredicates);
    if (allowed != ways.end()) return allowed->get();
    for (const auto& way : ways) {
        const bool isLeftOut = way->ExitType() == StateExitType::Exit &&
                               std::ranges::all_of(way->Predicates(), [](const Predicate& isMet) { return isMet(); });
        const auto* further = isLeftOut ? FindWayPast(*way->To(), passed) : nullptr;
        if (further) return further;
    }
    return nullptr;
}

void FlowSequencer::ExitState(const ISequencerState& state) {
    const Transitions inOrder = *currentState->Transitions();
    const Transitions byPriority = ByPriority(inOrder);
    const auto allowed = std::ranges::find_if(byPriority, &ISequencerTransition::CheckPredicates);
    if (allowed != byPriority.end()) return Follow(**allowed);
    const auto byDefault = std::ranges::find_if(inOrder, &ISequencerTransition::IsDefault);
    if (byDefault == inOrder.end()) {
        std::vector<const ISequencerState*> passed;
        if (const auto* further = FindWayPast(*currentState, passed)) return Follow(*further);
        return Engine::Log::Error(Engine::Format("No suitable state found while exiting from {0}", state.StateId()));
    }
    Engine::Log::Error("Performing default transition");
    Follow(**byDefault);
}

void FlowSequencer::RollbackState() {
    if (stateStack.Count() < 2) return;
    stateStack.Pop();
    ISequencerState* const previous = stateStack.Pop();
    SetState(previous, false, previous->CurrentExitType);
}

void FlowSequencer::CloseCurrentState() {
    if (!currentState) return;
    switch (currentState->CurrentExitType) {
        case StateExitType::Rollback:
            return RollbackState();
        case StateExitType::Exit:
            return ExitState();
    }
    throw std::logic_error(
        Engine::Format("Invalid Exit Type at state {0} - ({1})", currentState->StateId(), currentState->StateAlias));
}

static std::string NamesOf(const Transitions& transitions) {
    std::string names;
    for (const auto& transition : transitions) {
        if (!transition->Alias().empty()) names += " '" + transition->Alias() + "'";
    }
    return names;
}

void FlowSequencer::ExecuteTransition(const std::string& transitionAlias) {
    const auto follow = [&](const Transitions& transitions) {
        const auto found = std::ranges::find(transitions, transitionAlias, &ISequencerTransition::Alias);
        if (found == transitions.end()) return false;
        const auto kept = *found;  // the flow may change while it is followed
        Follow(*kept);
        return true;
    };
    if (currentState && follow(*currentState->Transitions())) return;
    if (follow(anyStateTransitions)) return;
    Engine::Log::Warning(Engine::Format(
        "No way from '{0}' is called '{1}'. These are:{2}", currentState ? currentState->StateAlias : "",
        transitionAlias, (currentState ? NamesOf(*currentState->Transitions()) : "") + NamesOf(anyStateTransitions)));
}

}  // namespace Modules::UiKit::FlowKit
