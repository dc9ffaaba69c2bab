#include "meta/skins/SkinScroll.h"

#include <algorithm>

#include "engine/animation/Tweens.h"
#include "engine/scene/Template.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/IShopService.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/looks/WeaponSkinSettings.h"
#include "levels/progress/LevelContext.h"
#include "meta/offers/AdsSkinPanelsSettings.h"
#include "meta/offers/UiPanelRewardController.h"
#include "meta/proposals/IProposable.h"
#include "meta/shop/PetSkinsShop.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "meta/shop/WeaponSkinsShop.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/tweens/Nudge.h"

namespace Trazzle {

static constexpr int rows = 2;
static constexpr int columnsInView = 6;

void UiSkinScrollData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(tabRoot, cardsRoot, content, scrollRect, cardBlueprint, rewardRoot, rewardButton, disabledRewardButton,
           timeLeftRewardText, rewardButtonAnimator, hint, gaps);
}

// Coming and going

template <class Card>
void UiSkinScroll<Card>::Enable() {
    SetShown(true);
    data.rewardButton->Initialize(VideoPlacementKey(), Ui::RewardedVideoButton::AdModule::RewardedVideo, false,
                                  data.rewardRoot.Get(), false);
    listening.To(data.rewardButton->OnVideoShowEnded, this, &UiSkinScroll::OnReceiveReward);
    data.rewardButton->InitializeButtons();
    if (!contentRoutine) contentRoutine = SceneActorLifecycle::PlayFiberlet(SetupContent());
    listening.To(SceneActorLifecycle::OnUpdate, this, &UiSkinScroll::RefreshProposalView);
    listening.To(data.gaps->On(Engine::PointerEventType::PointerClick), this, &UiSkinScroll::Gaps_OnClick);
}

template <class Card>
void UiSkinScroll<Card>::Disable() {
    StopListening();
    if (data.rewardButton) {
        data.rewardButton->Deinitialize();
        data.rewardButton->DeinitializeButtons();
    }
    SceneActorLifecycle::StopPlayingFibrelet(std::exchange(contentRoutine, {}));
    SetShown(false);
}

template <class Card>
void UiSkinScroll<Card>::SetShown(bool value) {
    if (data.tabRoot) data.tabRoot->SetActive(value);
}

template <class Card>
void UiSkinScroll<Card>::Deinitialize() {
    Disable();
    Engine::Tweens::CompleteAll();
}

template <class Card>
void UiSkinScroll<Card>::Clear() {
    if (data.rewardRoot) data.rewardRoot->SetActive(false);
    for (const auto& card : std::exchange(cards, {})) {
        if (!card) continue;
        card->Deinitialize();
        card->Owner().Destroy();
    }
}

// Cards

template <class Card>
std::vector<Engine::Ref<Card>> UiSkinScroll<Card>::CreateCardsOf(const std::vector<SkinType>& skins) const {
    std::vector<Engine::Ref<Card>> created;
    for (const SkinType skin : skins) {
        Card* card = Engine::Instantiate(*data.cardBlueprint, data.cardsRoot.Get()).template Get<Card>();
        card->SetupType(skin);
        created.push_back(card);
    }
    return created;
}

template <class Card>
void UiSkinScroll<Card>::Refresh() {
    Clear();
    cards = CreateCards();
    PlaceInRows();
    for (const auto& card : cards) {
        card->Initialize();
        card->RefreshView();
    }
    RefreshRewardButton();
    const bool ownsAll = OwnsAll();
    if (ownsAll) data.hint->SetTerm("wardrobe/all");
    data.gaps->Owner().SetActive(!ownsAll);
    RefreshProposalView();
}

// What fits into the view fills its upper row first; more cards make the rows longer.
template <class Card>
void UiSkinScroll<Card>::PlaceInRows() const {
    const int columns = std::max(columnsInView, (static_cast<int>(cards.size()) + rows - 1) / rows);
    if (auto* grid = data.cardsRoot->template Get<Engine::GridLayoutGroup>())
        grid->SetConstraint(Engine::GridLayoutGroup::Constraint::FixedColumnCount, columns);
}

template <class Card>
Engine::Routine UiSkinScroll<Card>::SetupContent() {
    Refresh();
    for (const auto& card : cards) card->PlayDisabledAnimation();
    if (data.rewardButtonAnimator && data.rewardButtonAnimator->Owner().IsActive()) {
        data.rewardButtonAnimator->SetTrigger("Disabled");
        data.rewardButtonAnimator->Advance(0);
    }
    co_await Engine::EndOfFrame();
    ShowCards();
}

template <class Card>
void UiSkinScroll<Card>::ShowCards() {
    ScrollToWorn();
    for (const auto& card : cards) card->PlayShowAnimation();
    if (data.rewardButtonAnimator && data.rewardButtonAnimator->Owner().IsActive()) {
        data.rewardButtonAnimator->ResetTrigger("Disabled");
        data.rewardButtonAnimator->SetTrigger("Show");
    }
}

