/*
 * Shows won rewards in one of two layouts, one for a single reward and one for several. Present
 * opens the screen and lets its caller's setup call SetupReward, which enables the fitting
 * behaviour and fills it. The button of a behaviour then applies the rewards and hides the screen.
 * The behaviours exist from OnInitialize to Deinitialize, and setup works only between these.
 */
#include "meta/rewards/UiRewardReceiveScreen.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "meta/rewards/SkinPictures.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/utility/TextExtensions.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::ComponentClass<UiRewardReceiveScreen> component("UiRewardReceiveScreen");

namespace {

constexpr int lightOrders = 20;

void SetActive(const std::vector<Engine::Ref<Engine::Node>>& nodes, bool isActive) {
    for (const auto& node : nodes) node->SetActive(isActive);
}

}  // namespace

// Figures

void UiRewardReceiveScreenSkinHandler::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(shooterSkinAnimation, shooterRewardRoots, weaponRewardRoots, weaponSkinIcon, petSkinAnimation,
           petRewardRoots, namePlate, nameText);
}

// At most one of the three figures is visible; for any other type, all three are hidden.
void UiRewardReceiveScreenSkinHandler::ShowFigure(RewardType type) const {
    data.shooterSkinAnimation->Owner().SetActive(type == RewardType::ShooterSkin);
    data.weaponSkinIcon->Owner().SetActive(type == RewardType::WeaponSkin);
    data.petSkinAnimation->Owner().SetActive(type == RewardType::PetSkin);
}

void UiRewardReceiveScreenSkinHandler::ShowKind(RewardType type) const {
    ShowFigure(type);
    SetActive(data.shooterRewardRoots, type == RewardType::ShooterSkin);
    SetActive(data.weaponRewardRoots, type == RewardType::WeaponSkin);
    SetActive(data.petRewardRoots, type == RewardType::PetSkin);
    // Resets the name left by an earlier reward; the Setup methods write the new one.
    ShowName({});
}

void UiRewardReceiveScreenSkinHandler::ShowName(std::string_view look) const {
    SkinPictures::ShowName(*data.namePlate, *data.nameText, look);
}

void UiRewardReceiveScreenSkinHandler::SetupReward(const RewardData& reward) const {
    // Has to come first, because it resets the name that the branches below set.
    ShowKind(reward.Type());
    if (const auto* shooter = dynamic_cast<const ShooterSkinReward*>(&reward)) {
        SetupShooterSkin(shooter->skinType);
    } else if (const auto* weapon = dynamic_cast<const WeaponSkinReward*>(&reward)) {
        SetupWeaponSkin(weapon->skinType);
    } else if (const auto* pet = dynamic_cast<const PetSkinReward*>(&reward)) {
        SetupPetSkin(pet->skinType);
    } else {
        CustomDebug::LogFormat("Not implemented logic for type {0} in {1}", reward.Type(),
                               "UiRewardReceiveScreenSkinHandler");
    }
}

// Changes the figure and the name, but not the roots that belong to each kind. Those are switched
// by ShowKind, so a direct call leaves them as they were.
void UiRewardReceiveScreenSkinHandler::SetupShooterSkin(ShooterSkinType type) const {
    ShowFigure(RewardType::ShooterSkin);
    SkinPictures::Show(*data.shooterSkinAnimation, type);
    ShowName(Engine::NameOf(type));
}

void UiRewardReceiveScreenSkinHandler::SetupWeaponSkin(WeaponSkinType type) const {
    ShowFigure(RewardType::WeaponSkin);
    SkinPictures::Show(*data.weaponSkinIcon, type);
    ShowName(Engine::NameOf(type));
}

// Currency has no figure of its own and borrows the icon of the weapon skins, at a smaller scale.
// The name and the roots of each kind are not touched.
void UiRewardReceiveScreenSkinHandler::SetupCurrency(const CurrencyReward& reward) const {
    ShowFigure(RewardType::WeaponSkin);
    SkinPictures::Show(*data.weaponSkinIcon, reward.GetUiSprite(), SkinPictures::SmallIconScale);
}

void UiRewardReceiveScreenSkinHandler::SetupPetSkin(PetSkinType type) const {
    ShowFigure(RewardType::PetSkin);
    SkinPictures::Show(*data.petSkinAnimation, type);
    ShowName(Engine::NameOf(type));
}

// Layouts

void UiRewardReceiveBehaviour::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(rootObject, skinData, idleShineEffect, applyButton);
}

void UiRewardReceiveBehaviour::PlayFx() {
    data.idleShineEffect.CreateAndPlayEffect(lightOrders);
    SoundManager::Instance()->PlaySound("skin_new_open");
}

void UiRewardReceiveBehaviour::ApplyButton_OnClick() {
    // Applied before hiding, so whatever runs once the screen is hidden finds the reward already
    // given.
    Apply();
    screen.Hide();
}

void UiRewardReceiveScreenSkinBehaviour::SetupReward(const Rewards& rewards) {
    // Keeps no more than the first reward: of three, one remains. The check for an empty list
    // keeps the end of the range from passing the end of the vector.
    rewardData.assign(rewards.begin(), rewards.begin() + (rewards.empty() ? 0 : 1));
    if (!rewardData.empty() && rewardData.front()) skinHandler.SetupReward(*rewardData.front());
    PlayFx();
}

void UiRewardReceiveScreenSkinBehaviour::Apply() {
    // Without a reward a warning is logged, and the click still hides the screen.
    if (!rewardData.empty() && rewardData.front()) return rewardData.front()->Apply();
    CustomDebug::LogWarningFormat("Attempt to receive null reward data in {0}", "UiRewardReceiveScreenSkinBehaviour");
}

