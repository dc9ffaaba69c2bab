#include "meta/skins/UiSkinScreen.h"

#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerData.h"
#include "levels/looks/IngameCamera.h"
#include "meta/rewards/UiRewardReceiveScreen.h"
#include "presentation/screens/UiScreenManager.h"
#include "publisher/AD.h"

namespace Trazzle {

static const Engine::ComponentClass<UiShooterSkinScreen> shooterSkins("UiShooterSkinScreen");
static const Engine::ComponentClass<UiWeaponSkinScreen> weaponSkins("UiWeaponSkinScreen");
static const Engine::ComponentClass<UiPetSkinScreen> petSkins("UiPetSkinScreen");
static const Engine::ComponentClass<UiOutfitsSkinScreen> outfits("UiOutfitsSkinScreen");

void UiSkinScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(uiHudTopSelector, settingsButtons, currentLevelText, menuButtons, cameraOffsetSettings, dressingRoom);
}

// Coming and going

void UiSkinScreen::OnInitialize() {
    AnimatorScreen::OnInitialize();
    uiHudTopSelector.ShowActualUiHudTop();
    uiHudTopSelector.ActualUiHudTop().ShowBalances({CurrencyType::MansionHammers, CurrencyType::RollBones});
    currentLevelText->SetText(GameModeExtension::UiHeaderText(Player().LastPlayedMode()));
    scrollState = InitialScrollState();
    behaviours = InitialBehaviours();
}

void UiSkinScreen::Show() {
    AnimatorScreen::Show();
    const auto& [offset, animation] = cameraOffsetSettings;
    IngameCamera::Instance()->MoveLocalOffSetY(offset, animation.duration, animation.curve);
    RefreshBehaviour();
}

void UiSkinScreen::Hide() {
    DeinitializeButtons();
    if (UISkinScrollBehaviour* current = CurrentScrollBehaviour()) {
        current->Disable();
        current->SetShown(true);  // the shelf leaves with all that lies on it
    }
    AnimatorScreen::Hide();
}

void UiSkinScreen::Deinitialize() {
    rewards.End();
    uiHudTopSelector.ActualUiHudTop().DeinitializeCurrencyRefresh();
    if (UISkinScrollBehaviour* current = CurrentScrollBehaviour()) current->Clear();
    for (const auto& [state, behaviour] : behaviours) behaviour->Deinitialize();
    AnimatorScreen::Deinitialize();
}

// Tabs

UISkinScrollBehaviour* UiSkinScreen::CurrentScrollBehaviour() const {
    const auto* behaviour = behaviours.Find(scrollState);
    return behaviour ? behaviour->get() : nullptr;
}

void UiSkinScreen::RefreshBehaviour() {
    rewards.End();
    for (const auto& [state, behaviour] : behaviours) behaviour->Disable();
    UISkinScrollBehaviour* current = CurrentScrollBehaviour();
    if (!current) return;
    current->Enable();
    dressingRoom->SetNamedKind(scrollState);
    rewards.To(current->OnShouldReceiveReward, this, &UiSkinScreen::OnReceiveReward);
}

std::string UiSkinScreen::GetShowTabTriggerKey(SkinScreenState from, SkinScreenState to) const {
    return std::string((*behaviours.Find(from))->AnimatorTrigerKey()) + (*behaviours.Find(to))->AnimatorTrigerKey();
}

void UiSkinScreen::OnReceiveReward(const RewardRef& reward) {
    UiRewardReceiveScreen::Present("FxGUICharacterOpenShine",
                                   [reward](UiRewardReceiveScreen& screen) { screen.SetupReward(reward); }, {});
}

// Buttons

void UiSkinScreen::InitializeButtons() {
    for (const auto& button : settingsButtons) buttons.To(button->OnClick, this, &UiSkinScreen::SettingsButton_OnClick);
    for (const auto& button : menuButtons) buttons.To(button->OnClick, this, &UiSkinScreen::MenuButton_OnClicked);
}

void UiSkinScreen::SettingsButton_OnClick() {
    Ui::UiScreenManager::Instance()->ShowScreen(Trazzle::ScreenType::Settings);
}

void UiSkinScreen::MenuButton_OnClicked() {
    DeinitializeButtons();
    Hide([](AnimatorView&) { Ui::UiScreenManager::Instance()->ShowScreen(Trazzle::ScreenType::MainMenu); });
}

// All three kinds

void UiOutfitsSkinScreen::Fields(Engine::FieldVisitor& visit) {
    UiSkinScreen::Fields(visit);
    FIELDS(shooterSkinScrollData, weaponSkinScrollData, petSkinScrollData, shooterTabButton, weapontTabButton,
           petTabButton, tabButtonsAnimator, animationEventsListener);
}

UiSkinScreen::Behaviours UiOutfitsSkinScreen::InitialBehaviours() const {
    Behaviours created;
    created.Set(SkinScreenState::Shooter, std::make_shared<ShooterSkinScroll>(shooterSkinScrollData));
    created.Set(SkinScreenState::Weapon, std::make_shared<WeaponSkinScroll>(weaponSkinScrollData));
    created.Set(SkinScreenState::Pet, std::make_shared<PetSkinScroll>(petSkinScrollData));
    return created;
}

void UiOutfitsSkinScreen::Show() {
    UiSkinScreen::Show();
    Qe::AD::ShowHutui();
}

void UiOutfitsSkinScreen::InitializeButtons() {
    UiSkinScreen::InitializeButtons();
    buttons.To(shooterTabButton->OnClick, this, &UiOutfitsSkinScreen::ShooterTabButton_OnClick);
    buttons.To(weapontTabButton->OnClick, this, &UiOutfitsSkinScreen::WeaponTabButton_OnClick);
    buttons.To(petTabButton->OnClick, this, &UiOutfitsSkinScreen::PetTabButton_OnClick);
}

void UiOutfitsSkinScreen::ShowTab(SkinScreenState state) {
    const std::string trigger = GetShowTabTriggerKey(scrollState, state);
    animationEventsListener->AddListener({this, &UiOutfitsSkinScreen::RefreshBehaviour});
    tabButtonsAnimator->SetTrigger(trigger);
    scrollState = state;
    CurrentScrollBehaviour()->Clear();
}

}  // namespace Trazzle