template <class Card>
void UiSkinScroll<Card>::ScrollToWorn() const {
    const auto worn = std::ranges::find_if(cards, [](const auto& card) { return card->IsActive(); });
    if (worn == cards.end()) return;
    Engine::RectTransform& content = *data.content;
    const Engine::Node& space = data.scrollRect->Owner();
    const auto place = [&space](const Engine::Node& node) { return space.ToLocal(node.Position()).x; };
    const float half = (content.Width() - data.scrollRect->Viewport().Width()) * 0.5f;
    const float offset = place(content.Owner()) - place((*worn)->Owner());
    content.SetAnchoredPosition({half < 0 ? 0 : std::clamp(offset, -half, half), content.AnchoredPosition().y});
}

// A new one for a video

template <class Card>
void UiSkinScroll<Card>::RefreshRewardButton() {
    if (Proposal().IsAvailable()) {
        data.rewardButton->RefreshAdState();
    } else {
        data.rewardButton->Owner().SetActive(false);
    }
}

template <class Card>
void UiSkinScroll<Card>::RefreshProposalView(float) {
    AdsSkinPanelsSettings& settings = Controller().Settings();
    const bool wasWaiting = std::exchange(isWaiting, !settings.IsCoolDownExpired() && Proposal().IsAvailable());
    if (wasWaiting && !isWaiting) RefreshRewardButton();
    if (data.timeLeftRewardText) {
        data.timeLeftRewardText->SetText(settings.UiTimeLeft());
        data.timeLeftRewardText->Owner().SetActive(isWaiting);
    }
    data.hint->Owner().SetActive(!data.rewardButton->Owner().IsActive());
    if (data.disabledRewardButton) data.disabledRewardButton->Owner().SetActive(false);
}

template <class Card>
void UiSkinScroll<Card>::OnReceiveReward(AdActionResultType result) {
    if (result != AdActionResultType::Success) return;
    const RewardRef reward = Controller().GiveForVideo(VideoPlacementKey());
    if (!reward) return;
    OnShouldReceiveReward.Raise(reward);
    OnRewardReceived();
}

// The answer is where they come from.
template <class Card>
void UiSkinScroll<Card>::Gaps_OnClick(Engine::PointerEventData&) {
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ui::BUTTON_ON);
    Nudge(data.hint->Owner().IsActive() ? data.hint->Owner() : data.rewardButton->Owner());
}

// The three kinds

static const IShopService& Shops() { return GameServices::Instance()->ShopService(); }

IProposable& ShooterSkinScroll::Proposal() const { return Proposals().VideoShooterSkinProposal(); }
UiPanelRewardController& ShooterSkinScroll::Controller() const {
    return Proposals().UiPanelShooterSkinRewardController();
}

void ShooterSkinScroll::Enable() {
    UiSkinScroll::Enable();
    listening.To(Player().OnShooterSkinSetted, this, &ShooterSkinScroll::Refresh);
}

std::vector<Engine::Ref<ShooterSkinCard>> ShooterSkinScroll::CreateCards() {
    return CreateCardsOf(Shops().ShooterSkins().BoughtItems());
}

bool ShooterSkinScroll::OwnsAll() const { return Shops().ShooterSkins().HasAll(); }

IProposable& WeaponSkinScroll::Proposal() const { return Proposals().VideoWeaponSkinProposal(); }
UiPanelRewardController& WeaponSkinScroll::Controller() const {
    return Proposals().UiPanelWeaponSkinRewardController();
}

void WeaponSkinScroll::Enable() {
    if (const LevelContext* context = Context()) weaponType = context->WeaponType();
    Controller().Settings().SetAvailableWeaponType(weaponType);
    UiSkinScroll::Enable();
    listening.To(Player().OnWeaponSkinSetted, this, &WeaponSkinScroll::Refresh);
}

std::vector<Engine::Ref<WeaponSkinCard>> WeaponSkinScroll::CreateCards() {
    std::vector<WeaponSkinType> skins = Shops().WeaponSkins().BoughtItems();
    const WeaponSkinSettings& settings = *IngameData::Settings().weaponSkinSettings;
    std::erase_if(skins, [&](WeaponSkinType skin) { return settings.GetWeaponType(skin) != weaponType; });
    auto created = CreateCardsOf(skins);
    for (const auto& card : created) card->SetupWeaponType(weaponType);
    return created;
}

bool WeaponSkinScroll::OwnsAll() const {
    return Shops().WeaponSkins().HasAll([this](WeaponSkinType skin) {
        return IngameData::Settings().weaponSkinSettings->GetWeaponType(skin) == weaponType;
    });
}

IProposable& PetSkinScroll::Proposal() const { return Proposals().VideoPetSkinProposal(); }
UiPanelRewardController& PetSkinScroll::Controller() const { return Proposals().UiPanelShooterSkinRewardController(); }

void PetSkinScroll::Enable() {
    UiSkinScroll::Enable();
    listening.To(Player().OnPetSkinSetted, this, &PetSkinScroll::Refresh);
}

std::vector<Engine::Ref<PetSkinCard>> PetSkinScroll::CreateCards() {
    return CreateCardsOf(Shops().PetSkins().BoughtItems());
}

bool PetSkinScroll::OwnsAll() const { return Shops().PetSkins().HasAll(); }

template class UiSkinScroll<ShooterSkinCard>;
template class UiSkinScroll<WeaponSkinCard>;
template class UiSkinScroll<PetSkinCard>;

}  // namespace Trazzle
