#pragma once

#include <stdexcept>

#include "core/ioc/IRegisterable.h"
#include "uikit/flow/SequencerState.h"

namespace Modules::UiKit::FlowKit {

// The newest entries; one too many pushes out the oldest.
template <class T>
class StackWithCapacity {
public:
    explicit StackWithCapacity(size_t stackDepth) : stackDepth(stackDepth) {}

    size_t Count() const { return stack.size(); }
    void Push(T item) {
        if (stack.size() >= stackDepth) Drop();
        stack.push_back(std::move(item));
    }
    T Pop() {
        if (stack.empty()) throw std::out_of_range("The stack is empty");
        T item = std::move(stack.back());
        stack.pop_back();
        return item;
    }

private:
    void Drop() {
        if (!stack.empty()) stack.erase(stack.begin());
    }

    std::vector<T> stack;
    size_t stackDepth;
};

// Leads an application from screen to screen.
class ISequencer {
public:
    using TransitionList = std::vector<ISequencerTransition*>;

    Engine::Event<ISequencerState&> OnEnterState;
    Engine::Event<ISequencerState&> OnExitState;

    virtual ~ISequencer() = default;

    // Throws std::invalid_argument when no state has the alias.
    virtual void SetState(const std::string& stateAlias, bool suspendCurrent = false,
                          StateExitType exitType = StateExitType::Exit) = 0;
    virtual void SetState(ISequencerState* state, bool suspendCurrent = false,
                          StateExitType exitType = StateExitType::Exit) = 0;
    virtual void RemoveState(ISequencerState& state) = 0;
    // All ways that led to the old state lead to the new one.
    virtual void ReplaceState(ISequencerState& oldState, std::shared_ptr<ISequencerState> newState) = 0;
    // Nothing for an unknown alias.
    virtual ISequencerState* GetState(const std::string& stateAlias) const = 0;
    // Goes on to the next state, or back to the last one: as the current one was entered.
    virtual void CloseCurrentState() = 0;
    // Whether it is allowed or not. From any state when the current one has no such way.
    virtual void ExecuteTransition(const std::string& transitionAlias) = 0;
    virtual void MakeAnyStateTransition(ISequencerState& state, std::string transitionAlias, StateExitType exitType,
                                        std::vector<Predicate> predicates) = 0;
    virtual void AddState(std::shared_ptr<ISequencerState> state) = 0;
    virtual TransitionList GetTransitionsToState(const ISequencerState& state) const = 0;
    virtual TransitionList GetTransitionsWithAlias(const std::string& transitionAlias) const = 0;

    template <class T = SequencerState>
    T& CreateState(std::string stateAlias, std::string blueprintAlias = {},
                   std::shared_ptr<IScreenSettings> settings = nullptr) {
        const auto state = std::make_shared<T>();
        state->BlueprintAlias = std::move(blueprintAlias);
        state->StateAlias = std::move(stateAlias);
        state->Sequencer = this;
        state->Settings = std::move(settings);
        AddState(state);
        return *state;
    }
};

class FlowSequencer final : public Engine::Tracked, public ISequencer {
public:
    static constexpr int StackDepth = 50;

    static FlowSequencer& Instance();

    // Binds it in the container. Never fails.
    void Register(Foundation::Ioc::IServiceContainer& container, const Engine::Action<>& onComplete,
                  const Engine::Action<General::IRegisterable&, General::InitializationStatus>& onError);

    void SetState(const std::string& stateAlias, bool suspendCurrent = false,
                  StateExitType exitType = StateExitType::Exit) override;
    void SetState(ISequencerState* state, bool suspendCurrent = false,
                  StateExitType exitType = StateExitType::Exit) override;
    void RemoveState(ISequencerState& state) override;
    void ReplaceState(ISequencerState& oldState, std::shared_ptr<ISequencerState> newState) override;
    ISequencerState* GetState(const std::string& stateAlias) const override;
    void CloseCurrentState() override;
    void ExecuteTransition(const std::string& transitionAlias) override;
    void MakeAnyStateTransition(ISequencerState& state, std::string transitionAlias, StateExitType exitType,
                                std::vector<Predicate> predicates) override;
    // Not a second one with the same number.
    void AddState(std::shared_ptr<ISequencerState> state) override;
    void AddStates(const std::vector<std::shared_ptr<ISequencerState>>& states);
    TransitionList GetTransitionsToState(const ISequencerState& state) const override;
    TransitionList GetTransitionsWithAlias(const std::string& transitionAlias) const override;

    ISequencerState* CurrentState() const { return currentState; }
    void ExitState();
    void RollbackState();

private:
    void InternalSetState(ISequencerState& newState, bool suspendCurrent, StateExitType exitType);
    void ExitState(const ISequencerState& state);
    void Follow(const ISequencerTransition& transition);
    template <class Condition>
    TransitionList FindTransitions(Condition isWanted) const;

    ISequencerState* currentState = nullptr;
    StackWithCapacity<ISequencerState*> stateStack{StackDepth};
    std::vector<ISequencerState*> states;
    Transitions anyStateTransitions;
    std::vector<std::shared_ptr<ISequencerState>> owned;  // ways may lead to a state that was removed
};

}  // namespace Modules::UiKit::FlowKit
