/*
 * Shows the shooter who lives in a room, or a preview of him while he isn't bought. Refresh picks
 * one of four states from three facts: whether the room is completed, whether that was already
 * known, and whether the skin is bought. ShooterAnimationHandler turns the choice into animator
 * triggers and character animations. During a swipe only the preview is put away and brought back.
 */
#include "liveops/mansion/UiMansionRoomShooter.h"

#include "core/store/CustomDebug.h"
#include "game/GameServices.h"
#include "game/IShopService.h"
#include "game/IngameData.h"
#include "levels/looks/SkelanimUtility.h"
#include "liveops/mansion/MansionRewardPackSettings.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "presentation/effects/EffectKeys.h"

namespace Trazzle {

static const Engine::ComponentClass<ShooterAnimationHandler> handlerClass("ShooterAnimationHandler");
static const Engine::ComponentClass<UiMansionRoomShooter> component("UiMansionRoomShooter");

namespace {

// Show and Hide serve the methods that animate the change, Shown and Hidden those that end in it
// immediately.
constexpr const char* ShowTrigger = "Show";
constexpr const char* Shown = "Shown";
constexpr const char* HideTrigger = "Hide";
constexpr const char* Hidden = "Hidden";

}  // namespace

// The animations

void ShooterAnimationHandler::Fields(Engine::FieldVisitor& visit) {
    FIELDS(previewAnimator, previewButton, characterAnimation, showAnimation, idleAnimation,
           isCharacterSeparateAnimation, additionalAnimation, additionalAnimationName);
}

void ShooterAnimationHandler::ShowCharacterImmediately() const {
    Change(true, false, Hidden);
    // The idle animation may be left empty, and then the character keeps the one it has.
    if (!idleAnimation.empty()) SkelanimUtility::SafeSetAnimation(*characterAnimation, idleAnimation, 0, true);
    PlayAdditional();
}

void ShooterAnimationHandler::ShowCharacter() const {
    Change(true, false, HideTrigger);
    SkelanimUtility::SafeSetAnimation(*characterAnimation, showAnimation, 0, true);
    PlayAdditional();
}

void ShooterAnimationHandler::ShowPreviewImmediately() const { Change(false, true, Shown); }
void ShooterAnimationHandler::ShowPreview() const { Change(false, true, ShowTrigger); }
void ShooterAnimationHandler::HidePreview() const { Change(false, false, HideTrigger); }
void ShooterAnimationHandler::HideAllImmediately() const { Change(false, false, Hidden); }

// This doesn't go through Change, which would also switch off a separate character. Refresh calls
// it just after ShowCharacter, when the character has to stay.
void ShooterAnimationHandler::HidePreviewImmediately() const {
    SetPreview(false, Hidden);
    previewButton->Owner().SetActive(false);
}

// Only a character with an animation of its own is switched on and off here. Otherwise its node is
// left alone and just the preview changes.
void ShooterAnimationHandler::Change(bool hasCharacter, bool hasPreview, const char* trigger) const {
    if (isCharacterSeparateAnimation) characterAnimation->Owner().SetActive(hasCharacter);
    SetPreview(hasPreview, trigger);
}

void ShooterAnimationHandler::SetPreview(bool isUsable, const char* trigger) const {
    // The button can be pressed only in the states that show the preview, so a press can't land
    // while it is hiding.
    previewButton->SetInteractable(isUsable);
    previewAnimator->SetTrigger(trigger);
}

void ShooterAnimationHandler::PlayAdditional() const {
    if (additionalAnimation && !additionalAnimationName.empty())
        SkelanimUtility::SafeSetAnimation(*additionalAnimation, additionalAnimationName, 0, true);
}

// The inhabitant

void UiMansionRoomShooter::Fields(Engine::FieldVisitor& visit) {
    FIELDS(previewIconImage, shooterSkinType, animationHandler, animationEffectsPlayer, appearFxRoot);
}

// Asked of the shop each time and not kept, so a purchase shows at the next Refresh or swipe.
bool UiMansionRoomShooter::IsBought() const {
    return GameServices::Instance()->ShopService().ShooterSkins().IsBought(shooterSkinType);
}

void UiMansionRoomShooter::Initialize(bool isCompleted, Ui::UiMansionSwipe& swipe) {
    // A missing image is logged and the rest still runs, as the room needs the swipe listeners and
    // effects anyway. If the settings have no sprite, the image keeps its picture.
    if (!previewIconImage) {
        Modules::General::CustomDebug::Log("Missing preview icon image reference in: " + Owner().Name());
    } else if (Engine::Sprite* sprite =
                   IngameData::Settings().mansionRewardPackSettings->GetPreviewSprite(shooterSkinType)) {
        previewIconImage->SetPicture(sprite);
        // The size comes from the picture, so the picture has to be set first.
        previewIconImage->SetNativeSize();
    }
    // A room completed before the screen opened counts as already seen, so Refresh shows its state
    // without animation.
    wasCompleted = isCompleted;
    listening.To(swipe.OnSwipeBegin, this, &UiMansionRoomShooter::Swipe_OnSwipeBegin);
    listening.To(swipe.OnSwipeEnd, this, &UiMansionRoomShooter::Swipe_OnSwipeEnd);
    for (AnimationEffectPlayer& player : animationEffectsPlayer) player.Initialize();
}

void UiMansionRoomShooter::Deinitialize() {
    for (AnimationEffectPlayer& player : animationEffectsPlayer) player.Deinitialize();
    listening.End();
}

// An unfinished room hides everything and leaves wasCompleted alone. On the first Refresh after
// completion a shooter not bought gets the animated preview, and a bought one appears with an
// effect. Later calls show the same results immediately. If he is bought while his preview stands,
// the next call takes the immediate path to the character.
void UiMansionRoomShooter::Refresh(bool isCompleted) {
    if (!isCompleted) return animationHandler->HideAllImmediately();
    const bool isFirstTime = !std::exchange(wasCompleted, true);
    if (!IsBought()) return isFirstTime ? animationHandler->ShowPreview() : animationHandler->ShowPreviewImmediately();
    if (!isFirstTime) return animationHandler->ShowCharacterImmediately();
    animationHandler->ShowCharacter();
    // ShowCharacter has only started to hide the preview; this ends it at once and switches its
    // button off, so the two don't overlap.
    animationHandler->HidePreviewImmediately();
    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUICottageCharAppear, {}, {}, appearFxRoot.Get(),
                                              TransformMode::Local);
}

void UiMansionRoomShooter::Swipe_OnSwipeBegin() {
    // A bought shooter stays in view while the rooms move, and an unfinished room has no preview
    // to hide.
    if (wasCompleted && !IsBought()) animationHandler->HidePreview();
}

void UiMansionRoomShooter::Swipe_OnSwipeEnd() {
    // The same test as at the start of the swipe, so the preview comes back just where it was put
    // away, unless the skin was bought in between.
    if (wasCompleted && !IsBought()) animationHandler->ShowPreview();
}

}  // namespace Trazzle
