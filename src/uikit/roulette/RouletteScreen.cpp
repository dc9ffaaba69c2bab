#include "uikit/roulette/RouletteScreen.h"

#include "core/ioc/Services.h"
#include "engine/base/Clock.h"
#include "engine/storage/ContentCheck.h"
#include "services/analytics/CommonEvents.h"
#include "uikit/content/ContentDatabase.h"
#include "uikit/core/UiManager.h"
#include "uikit/roulette/RouletteService.h"

namespace Modules::UiKit {

using Engine::Tweens;
using General::CustomPlayerPrefs;
using General::Services;

static const Engine::ComponentClass<RouletteScreen> component("UiKit.RouletteScreen");

namespace {

constexpr const char* rewardsJsonKey = "roulette_rewards_json";
constexpr const char* rewardsPoolMetaPrefix = "roulette_";
constexpr float effectEnd = 1;  // seconds before the wheel halts
constexpr float restAfterSpin = 1;

struct RouletteRewardData {
    std::string id;
    bool isActive = true;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(id, isActive); }
};

bool IsCurrency(const std::shared_ptr<RouletteRewardContainer>& container) {
    return container->reward->Type == RewardType::Currency;
}

bool Holds(const RouletteRewards& rewards, const std::string& id) {
    return std::ranges::any_of(rewards, [&id](const auto& each) { return each->reward->Id == id; });
}

}  // namespace

static const Engine::ContentCheck sectorsCheck([](RouletteScreen& screen, Engine::ContentCheck::Problems& problems) {
    if (!screen.IsWhole()) problems.emplace_back("the angles of the sectors must add up to a whole wheel");
});

void RouletteScreen::Fields(Engine::FieldVisitor& visit) {
    UiScreen::Fields(visit);
    FIELDS(rotateTransform, spinEffect, rouletteData, moneyWidget, reloadTimer, timeForNextRefreshText, closeButton,
           rewardedVideoButton, freeSpinButton, elements, spinSound, screenEnterSound, rewardGetSound,
           flyingCollectSound);
}

// Coming and going

void RouletteScreen::Initialize(Settings screenSettings, StateEvents stateEvents) {
    UiScreen::Initialize(screenSettings, std::move(stateEvents));
    settings = RequireSettings<RouletteSettings>(screenSettings);
    rewardedVideoButton->Initialize(settings->Placement());
    spinEffect->Stop();
    moneyWidget->Initialize(settings->GetCurrency());
    screenEnterSound.Play();
    nextWon = nullptr;
    isInIdle = true;
    isOpen = true;
    RouletteService::UpdateTimerStartTime(settings->RouletteUpdateInterval);
    if (RouletteService::ShouldUpdateRewards()) return RefreshRouletteItems();
    RefreshSpinButtons();
    SetReward(GetRouletteRewards(false));
}

void RouletteScreen::OnEnabled() {
    UiScreen::OnEnabled();
    listening.To(closeButton->OnClick, this, &RouletteScreen::Hide);
    listening.To(freeSpinButton->OnClick, this, &RouletteScreen::FreeSpinButton_OnClicked);
    listening.To(rewardedVideoButton->OnSingleRewardedVideoButtonShow, this,
                 &RouletteScreen::RewardedVideoButton_OnRewardedVideoButtonShow);
}

void RouletteScreen::OnDisabled() {
    UiScreen::OnDisabled();
    if (const auto sounds = Services::SoundManager(); sounds && spinSoundWrapper) sounds->Stop(spinSoundWrapper);
}

void RouletteScreen::OnUpdate() {
    if (!isOpen) return;
    const Engine::TimeSpan interval = settings->RouletteUpdateInterval;
    timeForNextRefreshText->SetText(
        RouletteUtil::ToTotalHHMMSS(RouletteService::TimeLeft(interval), "{0:D2}:{1:D2}:{2:D2}"));
    // A turn ends first.
    if (isInIdle && RouletteService::IsRouletteAvailable(interval)) RefreshRouletteItems();
}

