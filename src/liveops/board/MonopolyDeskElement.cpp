/*
 * Adds to the common tile what a board cell needs: it rises and sinks, lights up on the way, plays
 * effects at its own place and picks icons by its colour. Both the immediate and the animated bump
 * end in Raise, which sets place and light together.
 */
#include "liveops/board/MonopolyDeskElement.h"

#include "liveops/board/MonopolyVisualSettings.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

static const Engine::ComponentClass<MonopolyDeskElement> component("MonopolyDeskElement");

void MonopolyDeskElement::Fields(Engine::FieldVisitor& visit) {
    MonopolyElement::Fields(visit);
    // Stored as "colorType", unlike the member's name, so renaming the key would lose the authored
    // value.
    visit("colorType", type);
    FIELDS(backUpRectTransform, backUpBlendImage, backDownBlendImage, light);
}

void MonopolyDeskElement::PlayBumpAnimation(bool isBumped, bool isImmediately) {
    // Fetched once, and before anything else, because Raise reads its begin and end values.
    if (!bumpAnimation) bumpAnimation = Settings().deskElementBumpAnimation;
    if (isImmediately) return Raise(isBumped ? bumpAnimation->endValue : bumpAnimation->beginValue);
    // Sinking is the same animation played backwards.
    bumpAnimation->Play({this, &MonopolyDeskElement::Raise}, this, nullptr, !isBumped);
}

void MonopolyDeskElement::Raise(Engine::Vector3 place) {
    backUpRectTransform->SetAnchoredPosition(place.XY());
    const float height = bumpAnimation->endValue.y - bumpAnimation->beginValue.y;
    // The light follows the share of the way: from 0 to 20, a place of 15 gives 0.75. The clamp
    // holds it in range if the motion overshoots, and the check avoids dividing by 0 when the
    // animation has no height.
    if (light && height != 0) light->SetAlpha(Engine::Clamp01((place.y - bumpAnimation->beginValue.y) / height));
}

void MonopolyDeskElement::ShowWinEffect() { PlayEffect(EffectKeys::FxGUIMonopolyStep); }
void MonopolyDeskElement::ShowLapsFinishEffect() { PlayEffect(EffectKeys::FxGUIMonopolyStepFullCycle); }

void MonopolyDeskElement::PlayEffect(const char* key) {
    EffectManager::Instance()->PlaySystemOnce(key, Owner().Position(), Owner().Rotation());
}

Engine::Sprite* MonopolyDeskElement::GetRewardActiveSprite(const Trazzle::RewardData& reward) const {
    const auto* currency = dynamic_cast<const CurrencyReward*>(&reward);
    if (currency) return Settings().FindDeskCurrencyActiveIcon(type, currency->currencyType);
    LogUnknown(reward);
    return nullptr;
}

Engine::Texture* MonopolyDeskElement::GetRewardClaimedTexture(const Trazzle::RewardData& reward) const {
    const auto* currency = dynamic_cast<const CurrencyReward*>(&reward);
    // Silent for an unknown reward, as SetupReward asks for the active sprite first and that has
    // logged it.
    return currency ? Settings().FindDeskCurrencyClaimedIcon(type, currency->currencyType) : nullptr;
}

}  // namespace Trazzle
