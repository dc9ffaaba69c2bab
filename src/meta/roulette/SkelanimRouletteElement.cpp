#include "meta/roulette/SkelanimRouletteElement.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "meta/roulette/SpinRouletteSettings.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::ComponentClass<SkelanimRouletteElement> component("SkelanimRouletteElement");

namespace {

void ShowIcon(const Engine::Ref<Engine::UiImage>& image, Engine::Sprite* sprite) {
    if (!image) return;
    image->SetEnabled(sprite != nullptr);
    image->SetPicture(sprite);
    if (sprite) image->SetNativeSize();
}

void Activate(const Engine::Ref<Engine::Node>& node, bool isActive) {
    if (node) node->SetActive(isActive);
}

}  // namespace

void SkelanimRouletteElement::RewardVisual::Fields(Engine::FieldVisitor& visit) {
    FIELDS(type, root, activeIcon, claimedIcon, textInfo, availableRoot, claimedRoot);
}

void SkelanimRouletteElement::Fields(Engine::FieldVisitor& visit) {
    FIELDS(back, rewardVisuals, idleRewardEffect, idleRewardEffectWorldRoot, idleRewardFadeAnimation,
           iconCurrencyTransform);
}

void SkelanimRouletteElement::SetupReward(const RewardRef& reward) {
    rewardData = reward;
    Redraw();
}

void SkelanimRouletteElement::Redraw() {
    const RewardType type = rewardData ? rewardData->Type() : RewardType::None;
    for (const RewardVisual& visual : rewardVisuals) Activate(visual.root, visual.type == type);
    if (!rewardData) return;
    const Look look = FindLook();
    const auto visual = std::ranges::find(rewardVisuals, type, &RewardVisual::type);
    if (visual == rewardVisuals.end()) return;
    Activate(visual->availableRoot, look.isAvailable);
    Activate(visual->claimedRoot, !look.isAvailable);
    if (visual->textInfo) visual->textInfo->SetText(look.text);
    ShowIcon(visual->activeIcon, look.active);
    ShowIcon(visual->claimedIcon, look.claimed);
}

SkelanimRouletteElement::Look SkelanimRouletteElement::FindLook() const {
    const SpinRouletteSettings& settings = *IngameData::Settings().spinRouletteSettings;
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(rewardData.get()))
        return {currency->UiRewardText(), settings.FindCurrencyIcon(currency->currencyType, currency->value), nullptr,
                true};
    if (const auto* skin = dynamic_cast<const ShooterSkinReward*>(rewardData.get()))
        return {"", settings.FindShooterSkinActiveIcon(skin->skinType),
                settings.FindShooterSkinClaimedIcon(skin->skinType), skin->IsAvailableForRewardPack()};
    if (const auto* skin = dynamic_cast<const WeaponSkinReward*>(rewardData.get()))
        return {"", settings.FindWeaponSkinActiveIcon(skin->skinType),
                settings.FindWeaponSkinClaimedIcon(skin->skinType), skin->IsAvailableForRewardPack()};
    CustomDebug::LogFormat("Not implemented logic for {0}", rewardData->Type());
    return {};
}

// The light of a win

void SkelanimRouletteElement::ShowWinEffect() {
    Engine::Tweens::Kill(this);
    idleRewardEffect.CreateAndPlayEffect();
    idleRewardEffect.SetParent(idleRewardEffectWorldRoot.Get());
    idleRewardEffect.SetAlpha(1);
}

void SkelanimRouletteElement::HideWinEffect() {
    const auto fade = [this](float alpha) { idleRewardEffect.SetAlpha(alpha); };
    idleRewardFadeAnimation.Play({this, fade}, this, {this, &SkelanimRouletteElement::StopWinEffect});
}

void SkelanimRouletteElement::Deinitialize() {
    Engine::Tweens::Kill(this);
    StopWinEffect();
}

}  // namespace Trazzle
