#pragma once

#include <concepts>
#include <functional>
#include <memory>
#include <vector>

#include "engine/scene/Node.h"
#include "uikit/core/ScreenSettings.h"

namespace Modules::UiKit {
class IDataStateService;
}
namespace Modules::UiKit::Builder {
class IBuilderService;
}

namespace Modules::UiKit::FlowKit {

class ISequencer;
class ISequencerState;

// What happens when a state is set: it is entered, or only passed through.
enum class StateSkipType { None = 0, Exit = 1, Rollback = 2 };
// Where a state that closes leads: on along its transitions, or back to where it was entered from.
enum class StateExitType { Exit = 0, Rollback = 1 };

using Predicate = std::function<bool()>;
template <class T>
concept IsPredicate = std::is_invocable_r_v<bool, T>;

// A way from one state to another. It does not know where it begins.
class ISequencerTransition {
public:
    virtual ~ISequencerTransition() = default;

    // Lower ones are tried first.
    virtual int Priority() const = 0;
    virtual ISequencerState* To() const = 0;
    virtual const std::string& Alias() const = 0;
    virtual StateExitType ExitType() const = 0;
    virtual const std::vector<Predicate>& Predicates() const = 0;
    // Taken when no transition is allowed.
    virtual bool IsDefault() const = 0;
    virtual bool ShouldSuspendState() const = 0;

    virtual ISequencerTransition& SetPriority(int value) = 0;
    virtual ISequencerTransition& SetTargetState(ISequencerState* state) = 0;
    virtual ISequencerTransition& SetAlias(std::string value) = 0;
    // Whoever is suspended is returned to: each of these two settles the other.
    virtual ISequencerTransition& SetExitType(StateExitType value) = 0;
    virtual ISequencerTransition& SetShouldSuspendState(bool value) = 0;
    virtual ISequencerTransition& SetPredicates(std::vector<Predicate> value) = 0;
    virtual ISequencerTransition& AddPredicates(Predicate value) = 0;
    virtual ISequencerTransition& SetIsDefault(bool value) = 0;

    // Also refuses a screen whose video is not offered at present.
    virtual bool CheckPredicates() const = 0;
};

class SequencerTransition final : public ISequencerTransition {
public:
    int Priority() const override { return priority; }
    ISequencerState* To() const override { return to; }
    const std::string& Alias() const override { return alias; }
    StateExitType ExitType() const override { return exitType; }
    const std::vector<Predicate>& Predicates() const override { return predicates; }
    bool IsDefault() const override { return isDefault; }
    bool ShouldSuspendState() const override { return shouldSuspendState; }

    ISequencerTransition& SetPriority(int value) override;
    ISequencerTransition& SetTargetState(ISequencerState* state) override;
    ISequencerTransition& SetAlias(std::string value) override;
    ISequencerTransition& SetExitType(StateExitType value) override;
    ISequencerTransition& SetShouldSuspendState(bool value) override;
    ISequencerTransition& SetPredicates(std::vector<Predicate> value) override;
    ISequencerTransition& AddPredicates(Predicate value) override;
    ISequencerTransition& SetIsDefault(bool value) override;

    bool CheckPredicates() const override;

private:
    int priority = 1;
    ISequencerState* to = nullptr;
    std::string alias;
    StateExitType exitType = StateExitType::Exit;
    std::vector<Predicate> predicates;
    bool isDefault = false;
    bool shouldSuspendState = false;
};

using Transitions = std::vector<std::shared_ptr<ISequencerTransition>>;

// A place in a flow, which usually shows one screen or popup. Flows are written as chains:
//
//     menu.GoesTo(level, Transition::ToGameplay).GoesTo(wheel, Transition::ToRoulette, StateExitType::Rollback);
class ISequencerState : public Engine::Tracked {
public:
    Engine::Event<> OnEnterEvent;
    Engine::Event<> OnExitEvent;
    Engine::Event<> OnSuspendEvent;
    Engine::Event<> OnUnsuspendEvent;

    std::string BlueprintAlias;  // of the screen or popup
    std::string StateAlias;
    // Whether the screen that is shown has to go.
    bool IsExclusiveUI = true;
    bool IsSuspended = false;
    StateSkipType StateSkip = StateSkipType::None;
    StateExitType CurrentExitType = StateExitType::Exit;
    ISequencer* Sequencer = nullptr;
    std::shared_ptr<IScreenSettings> Settings;

    virtual int StateId() const = 0;
    virtual const std::shared_ptr<FlowKit::Transitions>& Transitions() const = 0;

    virtual void OnEnter() = 0;
    virtual void OnExit() = 0;
    virtual void OnSuspend() = 0;
    virtual void OnUnsuspend() = 0;
    // The state is done.
    virtual void CloseState() = 0;
    // Takes the other one's place in the flow, with its ways.
    virtual void Copy(const ISequencerState& state) = 0;
    virtual ISequencerTransition& MakeTransition(ISequencerState& state) = 0;

