#include "liveops/aiming/BoltwingMapPoint.h"

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "liveops/aiming/BoltwingProposeController.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

static const Engine::ComponentClass<BoltwingMapPoint> component("BoltwingMapPoint");

void BoltwingMapPoint::Fields(Engine::FieldVisitor& visit) {
    FIELDS(shadowIcon, textInfo, forestPosition, icon, idleFxRoot);
}

const BoltwingVisualSettings& BoltwingMapPoint::Settings() const { return controller->VisualSettings(); }

void BoltwingMapPoint::Initialize(int pointIndex, MapPointType pointType) {
    controller = &Proposals().BoltwingProposeController();
    index = pointIndex;
    type = pointType;
    activePointBounceAnimation = Settings().activePointBounceAnimation;
    SetupText();
    switch (CurrentState()) {
        case State::Locked:
            ShowIcon(Settings().FindMapPointLockedIcon(type));
            PlayIdleFx();
            break;
        case State::Current:
            ShowIcon(Settings().FindMapPointActiveIcon(type));
            SetTextColor(false, true);
            PlayActiveIdleFx();
            PlayIdleFx();
            break;
        case State::Passed:
            ShowIcon(Settings().FindMapPointDisableIcon(type));
            SetTextColor(true, true);
            break;
    }
    shadowIcon->SetPicture(Settings().FindMapPointShadowIcon(type));
    shadowIcon->SetTint(forestPosition ? Settings().mapPointShadowForestColor : Settings().mapPointShadowCanyonColor);
    shadowIcon->SetNativeSize();
    const Engine::Sprite* shown = icon->Picture();
    icon->CreateTextureComponent(Settings().materialBlendAnimation);
    icon->BlendTextureComponent()->SetupFirstTexture(shown ? shown->Page() : nullptr);
    icon->BlendTextureComponent()->Initialize();
}

void BoltwingMapPoint::Deinitialize() {
    if (icon->BlendTextureComponent()) icon->BlendTextureComponent()->Deinitialize();
    StopFx(idleActiveEffectHandler);
    StopFx(idleEffectHandler);
    Engine::Tweens::Kill(this);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

BoltwingMapPoint::State BoltwingMapPoint::CurrentState() const {
    const int current = controller->LiveOpsLevelCounter();
    if (index > current) return State::Locked;
    return index == current ? State::Current : State::Passed;
}

// Looks

void BoltwingMapPoint::ShowIcon(Engine::Sprite* sprite) {
    icon->SetPicture(sprite);
    icon->SetNativeSize();
}

void BoltwingMapPoint::SetupText() {
    const bool isNumbered = CurrentState() != State::Locked && type != MapPointType::Boss;
    textInfo->SetText(isNumbered ? std::to_string(index + 1) : "");
}

void BoltwingMapPoint::SetTextColor(bool isDisabled, bool isImmediately) {
    const ColorAnimation& animation = Settings().materialTextAnimation;
    if (isImmediately) return textInfo->SetTint(isDisabled ? animation.endValue : animation.beginValue);
    animation.Play({textInfo.Get(), &Engine::UiText::SetTint}, this, nullptr, !isDisabled);
}

void BoltwingMapPoint::Blend(Engine::Sprite* from, Engine::Sprite* to) {
    if (from && to) {
        ShowIcon(from);
        icon->BlendTextureComponent()->SetupTextures(from->Page(), to->Page());
    } else {
        Modules::General::CustomDebug::LogFormat("ActiveSprite or completedSprite is NULL in {0}", Name());
    }
}

// Effects

Effects::EffectLoan BoltwingMapPoint::PlayLoopedFx(const std::string& key) const {
    if (key.empty()) return nullptr;
    Effects::EffectLoan effect =
        EffectManager::Instance()->CreateSystem(key, true, {}, {}, idleFxRoot.Get(), TransformMode::Local, false);
    if (!effect) return nullptr;
    effect->Owner().SetLocalScale({1, 1, 1});
    effect->Play();
    return effect;
}

void BoltwingMapPoint::StopFx(Effects::EffectLoan& handler) {
    if (handler) EffectManager::Instance()->ReturnHandlerToPool(handler);
    handler = nullptr;
}

// Going on

void BoltwingMapPoint::PlayCompletedAnimation() {
    Engine::Tweens::Complete(this);
    Engine::Sprite* const active = Settings().FindMapPointActiveIcon(type);
    Engine::Sprite* const passed = Settings().FindMapPointDisableIcon(type);
    Blend(active, passed);
    if (active && passed) icon->BlendTextureComponent()->BlendToSecond(false);
    SetTextColor(true, false);
}

void BoltwingMapPoint::PlayUnlockedAnimation() {
    Engine::Tweens::Complete(this);
    Blend(Settings().FindMapPointLockedIcon(type), Settings().FindMapPointActiveIcon(type));
    textInfo->SetText("");
    SetTextColor(false, true);
    icon->BlendTextureComponent()->BlendToSecond(false);
    StopFx(idleActiveEffectHandler);
    Scheduler::Instance().CallMethodWithDelay(this, {this, &BoltwingMapPoint::Bounce},
                                              Settings().playUnlockedAnimationDelay);
}

void BoltwingMapPoint::Bounce() {
    activePointBounceAnimation.SetupDelay(Settings().activePointBounceAnimation.delay);
    activePointBounceAnimation.Play({&Owner(), &Engine::Node::SetLocalScale}, this,
                                    {this, &BoltwingMapPoint::HandleBounced});
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ui::LIVEOPS_MAP_UNLOCK);
}

void BoltwingMapPoint::HandleBounced() {
    SetupText();
    const Effects::EffectLoan unlock = EffectManager::Instance()->PlaySystemOnce(
        Settings().FindUnlockFxKey(type), idleFxRoot->Position(), idleFxRoot->Rotation(), idleFxRoot.Get());
    if (unlock) unlock->Owner().SetLocalScale(Settings().FindUnlockFxKeyScale(type));
    PlayActiveIdleFx();
    activePointBounceAnimation.SetupDelay(0);
    activePointBounceAnimation.Play({&Owner(), &Engine::Node::SetLocalScale}, this, nullptr, true);
}

}  // namespace Trazzle
