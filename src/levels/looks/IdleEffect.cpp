#include "levels/looks/IdleEffect.h"

#include "levels/looks/SkelanimUtility.h"

namespace Trazzle::Effects {

namespace {

void Pause(const EffectLoan& effect) {
    if (effect && !effect->IsPaused()) effect->Pause();
}

void FadeTo(const EffectLoan& effect, float alpha) {
    if (effect) effect->SetColor(effect->Color().WithAlpha(alpha));
}

void SortAt(const EffectLoan& effect, int order) {
    if (effect) effect->SetSortingOrder(order);
}

// Nothing is left to return once the manager is gone.
void GiveBack(EffectLoan& effect) {
    EffectManager* manager = effect ? EffectManager::InstanceIfExist() : nullptr;
    if (manager) manager->ReturnHandlerToPool(effect);
    effect = nullptr;
}

}  // namespace

void IdleEffect::Fields(Engine::FieldVisitor& visit) {
    FIELDS(shouldShow, idleEffectName, root, shouldOverrideLoops, localScale);
}

EffectLoan IdleEffect::CreateAndPlayEffect(int ordersToAdd) {
    if (!shouldShow || IsCreated()) return handler;
    handler = EffectManager::Instance()->CreateSystem(idleEffectName, true, {}, {}, root.Get(), TransformMode::Local,
                                                      shouldOverrideLoops);
    if (!handler) return nullptr;
    handler->Owner().SetLocalScale(localScale);
    handler->AddSortingOrder(ordersToAdd);
    handler->Play(true, true);
    return handler;
}

void IdleEffect::StopEffect() { GiveBack(handler); }
void IdleEffect::PauseEffect() { Pause(handler); }
void IdleEffect::SetAlpha(float value) { FadeTo(handler, value); }
void IdleEffect::UpdateSortingOrder(int order) { SortAt(handler, order); }
void IdleEffect::SetParent(Engine::Node* parent) {
    if (handler) handler->Owner().SetParent(parent);
}

EffectLoan RootIdleEffect::CreateAndPlayEffect() {
    if (IsCreated()) return handler;
    fxRoot = GetFxRoot();
    handler = EffectManager::Instance()->CreateSystem(idleEffectName, true, {1, 1, 1}, {}, fxRoot.Get(),
                                                      TransformMode::Local, false);
    if (handler) handler->Play(true, true);
    return handler;
}

void RootIdleEffect::StopEffect() { GiveBack(handler); }
void RootIdleEffect::PauseEffect() { Pause(handler); }
void RootIdleEffect::SetAlpha(float value) { FadeTo(handler, value); }
void RootIdleEffect::UpdateSortingOrder(int order) { SortAt(handler, order); }

void SkeletonGraphicEffect::StopEffect() {
    RootIdleEffect::StopEffect();
    if (fxRoot) fxRoot->Destroy();
    fxRoot = nullptr;
}

// One that is left from an attempt without an effect serves again.
Engine::Node* SkeletonGraphicEffect::GetFxRoot() {
    if (fxRoot) return fxRoot.Get();
    return &Utils::SkelanimUtility::InstantiateBoneFollower(*skeletonData, boneName, rootParent.Get());
}

}  // namespace Trazzle::Effects
