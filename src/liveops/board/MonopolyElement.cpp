/*
 * Holds what tiles with a reward have in common: two textures per tile, waiting and claimed, and
 * the blend between them. SetupReward comes first, as it creates the blend components that
 * SetClaimed relies on; RefreshVisual then fills in the icon and amount. Derived tiles choose the
 * sprites and may name more images to blend.
 */
#include "liveops/board/MonopolyElement.h"

#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "liveops/board/MonopolyVisualSettings.h"

namespace Trazzle {

const MonopolyVisualSettings& MonopolyElement::Settings() { return *IngameData::Settings().monopoly.visualSettings; }

void MonopolyElement::LogUnknown(const Trazzle::RewardData& reward) {
    Modules::General::CustomDebug::LogFormat("Not implemented logic for {0}", reward.Type());
}

void MonopolyElement::Fields(Engine::FieldVisitor& visit) { FIELDS(textInfo, icon, iconCurrencyTransform); }

void MonopolyElement::SetupReward(const RewardRef& reward) {
    rewardData = reward;
    // Done even without a reward, so that SetClaimed finds a component on each image of an empty
    // tile too.
    for (const auto& image : BlendImages()) {
        image->CreateTextureComponent(Settings().materialBlendAnimation);
        image->BlendTextureComponent()->Initialize();
    }
    if (!reward) return;
    const Engine::Sprite* active = GetRewardActiveSprite(*reward);
    // Blending works on whole textures, hence the page that the sprite lies on. A reward without a
    // sprite gives null here.
    icon->BlendTextureComponent()->SetupTextures(active ? active->Page() : nullptr, GetRewardClaimedTexture(*reward));
}

void MonopolyElement::SetClaimed(bool claimed, bool isImmediately) {
    isClaimed = claimed;
    for (const auto& image : BlendImages()) {
        BlendTextureComponent& look = *image->BlendTextureComponent();
        claimed ? look.BlendToSecond(isImmediately) : look.BlendToFirst(isImmediately);
    }
    const ColorAnimation& outline = Settings().materialTextOutlineAnimation;
    const ColorAnimation& text = Settings().materialTextAnimation;
    // The texts jump to the end or the beginning of their animations, the same colours that the
    // animated way arrives at.
    if (isImmediately) {
        SetOutlineColor(claimed ? outline.endValue : outline.beginValue);
        SetTextColor(claimed ? text.endValue : text.beginValue);
        return;
    }
    // Taking a reward plays forwards, giving it back to waiting plays backwards. Both run under
    // this tile's id, by which Deinitialize kills them.
    outline.Play({this, &MonopolyElement::SetOutlineColor}, this, nullptr, !claimed);
    text.Play({this, &MonopolyElement::SetTextColor}, this, nullptr, !claimed);
}

void MonopolyElement::SetOutlineColor(Engine::Color color) {
    for (const auto& text : TextToAnimateMaterial()) text->OwnMaterial().SetColor("_OutlineColor", color);
}

void MonopolyElement::SetTextColor(Engine::Color color) {
    for (const auto& text : TextToAnimateMaterial()) text->SetTint(color);
}

void MonopolyElement::RefreshVisual() {
    // An empty tile hides its icon and leaves the text as it was.
    icon->SetEnabled(rewardData != nullptr);
    if (!rewardData) return;
    const auto* currency = dynamic_cast<const CurrencyReward*>(rewardData.get());
    // Skins are known but have no amount, so they get an empty text and no log entry. Other kinds
    // are logged and still go on to the sprite lookup.
    const bool isLook = rewardData->Type() == RewardType::ShooterSkin || rewardData->Type() == RewardType::WeaponSkin;
    if (!currency && !isLook) LogUnknown(*rewardData);
    textInfo->SetText(currency ? currency->UiRewardText() : "");
    icon->SetPicture(GetRewardActiveSprite(*rewardData));
    icon->SetNativeSize();
}

void MonopolyElement::Deinitialize() {
    for (const auto& image : BlendImages()) {
        // The component is missing if SetupReward has never run.
        if (image->BlendTextureComponent()) image->BlendTextureComponent()->Deinitialize();
    }
    Engine::Tweens::Kill(this);
}

}  // namespace Trazzle