    template <IsPredicate... P>
    ISequencerState& GoesTo(ISequencerState& state, P... predicates) {
        MakeTransition(state).SetPredicates({std::move(predicates)...});
        return *this;
    }
    template <IsPredicate... P>
    ISequencerState& GoesTo(ISequencerState& state, std::string transitionAlias, P... predicates) {
        return GoesTo(state, std::move(transitionAlias), StateExitType::Exit, std::move(predicates)...);
    }
    template <IsPredicate... P>
    ISequencerState& GoesTo(ISequencerState& state, std::string transitionAlias, StateExitType exitType,
                            P... predicates) {
        MakeTransition(state)
            .SetAlias(std::move(transitionAlias))
            .SetExitType(exitType)
            .SetPredicates({std::move(predicates)...});
        return *this;
    }
    template <IsPredicate... P>
    ISequencerState& GoesTo(ISequencerState& state, StateExitType exitType, P... predicates) {
        MakeTransition(state).SetExitType(exitType).SetPredicates({std::move(predicates)...});
        return *this;
    }
    template <IsPredicate... P>
    ISequencerState& GoesTo(ISequencerState& state, int priority, P... predicates) {
        return GoesTo(state, priority, StateExitType::Exit, std::move(predicates)...);
    }
    template <IsPredicate... P>
    ISequencerState& GoesTo(ISequencerState& state, int priority, StateExitType exitType, P... predicates) {
        MakeTransition(state).SetPriority(priority).SetExitType(exitType).SetPredicates({std::move(predicates)...});
        return *this;
    }

    // The same, seen from the other end.
    template <IsPredicate... P>
    ISequencerState& GoesAfter(ISequencerState& state, P... predicates) {
        return GoesAfter(state, StateExitType::Exit, std::move(predicates)...);
    }
    template <IsPredicate... P>
    ISequencerState& GoesAfter(ISequencerState& state, StateExitType exitType, P... predicates) {
        state.GoesTo(*this, exitType, std::move(predicates)...);
        return *this;
    }
    template <IsPredicate... P>
    ISequencerState& GoesAfterAnyState(std::string transitionAlias, P... predicates) {
        return GoesAfterAnyState(std::move(transitionAlias), StateExitType::Exit, std::move(predicates)...);
    }
    template <IsPredicate... P>
    ISequencerState& GoesAfterAnyState(std::string transitionAlias, StateExitType exitType, P... predicates) {
        AddAnyStateTransition(std::move(transitionAlias), exitType, {std::move(predicates)...});
        return *this;
    }

protected:
    virtual void AddAnyStateTransition(std::string alias, StateExitType exitType,
                                       std::vector<Predicate> predicates) = 0;
};

class SequencerState : public ISequencerState {
public:
    SequencerState();

    int StateId() const override { return stateId; }
    const std::shared_ptr<FlowKit::Transitions>& Transitions() const override { return transitions; }

    // Shows its screen, and closes when that hides.
    void OnEnter() override;
    // The screen stays; the next state hides it.
    void OnExit() override;
    void OnSuspend() override;
    void OnUnsuspend() override;
    void CloseState() override;
    void Copy(const ISequencerState& state) override;
    ISequencerTransition& MakeTransition(ISequencerState& state) override;

protected:
    void AddAnyStateTransition(std::string alias, StateExitType exitType, std::vector<Predicate> predicates) override;

private:
    static inline int NextStateId = 0;

    int stateId;
    std::shared_ptr<FlowKit::Transitions> transitions = std::make_shared<FlowKit::Transitions>();
    std::shared_ptr<ScreenStateEvents> screenStateEvents;
};

// Starts the module services behind a loader. The alias is the path of its template, or the name of one of the kit's.
class LoaderState final : public SequencerState {
public:
    void OnEnter() override;
    void OnExit() override;

private:
    Engine::Ref<Engine::Node> loaderInstance;
};

// Counts how often the application was started.
class RunsCounterState final : public SequencerState {
public:
    static constexpr const char* RUNS_KEY = "app.runs";

    IDataStateService* data = nullptr;  // whoever builds the flow sets it

    void OnEnter() override;
};

// Asks the player for stars, once for all times.
class RateUsState final : public SequencerState {
public:
    void OnEnter() override;
    void OnExit() override;
};

// Opens the base that the player builds up, and lasts until it closes. The settings are those of the builder.
class BuilderState : public SequencerState {
public:
    void OnEnter() override;
    void OnExit() override;

protected:
    // False when there is nothing to see.
    virtual bool Open(Builder::IBuilderService& builder) = 0;

private:
    Engine::Listening listening;
};

// To look around.
class BuilderFreeLookState final : public BuilderState {
    bool Open(Builder::IBuilderService& builder) override;
};
// To present what is new.
class BuilderUnlockState final : public BuilderState {
    bool Open(Builder::IBuilderService& builder) override;
};

}  // namespace Modules::UiKit::FlowKit