void RouletteScreen::Hide() {
    if (!std::exchange(isOpen, false)) return;
    Tweens::Kill(this);
    currentRewards.clear();
    settings->OnScreenHide();
    UiManager()->ScreenManager().HideCurrent(nullptr, nullptr);
}

// The prizes

void RouletteScreen::RefreshRouletteItems() {
    const Engine::PreferenceStore::Together together;
    RouletteService::SetRouletteStartTime(Engine::Clock::Now());
    RouletteService::SetShouldUpdateRewards(false);
    RefreshSpinButtons();
    SetReward(GetRouletteRewards(true));
}

RouletteRewards RouletteScreen::GetRouletteRewards(bool refresh) const {
    const RouletteRewards saved = LoadRewards();
    RouletteRewards rewards;
    const int count = static_cast<int>(settings->RouletteRewardContainers.size());
    for (int i = 0; i < count; ++i) {
        const int weight = settings->RouletteRewardContainers[static_cast<size_t>(i)].weight;
        const int poolSlot = i - RouletteSettings::FixedRewardsCount;
        auto container = std::make_shared<RouletteRewardContainer>(weight);
        if (poolSlot >= 0 && poolSlot < static_cast<int>(saved.size())) {
            *container = *saved[static_cast<size_t>(poolSlot)];
            container->weight = weight;
        } else if (poolSlot >= 0) {
            container->reward = Reward::CreateFromPool(rewardsPoolMetaPrefix + std::to_string(poolSlot),
                                                       settings->GetRewardPoolListsSlot(poolSlot), refresh);
            // A saved one may have moved up from this place.
            if (container->reward && Holds(rewards, container->reward->Id)) container->reward = nullptr;
        }
        if (!container->reward) container->reward = Reward::Require(settings->GetRewardForSlot(i));
        rewards.push_back(container);
    }
    return rewards;
}

// The smallest first, money and content in turns.
void RouletteScreen::SetReward(RouletteRewards rouletteRewards) {
    std::ranges::stable_sort(rouletteRewards, {}, [](const auto& container) { return container->reward->Amount; });
    const auto content = std::ranges::stable_partition(rouletteRewards, IsCurrency);
    const RouletteRewards money(rouletteRewards.begin(), content.begin());
    currentRewards.clear();
    for (size_t i = 0; i < std::max(money.size(), content.size()); ++i) {
        if (i < money.size()) currentRewards.push_back(money[i]);
        if (i < content.size()) currentRewards.push_back(content[i]);
    }
    for (size_t i = 0; i < currentRewards.size(); ++i) elements.at(i)->Initialize(currentRewards[i]);
    SaveRewards();
    RefreshVisual();
}

RouletteRewards RouletteScreen::LoadRewards() {
    RouletteRewards rewards;
    const auto database = Services::GetRequiredService<IContentDatabase>();
    for (const auto& saved : CustomPlayerPrefs::GetObjectValue<std::vector<RouletteRewardData>>(rewardsJsonKey, {})) {
        IContentItem* item = database->Get(saved.id);
        if (!item) continue;
        // The player may have got it elsewhere.
        const bool isActive = saved.isActive && !RewardsPool::Service()->IsReceived(saved.id);
        rewards.push_back(std::make_shared<RouletteRewardContainer>(0, Reward::CreateFromContentItem(*item), isActive));
    }
    return rewards;
}

void RouletteScreen::SaveRewards() const {
    std::vector<RouletteRewardData> saved;
    for (const auto& container : currentRewards) {
        if (!IsCurrency(container)) saved.push_back({container->reward->Id, container->isActive});
    }
    CustomPlayerPrefs::SetObjectValue(rewardsJsonKey, saved);
    Engine::PreferenceStore::SaveSoon();
}

void RouletteScreen::RefreshVisual() {
    for (size_t i = 0; i < currentRewards.size(); ++i) {
        elements[i]->RefreshVisual();
        elements[i]->SetBackColor(rouletteData->FindSegmentColor(static_cast<int>(i)));
    }
}

// A turn. Its price and its prize are saved together as it begins.