void UiRewardReceiveScreenSeveralBehaviour::UiCurrencyData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(currencyType, root, text, icon);
}

void UiRewardReceiveScreenSeveralBehaviour::Data::Fields(Engine::FieldVisitor& visit) {
    UiRewardReceiveBehaviour::Data::Fields(visit);
    FIELDS(uiCurrencyData, newLookRoot);
}

void UiRewardReceiveScreenSeveralBehaviour::SetupReward(const Rewards& rewards) {
    rewardData = rewards;
    // Picks the first skin in the list and skips empty references. Further skins stay in
    // rewardData but get no figure.
    const auto look = std::ranges::find_if(rewards, [](const RewardRef& reward) {
        return reward && std::ranges::find(RewardData::SkinsRewardTypes, reward->Type()) !=
                             std::end(RewardData::SkinsRewardTypes);
    });
    if (newLookRoot) newLookRoot->SetActive(look != rewards.end());
    if (look != rewards.end()) {
        // A skin takes precedence over currency. Without one, the last reward supplies the icon if
        // it is a currency, so the order of the list decides: the caller should put the one to
        // feature at the end.
        skinHandler.SetupReward(**look);
    } else if (const auto* best =
                   dynamic_cast<const CurrencyReward*>(rewards.empty() ? nullptr : rewards.back().get())) {
        skinHandler.SetupCurrency(*best);
    }
    for (const UiCurrencyData& row : uiCurrencyData) {
        // Kept apart from the sum, so that a currency won with a value of 0 still shows its row.
        bool isWon = false;
        float sum = 0;
        for (const RewardRef& reward : rewards) {
            const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get());
            if (!currency || currency->currencyType != row.currencyType) continue;
            isWon = true;
            // Rewards of one currency are merged into a single row: 100 and 50 read as 150.
            sum += currency->value;
        }
        row.root->SetActive(isWon);
        row.text->SetText(FloatExtension::ToShortFormat(sum, false));
    }
    PlayFx();
}

// Screen

void UiRewardReceiveScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(skinBehaviourData, severalRewardBehaviourData);
}

void UiRewardReceiveScreen::Present(const std::string& fxKey, const Engine::Action<UiRewardReceiveScreen&>& setup,
                                    const Engine::Action<>& onHidden) {
    // Holds copies of the key and the setup, since the references passed to Present may be gone by
    // the time the screen is prepared.
    const auto prepare = [fxKey, setup](AnimatorView& view) {
        auto* screen = dynamic_cast<UiRewardReceiveScreen*>(&view);
        if (!screen) return;
        // Comes before setup, because SetupReward plays the effect and needs its key by then.
        screen->SetupFxKey(fxKey);
        setup(*screen);
    };
    const auto finish = [onHidden](AnimatorView&) { onHidden(); };
    // If the screen cannot be shown, the callback runs right away, so a caller waiting for it is
    // not left hanging.
    if (!Ui::UiScreenManager::Instance()->ShowScreen(Trazzle::ScreenType::SpinReward, {}, finish, prepare)) onHidden();
}

void UiRewardReceiveScreen::OnInitialize() {
    AnimatorScreen::OnInitialize();
    // Each behaviour gets a reference to this screen, which it uses to hide it, and to its own
    // part of the layout data.
    behaviours.Set(State::SkinReward, std::make_shared<UiRewardReceiveScreenSkinBehaviour>(skinBehaviourData, *this));
    behaviours.Set(State::SeveralReward,
                   std::make_shared<UiRewardReceiveScreenSeveralBehaviour>(severalRewardBehaviourData, *this));
}

// Effects are stopped and behaviours closed while they still exist; the base is closed last, in
// reverse of OnInitialize.
void UiRewardReceiveScreen::Deinitialize() {
    for (const auto& [state, behaviour] : behaviours) {
        behaviour->StopFx();
        behaviour->Deinitialize();
    }
    behaviours.Clear();
    AnimatorScreen::Deinitialize();
}

void UiRewardReceiveScreen::InitializeButtons() {
    // Connects the buttons of both layouts, so it does not matter which one is chosen later.
    for (const auto& [state, behaviour] : behaviours) behaviour->InitializeButtons();
}

void UiRewardReceiveScreen::DeinitializeButtons() {
    for (const auto& [state, behaviour] : behaviours) behaviour->DeinitializeButtons();
}

void UiRewardReceiveScreen::SetupFxKey(const std::string& key) {
    // Goes to both behaviours, as the layout is not chosen until SetupReward.
    for (const auto& [state, behaviour] : behaviours) behaviour->SetupFxKey(key);
}

void UiRewardReceiveScreen::SetupReward(const RewardRef& reward) {
    SetBehaviour(State::SkinReward);
    // Wraps the single reward in a list, since both behaviours share one interface.
    currentBehaviour->SetupReward({reward});
}

void UiRewardReceiveScreen::SetupReward(const Rewards& rewards) {
    SetBehaviour(State::SeveralReward);
    currentBehaviour->SetupReward(rewards);
}

void UiRewardReceiveScreen::SetBehaviour(State state) {
    // Everything is disabled before one is enabled, so a screen used again does not show both
    // layouts. Callers use currentBehaviour straight afterwards, so the state must have been
    // registered in OnInitialize.
    for (const auto& [other, behaviour] : behaviours) behaviour->Disable();
    if (const auto* behaviour = behaviours.Find(state)) {
        currentBehaviour = *behaviour;
        currentBehaviour->Enable();
    }
}

// Stops the effects of both layouts, whichever is visible, and leaves the behaviours ready for
// use.
void UiRewardReceiveScreen::StopEffect() {
    for (const auto& [state, behaviour] : behaviours) behaviour->StopFx();
}

}  // namespace Trazzle
