#include "liveops/board/MonopolyLapsElement.h"

#include "liveops/board/MonopolyVisualSettings.h"

namespace Trazzle {

static const Engine::ComponentClass<MonopolyLapsElement> component("MonopolyLapsElement");

void MonopolyLapsElement::Fields(Engine::FieldVisitor& visit) {
    MonopolyElement::Fields(visit);
    FIELDS(idleRewardEffect, idleRewardFadeAnimation, backBlendImage, lapsInfoBlendImage, lapsTextInfo, claimDoneIcon,
           claimDoneAnimation);
}

MonopolyElement::TextList MonopolyLapsElement::TextToAnimateMaterial() const {
    TextList texts = MonopolyElement::TextToAnimateMaterial();
    texts.push_back(lapsTextInfo);
    return texts;
}

void MonopolyLapsElement::SetClaimed(bool claimed, bool isImmediately) {
    MonopolyElement::SetClaimed(claimed, isImmediately);
    Amount().Owner().SetActive(!claimed);  // the tick takes its place
    const auto settle = [this] {
        claimDoneIcon->SetActive(IsClaimed());
        claimDoneIcon->SetLocalScale(claimDoneAnimation.endValue);
    };
    if (isImmediately) return settle();
    claimDoneIcon->SetActive(true);
    claimDoneAnimation.Play({claimDoneIcon.Get(), &Engine::Node::SetLocalScale}, this, {this, settle}, !claimed);
}

void MonopolyLapsElement::RefreshVisual() {
    MonopolyElement::RefreshVisual();
    const bool isCurrency = RewardData() && RewardData()->Type() == RewardType::Currency;
    const float scale = isCurrency ? 1 : ScaleIconSkinsMultiplier;
    icon->Owner().SetLocalScale({scale, scale, scale});
}

// The glow of what can still be won

void MonopolyLapsElement::ShowIdleEffect() {
    idleRewardEffect.CreateAndPlayEffect();
    idleRewardEffect.SetAlpha(1);
}

void MonopolyLapsElement::HideIdleEffect() {
    if (!idleRewardEffect.IsCreated()) return;
    const auto fade = [this](float alpha) { idleRewardEffect.SetAlpha(alpha); };
    idleRewardFadeAnimation.Play({this, fade}, this, {this, &MonopolyLapsElement::StopIdleEffect});
}

// Icons

Engine::Sprite* MonopolyLapsElement::GetRewardActiveSprite(const Trazzle::RewardData& reward) const {
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(&reward))
        return Settings().FindLapsCurrencyActiveIcon(currency->currencyType);
    if (const auto* weapon = dynamic_cast<const WeaponSkinReward*>(&reward))
        return Settings().FindLapsWeaponSkinActiveIcon(weapon->skinType);
    if (const auto* shooter = dynamic_cast<const ShooterSkinReward*>(&reward))
        return Settings().FindLapsShooterSkinActiveIcon(shooter->skinType);
    LogUnknown(reward);
    return nullptr;
}

Engine::Texture* MonopolyLapsElement::GetRewardClaimedTexture(const Trazzle::RewardData& reward) const {
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(&reward))
        return Settings().FindLapsCurrencyClaimedIcon(currency->currencyType);
    if (const auto* weapon = dynamic_cast<const WeaponSkinReward*>(&reward))
        return Settings().FindLapsWeaponSkinClaimedIcon(weapon->skinType);
    if (const auto* shooter = dynamic_cast<const ShooterSkinReward*>(&reward))
        return Settings().FindLapsShooterSkinClaimedIcon(shooter->skinType);
    return nullptr;
}

}  // namespace Trazzle