void RouletteScreen::FreeSpinButton_OnClicked() {
    if (!isInIdle || !RouletteService::IsFreeSpinAvailable()) return;
    const Engine::PreferenceStore::Together together;
    Spin(Win());
    RouletteService::SetIsFreeSpinAvailable(false);
}

void RouletteScreen::RewardedVideoButton_OnRewardedVideoButtonShow(AdActionResultType result) {
    if (result != AdActionResultType::Success) return;
    General::CommonEvents::SendAdVideoReward(settings->Placement());
    const auto won = Win();
    if (isInIdle) return Spin(won);
    nextWon = won;
}

std::shared_ptr<RouletteRewardContainer> RouletteScreen::Win() {
    RouletteRewards winnable;
    std::ranges::copy_if(currentRewards, std::back_inserter(winnable), &RouletteRewardContainer::isActive);
    const std::shared_ptr<RouletteRewardContainer> won = rouletteData->GetRandomSpinReward(winnable);
    won->isActive = IsCurrency(won);
    won->reward->Give(settings->OnRewardClaimed);
    SaveRewards();
    return won;
}

void RouletteScreen::Spin(const std::shared_ptr<RouletteRewardContainer>& won) {
    isInIdle = false;
    ShowSpinButtons(false, false);
    if (lastWinElement) lastWinElement->HideWinEffect();
    const auto place = std::ranges::find(currentRewards, won) - currentRewards.begin();
    lastWinElement = elements[static_cast<size_t>(place)];
    PlaySpinSound();
    flyingCollectSound.Play();
    spinEffect->Play();
    const float duration = rouletteData->rotateDuration;
    Tweens::Sequence().Id(this).Unscaled().Wait(duration - effectEnd).Call(this, [this] { spinEffect->Stop(); });
    const Engine::Vector3 halt{0, 0, rouletteData->AngleForSegment(static_cast<int>(place))};
    Tweens::Sequence()
        .Id(this)
        .Unscaled()
        .Append(Tweens::Turn(*rotateTransform, halt, duration).Ease(rouletteData->spinCurve))
        .Call(this, [this, reward = won->reward] { HandleArrival(reward); })
        .Wait(restAfterSpin)
        .OnComplete(this, &RouletteScreen::Rest);
}

void RouletteScreen::PlaySpinSound() {
    const auto sounds = Services::SoundManager();
    if (!sounds) return;
    if (spinSoundWrapper) sounds->Stop(spinSoundWrapper);
    spinSoundWrapper = sounds->AddSoundAndPlay(spinSound.soundKey, spinSound.soundClip.Get());
}

void RouletteScreen::HandleArrival(const std::shared_ptr<Reward>& reward) {
    rewardGetSound.Play();
    lastWinElement->ShowWinEffect();
    const auto claim = [this, reward] { HandleClaimed(*reward); };
    const auto unlock = PopupUnlockSettings::Of(*reward, {this, claim});
    if (!UiManager()->PopupManager().Show<UiPopup>(UiPopupType::Unlock, unlock, nullptr)) claim();
}

void RouletteScreen::HandleClaimed(const Reward& reward) {
    if (reward.Type == RewardType::Currency) {
        moneyWidget->SetValueWithBounce(settings->GetCurrency());
        moneyWidget->CreateVisualMoney(lastWinElement->Owner());
    }
    if (std::ranges::none_of(currentRewards, &RouletteRewardContainer::isActive)) Hide();
}

void RouletteScreen::Rest() {
    RefreshVisual();
    RefreshSpinButtons();
    isInIdle = true;
    if (const auto won = std::exchange(nextWon, nullptr)) Spin(won);
}

// Buttons

void RouletteScreen::ShowSpinButtons(bool isFreeShown, bool isVideoShown) {
    freeSpinButton->Owner().SetActive(isFreeShown);
    rewardedVideoButton->Owner().SetActive(isVideoShown);
    reloadTimer->SetActive(!isFreeShown);
}

void RouletteScreen::RefreshSpinButtons() {
    const bool isFree = RouletteService::IsFreeSpinAvailable();
    ShowSpinButtons(isFree, !isFree);
}

}  // namespace Modules::UiKit
