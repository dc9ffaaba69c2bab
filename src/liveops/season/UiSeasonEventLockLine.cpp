/*
 * Places the lock line at the height of a level and plays its skeleton, effects and sounds.
 * Initialize has to run first: it stores the settings and the two sizes that the position is
 * worked out from. An index goes through CalculateTargetPositionY into SetPosition, which either
 * jumps there or hides the line, moves it after a delay and shows it again. The methods registered
 * by name below let animations drive the padlock.
 */
#include "liveops/season/UiSeasonEventLockLine.h"

#include "engine/device/Screen.h"
#include "engine/scene/ComponentMethods.h"
#include "game/IngameData.h"
#include "liveops/season/SeasonEventVisualSettings.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/screens/AnimationKeys.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Engine::RectTransform;
using Engine::Tweens;
using Engine::Vector3;
using Keys = AnimationKeys::SeasonEvent;

static const Engine::ComponentClass<UiSeasonEventLockLine> component("UiSeasonEventLockLine");
static const Engine::ComponentMethods<UiSeasonEventLockLine> methods{
    {"Rest", &UiSeasonEventLockLine::Rest},
    {"PlayAnimation", &UiSeasonEventLockLine::PlayAnimation},
    {"PlayUnlockFx", &UiSeasonEventLockLine::PlayUnlockFx},
    {"PlayFx", &UiSeasonEventLockLine::PlayFx},
    {"PlaySfx", &UiSeasonEventLockLine::PlaySfx}};

void UiSeasonEventLockLine::Fields(Engine::FieldVisitor& visit) {
    FIELDS(lockLineRoots, lockBackground, lockBackgroundAdditionalHeight, animator, lockSkeletonAnimation, fxRoot);
}

// Until this has run, both sizes are zero, so any index would give height 0, and an animated move
// would have no settings to read. It also turns effects back on after an earlier
// SetFxEnabled(false).
void UiSeasonEventLockLine::Initialize(float elementsHeightValue, float topOffsetValue) {
    settings = IngameData::Settings().seasonEvent.seasonEventVisualSettings;
    elementsHeight = elementsHeightValue;
    topOffset = topOffsetValue;
    isFxEnabled = true;
}

void UiSeasonEventLockLine::SetupLockBackgroundHeight(float value) {
    // The extra height is added after the comparison, so it comes on top of the screen height too.
    // With a value of 1500, a screen of 1920 and an extra 200, the background becomes 2120 high.
    // The cast is needed because std::max takes two arguments of one type.
    const float height = std::max(value, static_cast<float>(Engine::Screen::Height()));
    lockBackground->SetSizeDelta({lockBackground->SizeDelta().x, height + lockBackgroundAdditionalHeight});
}

// Below the first level there is nothing to divide, so there it hides under the edge.
float UiSeasonEventLockLine::CalculateTargetPositionY(int index) const {
    // With an offset of 50 and levels 200 high, index 0 gives -60, index 1 gives 250 and index 2
    // gives 450.
    return (index == 0 ? -1.2f * topOffset : topOffset) + elementsHeight * static_cast<float>(index);
}

void UiSeasonEventLockLine::SetPositionByIndex(int index, bool isImmediately) {
    SetPosition(CalculateTargetPositionY(index), isImmediately, Keys::ShowLockLine, Keys::HideLockLine);
}

void UiSeasonEventLockLine::SetPosition(float targetPositionY, bool isImmediately, std::string_view showAnimationKey,
                                        std::string_view hideAnimationKey) {
    if (isImmediately) {
        animator->SetTrigger(Keys::ForceShowLockLine);
        for (const auto& root : lockLineRoots) root->SetAnchoredPosition({root->AnchoredPosition().x, targetPositionY});
        return;
    }
    // This comes before the start positions are read below, so that a new move does not compete
    // with one still under way.
    Tweens::CompleteSilently(this);
    animator->SetTrigger(hideAnimationKey);
    // A copy, because the delay and both end points are written into it and the shared settings
    // must keep their own values.
    VectorAnimation move = settings->lockLineMoveAnimation;
    move.SetupDelay(settings->GetLockLineMoveDelayAfterAnimation(hideAnimationKey == Keys::ShortHideLockLine));
    for (const auto& root : lockLineRoots) {
        // Taken from the root itself, since roots may differ in x and z; the move changes y alone.
        const Vector3 begin = root->AnchoredPosition3D();
        move.SetupBeginValue(begin);
        move.SetupEndValue({begin.x, targetPositionY, begin.z});
        // The key is copied into a string because the callback runs after this method has
        // returned, when the text behind the view may be gone.
        const auto show = [this, key = std::string(showAnimationKey)] { animator->SetTrigger(key); };
        move.Play({root.Get(), &RectTransform::SetAnchoredPosition3D}, this, {this, show}).OnStart(this, [] {
            SoundManager::Instance()->PlayOneShot(AudioKeys::Ingame::CHALLENGE_PROGRESSBAR_VERTICAL);
        });
    }
}

void UiSeasonEventLockLine::PlayAnimation(const std::string& anim) {
    lockSkeletonAnimation->State()->SetAnimation(0, anim, false);
}

// PlayAnimation plays once on track 0, so the looping initial animation has to be put back on that
// same track.
void UiSeasonEventLockLine::Rest() {
    lockSkeletonAnimation->State()->SetAnimation(0, lockSkeletonAnimation->InitialAnimation(), true);
}

void UiSeasonEventLockLine::PlayUnlockFx() { PlayFx(EffectKeys::FxGUISeasonPassLineLockTrailShine); }

// PlayUnlockFx passes through here as well, so the switch covers both. PlaySfx does not look at
// it.
void UiSeasonEventLockLine::PlayFx(const std::string& fxKey) {
    if (isFxEnabled) EffectManager::Instance()->PlaySystemOnce(fxKey, fxRoot->Position(), {}, fxRoot.Get());
}

void UiSeasonEventLockLine::PlaySfx(const std::string& key) { SoundManager::Instance()->PlayOneShot(key); }

}  // namespace Trazzle
