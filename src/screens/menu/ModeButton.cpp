/*
 * Shows a game mode's button as open, locked or next to be unlocked, with its level number.
 * Initialize fetches the player's statistics, and RefreshVisual redraws the button from them and
 * from the forced lock. SetButtonLocked changes that lock and redraws, so Initialize has to come
 * first.
 */
#include "screens/menu/ModeButton.h"

#include "engine/scene/ComponentMethods.h"
#include "game/GameServices.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/PlayerModesData.h"
#include "game/player/PlayerStatisticService.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle::Ui {

static const Engine::ComponentClass<ModeButton> component("ModeButton");
static const Engine::ComponentMethods<ModeButton> methods{{"PlayUnlockFx", &ModeButton::PlayUnlockFx}};

void ModeButton::Fields(Engine::FieldVisitor& visit) {
    FIELDS(root, scaleRoot, playButton, mode, enabledObjects, disabledObjects, unlockAmountText, unlockImage,
           unlockShadowImage, levelAmountText, uiPlankNameText);
}

void ModeButton::Initialize() {
    mainAnimator = Get<Engine::Animator>();
    mainAnimator->SetTrigger(IdleTrigger);
    playButton->OnClick.Add(this, &ModeButton::PlayButton_OnClick);
    playerStatisticService = &GameServices::Instance()->PlayerStatisticService();
    // Comes last, since it reads the statistics service set just above.
    RefreshVisual();
}

void ModeButton::Deinitialize() { playButton->OnClick.Remove(this, &ModeButton::PlayButton_OnClick); }

void ModeButton::RefreshVisual() {
    if (GameModeExtension::IsExcludedFromLoad(mode)) return;
    const PlayerModesData& modes = playerStatisticService->ModesData();
    const bool isOpen = modes.IsModeOpen(mode);
    const bool isEnabled = isOpen && !isForceLocked;
    for (const auto& object : enabledObjects) object->SetActive(isEnabled);
    for (const auto& object : disabledObjects) object->SetActive(!isEnabled);
    // The index counts from 0, so the first level reads 1.
    if (levelAmountText) levelAmountText->SetText(std::to_string(GameModeExtension::GetCurrentLevelIndex(mode) + 1));
    // An open mode under a forced lock shows a full 100%, the next locked mode 50%, and others
    // show no progress.
    ShowUnlockProgress(modes.NextLockedMode() == mode || (isOpen && isForceLocked), isOpen ? 1 : 0.5f);
}

void ModeButton::ShowUnlockProgress(bool isShown, float amount) {
    for (const auto& image : {unlockImage, unlockShadowImage}) {
        // The images are optional, as is the text below; hidden progress means an empty fill.
        if (image) image->SetFillAmount(isShown ? amount : 0);
    }
    if (!unlockAmountText) return;
    unlockAmountText->SetText(Engine::Format("{0}%", static_cast<int>(amount * 100)));
    unlockAmountText->Owner().SetActive(isShown);
}

void ModeButton::SetButtonLocked(bool locked) {
    isForceLocked = locked;
    RefreshVisual();
}

void ModeButton::PlayUnlockFx() {
    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUIMenuNewModeOpen, {}, {}, &scaleRoot->Owner(),
                                              TransformMode::Local);
    // Lifts the forced lock and redraws; a mode that is open then shows its enabled objects.
    SetButtonLocked(false);
}

}  // namespace Trazzle::Ui
