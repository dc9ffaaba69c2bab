#include "levels/looks/AnimationActionHandler.h"

#include "levels/looks/SkelanimUtility.h"
#include "presentation/effects/EffectKeys.h"

namespace Trazzle::Utils {

namespace {

// A skeleton that is made anew, to wear another skin, has a new state: the subscription moves on with it.
template <class T, class F>
bool Listen(T* listener, const Engine::Ref<Engine::SkeletonGraphic>& skeleton, F onEvent, void (T::*onRebuilt)()) {
    Engine::AnimationState* state = skeleton ? skeleton->State() : nullptr;
    if (!state) return false;
    state->OnEvent.Remove(listener, onEvent);
    state->OnEvent.Add(listener, onEvent);
    skeleton->OnRebuilt.Remove(listener, onRebuilt);
    skeleton->OnRebuilt.Add(listener, onRebuilt);
    return true;
}

template <class T, class F>
void StopListening(T* listener, const Engine::Ref<Engine::SkeletonGraphic>& skeleton, F onEvent,
                   void (T::*onRebuilt)()) {
    if (!skeleton) return;
    skeleton->OnRebuilt.Remove(listener, onRebuilt);
    if (Engine::AnimationState* state = skeleton->State()) state->OnEvent.Remove(listener, onEvent);
}

void LogFailure(std::string_view what, const Engine::Ref<Engine::SkeletonGraphic>& skeleton) {
    Modules::General::CustomDebug::LogFormat("Can't start {0} for skeletonGraphic {1}", what,
                                             skeleton ? skeleton->Name() : "null");
}

}  // namespace

void AnimationActionHandler::Initialize() { Subscribe(); }

void AnimationActionHandler::Subscribe() {
    if (!Listen(this, skeletonGraphic, &AnimationActionHandler::AnimationState_Event,
                &AnimationActionHandler::Subscribe))
        LogFailure("AnimationActionHandler", skeletonGraphic);
}

void AnimationActionHandler::Deinitialize() {
    StopListening(this, skeletonGraphic, &AnimationActionHandler::AnimationState_Event,
                  &AnimationActionHandler::Subscribe);
    OnEventHappened.Clear();
}

void AnimationActionHandler::AnimationState_Event(Engine::TrackEntry&, const Engine::SkeletonEvent& event) {
    if (event.name == monitoredEventName) OnMonitorEventHappened();
}

void AnimationEffectPlayerHandler::Initialize() {
    AnimationActionHandler::Initialize();
    DropRoot();
    if (skeletonGraphic)
        fxRoot = &SkelanimUtility::InstantiateBoneFollower(*skeletonGraphic, fxBoneName, &skeletonGraphic->Owner());
}

void AnimationEffectPlayerHandler::Deinitialize() {
    EffectManager::Instance()->ReturnHandlerToPool(effectHandler);
    DropRoot();
    AnimationActionHandler::Deinitialize();
}

void AnimationEffectPlayerHandler::DropRoot() {
    if (fxRoot) fxRoot->DestroyNow();
    fxRoot = nullptr;
}

void AnimationEffectPlayerHandler::OnMonitorEventHappened() {
    AnimationActionHandler::OnMonitorEventHappened();
    if (!fxRoot) return;
    EffectManager& effects = *EffectManager::Instance();
    effects.ReturnHandlerToPool(effectHandler);
    effectHandler = effects.PlaySystemOnce(fxKey, fxRoot->Position(), Engine::Quaternion::Euler({0, 0, 180}),
                                           shouldAttachToTransform ? fxRoot.Get() : nullptr, TransformMode::World);
}

void AnimationEffectPlayerHandler::AnimationState_Event(Engine::TrackEntry& entry, const Engine::SkeletonEvent& event) {
    AnimationActionHandler::AnimationState_Event(entry, event);
    if (event.name == stopEventName && effectHandler) effectHandler->Stop();
}

void AnimationEffectPlayer::Fields(Engine::FieldVisitor& visit) {
    FIELDS(skeletonGraphic, eventName, fxRoot, isLoop, fxKey);
}

void AnimationEffectPlayer::Initialize() { Subscribe(); }

void AnimationEffectPlayer::Subscribe() {
    if (!Listen(this, skeletonGraphic, &AnimationEffectPlayer::AnimationState_Event, &AnimationEffectPlayer::Subscribe))
        LogFailure("AnimationEffectPlayer", skeletonGraphic);
}

void AnimationEffectPlayer::Deinitialize() {
    StopListening(this, skeletonGraphic, &AnimationEffectPlayer::AnimationState_Event,
                  &AnimationEffectPlayer::Subscribe);
    EffectManager::Instance()->ReturnHandlerToPool(handler);
    handler = nullptr;
}

void AnimationEffectPlayer::SetSortingOrders(int value) {
    if (handler) handler->SetSortingOrder(value);
}

void AnimationEffectPlayer::AnimationState_Event(Engine::TrackEntry&, const Engine::SkeletonEvent& event) {
    if (event.name != eventName) return;
    EffectManager& effects = *EffectManager::Instance();
    if (isLoop) {
        effects.ReturnHandlerToPool(handler);
        handler = effects.CreateSystem(EffectKeys::FxGUIChestShineInside, false, {}, {}, fxRoot.Get(),
                                       TransformMode::Local, false);
        if (handler) handler->Owner().SetLocalScale({1, 1, 1});
    } else {
        effects.PlaySystemOnce(fxKey, {}, {}, fxRoot.Get(), TransformMode::Local);
    }
    OnEventHappend.Raise(*this);
}

}  // namespace Trazzle::Utils
