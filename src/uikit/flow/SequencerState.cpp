#include "uikit/flow/SequencerState.h"

#include <algorithm>

#include "core/init/InitializationQueue.h"
#include "core/init/InitializationQueueConfiguration.h"
#include "core/ioc/Services.h"
#include "engine/base/Log.h"
#include "services/advertising/IAdvertisingManager.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/core/UiManager.h"
#include "uikit/data/DataStateService.h"
#include "uikit/flow/FlowSequencer.h"
#include "uikit/popups/RateUsPopup.h"
#include "uikit/popups/StockPopups.h"

namespace Modules::UiKit::FlowKit {

using General::InitializationQueue;
using General::Services;

// Transitions

ISequencerTransition& SequencerTransition::SetPriority(int value) {
    priority = value;
    return *this;
}
ISequencerTransition& SequencerTransition::SetTargetState(ISequencerState* state) {
    to = state;
    return *this;
}
ISequencerTransition& SequencerTransition::SetAlias(std::string value) {
    alias = std::move(value);
    return *this;
}
ISequencerTransition& SequencerTransition::SetExitType(StateExitType value) {
    exitType = value;
    if (value != StateExitType::Rollback) shouldSuspendState = false;
    return *this;
}
ISequencerTransition& SequencerTransition::SetShouldSuspendState(bool value) {
    shouldSuspendState = value;
    if (value) exitType = StateExitType::Rollback;
    return *this;
}
ISequencerTransition& SequencerTransition::SetPredicates(std::vector<Predicate> value) {
    predicates = std::move(value);
    return *this;
}
ISequencerTransition& SequencerTransition::AddPredicates(Predicate value) {
    predicates.push_back(std::move(value));
    return *this;
}
ISequencerTransition& SequencerTransition::SetIsDefault(bool value) {
    isDefault = value;
    return *this;
}

// Whether the state has no video to live on, or one that is offered at present.
static bool IsOffered(const ISequencerState& state) {
    using General::Abstraction::RewardedVideoShowingAdsState;
    const auto* advertised = dynamic_cast<const IAdvertisedScreenSettings*>(state.Settings.get());
    if (!advertised) return true;
    if (const auto manager = Services::AdvertisingManager()) {
        const bool isOffered =
            manager->GetPlacementSettings(advertised->Placement()).showAdsState != RewardedVideoShowingAdsState::None;
        if (!isOffered)
            Engine::Log::Info(Engine::Format("'{0}' is left out: in this level there is no video for '{1}'",
                                             state.StateAlias, advertised->Placement()));
        return isOffered;
    }
    Engine::Log::Once(Engine::LogType::Warning,
                      Engine::Format("'{0}' is left out: it lives on a video, and there is no IAdvertisingManager",
                                     state.StateAlias));
    return false;
}

bool SequencerTransition::CheckPredicates() const {
    if (!IsOffered(*to)) return false;
    return std::ranges::all_of(predicates, [](const Predicate& predicate) { return predicate(); });
}

// States

SequencerState::SequencerState() : stateId(NextStateId++) {}

void SequencerState::OnEnter() {
    OnEnterEvent.Raise();
    if (BlueprintAlias.empty()) return;
    const auto uiManager = Services::GetService<IUiManager>();
    if (!uiManager)
        Engine::Log::Error(Engine::Format("'{0}' cannot show '{1}': there is no IUiManager among the services",
                                          StateAlias, BlueprintAlias));
    if (uiManager && IsExclusiveUI) uiManager->ScreenManager().HideCurrent(nullptr, nullptr);
    screenStateEvents = std::make_shared<ScreenStateEvents>();
    screenStateEvents->OnHide().Add(this, &SequencerState::CloseState);
    if (uiManager) uiManager->Show(BlueprintAlias, Settings, screenStateEvents);
}

void SequencerState::OnExit() {
    if (screenStateEvents) screenStateEvents->OnHide().Remove(this, &SequencerState::CloseState);
    OnExitEvent.Raise();
}

void SequencerState::OnSuspend() {
    IsSuspended = true;
    OnSuspendEvent.Raise();
}

void SequencerState::OnUnsuspend() {
    IsSuspended = false;
    OnUnsuspendEvent.Raise();
}

void SequencerState::CloseState() { Sequencer->CloseCurrentState(); }

void SequencerState::Copy(const ISequencerState& state) {
    stateId = state.StateId();
    Sequencer = state.Sequencer;
    StateAlias = state.StateAlias;
    transitions = state.Transitions();
    BlueprintAlias = state.BlueprintAlias;
    StateSkip = state.StateSkip;
}

ISequencerTransition& SequencerState::MakeTransition(ISequencerState& state) {
    return transitions->emplace_back(std::make_shared<SequencerTransition>())->SetTargetState(&state);
}

void SequencerState::AddAnyStateTransition(std::string alias, StateExitType exitType,
                                           std::vector<Predicate> predicates) {
    Sequencer->MakeAnyStateTransition(*this, std::move(alias), exitType, std::move(predicates));
}

void LoaderState::OnEnter() {
    const bool isOwn = Engine::Assets::Exists(BlueprintAlias);
    const auto* blueprint = Engine::Assets::Load<Engine::Node>(isOwn ? BlueprintAlias : "kit/" + BlueprintAlias);
    loaderInstance = blueprint ? &Engine::Instantiate(*blueprint) : nullptr;
    using Configuration = General::InitializationQueueConfiguration;
    auto& queue = InitializationQueue::Instance();
    queue.SetOnComplete({this, &LoaderState::CloseState})
        .SetOnError([](General::IRegisterable& service, General::InitializationStatus status) {
            Engine::Log::Error(Engine::Format("Initialization failed on {0} with {1}.", service.ServiceId(), status));
        });
    // Without an authored list there are those that the application has added itself.
    Configuration::DoesInstanceExist() ? queue.Apply(Configuration::Instance()) : queue.Apply();
}

void LoaderState::OnExit() {
    SequencerState::OnExit();
    if (loaderInstance) loaderInstance->Destroy();
}

void RunsCounterState::OnEnter() {
    data->Set(RUNS_KEY, data->Get<int>(RUNS_KEY) + 1, true);
    CloseState();
}

void RateUsState::OnEnter() {
    SequencerState::OnEnter();
    RateUsPopup::OnExit.Add(this, &RateUsState::CloseState);
    if (!RateUsPopup::Show()) CloseState();
}

void RateUsState::OnExit() {
    RateUsPopup::OnExit.Remove(this, &RateUsState::CloseState);
    SequencerState::OnExit();
}

void BuilderState::OnEnter() {
    SequencerState::OnEnter();
    const auto builder = Builder::BuilderService::Service();
    if (!builder) return CloseState();
    builder->Initialize(Settings ? RequireSettings<Builder::BuilderSettings>(Settings) : nullptr);
    listening.To(builder->Events().OnExit, this, &BuilderState::CloseState);
    if (!Open(*builder)) CloseState();
}

void BuilderState::OnExit() {
    listening.End();
    SequencerState::OnExit();
}

bool BuilderFreeLookState::Open(Builder::IBuilderService& builder) {
    builder.StartFreeLook(false);
    return true;
}

bool BuilderUnlockState::Open(Builder::IBuilderService& builder) { return builder.TryShowUnlock(); }

}  // namespace Modules::UiKit::FlowKit
