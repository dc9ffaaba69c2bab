#include "meta/roulette/RouletteScreen.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "engine/base/Random.h"
#include "engine/storage/ContentCheck.h"
#include "engine/storage/PreferenceStore.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "levels/flow/WonLevel.h"
#include "meta/rewards/CommonRewardSettings.h"
#include "meta/rewards/ResultRewardPacks.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "publisher/AD.h"
#include "services/analytics/CommonEvents.h"

namespace Trazzle {

using Engine::Tweens;
using Modules::General::CustomDebug;
using Modules::General::Scheduler;
using State = UiRewardElement::State;

static const Engine::ComponentClass<RouletteScreen> component("RouletteScreen");

namespace {

constexpr float secondsBeforeLeaving = 3;  // from the first box

CommonRewardSettings& Settings() { return *IngameData::Settings().commonRewardSettings; }

RewardRef Random(const Rewards& rewards) {
    if (rewards.empty()) return nullptr;
    return rewards[static_cast<size_t>(Engine::Random::Shared().Range(0, static_cast<int>(rewards.size())))];
}

bool IsFavoured(const RewardRef& reward) {
    if (!reward) return false;
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get()))
        return currency->currencyType == CurrencyType::MansionHammers ||
               currency->currencyType == CurrencyType::RollBones;
    return reward->Type() == RewardType::ShooterSkin || reward->Type() == RewardType::WeaponSkin;
}

}  // namespace

static const Engine::ContentCheck boxesCheck([](RouletteScreen& screen, Engine::ContentCheck::Problems& problems) {
    if (screen.BoxesCount() != IngameData::Settings().rouletteRewardSettings->RewardCountInPack())
        problems.emplace_back("there must be as many boxes as rewards in their pack");
});

void RouletteScreen::Fields(Engine::FieldVisitor& visit) {
    RewardReceiveScreen::Fields(visit);
    FIELDS(nextButton, rouletteElements, bestRewardVisuals, bestRewardCurrency, bestRewardIcons, skipText);
}

// Coming and going

void RouletteScreen::OnInitialize() {
    RewardReceiveScreen::OnInitialize();
    uiHudTop->ShowBalances({CurrencyType::RollBones});
}

void RouletteScreen::Show() {
    RewardReceiveScreen::Show();
    nextButton->SetInteractable(false);
    skipText->SetAlpha(0);
    tw = Settings().SkipRootAlphaAnimation().Play({skipText.Get(), &Engine::UiText::SetAlpha}, this,
                                                  {this, [this] { nextButton->SetInteractable(true); }});
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ui::SHOPENTER);
}

void RouletteScreen::Deinitialize() {
    for (const auto& element : rouletteElements) element->Deinitialize();
    listening.End();
    currentReward.clear();
    uiHudTop->DeinitializeCurrencyRefresh();
    RewardReceiveScreen::Deinitialize();
}

void RouletteScreen::InitializeButtons() {
    for (const auto& element : rouletteElements) element->InitializeButtons();
    buttons.To(nextButton->OnClick, [this] { Hide(); });
}

void RouletteScreen::DeinitializeButtons() {
    RewardReceiveScreen::DeinitializeButtons();
    for (const auto& element : rouletteElements) element->DeinitializeButtons();
}

// The pack

void RouletteScreen::SetReward(const Rewards& pack) {
    currentReward = pack;
    if (pack.size() != rouletteElements.size()) {
        CustomDebug::LogFormat("Reward pack and UI cells length not equal in {0}", Name());
        Hide();
    }
    for (const auto& element : rouletteElements) {
        element->InitializeVideoButton(Qe::AdNames::Video_ResultFreeBox);
        element->SetState(State::Free);
        listening.To(element->OnShouldReceive, this, &RouletteScreen::Element_OnShouldReceive);
    }
    nextButton->Owner().SetLocalScale({0, 0, 0});
    ShowWayOut(*nextButton, *skipText, false);
    ShowBestReward(FindBestReward());
}

RewardRef RouletteScreen::FindBestReward() const {
    const auto favoured = std::ranges::find_if(currentReward, IsFavoured);
    if (favoured != currentReward.end()) return *favoured;
    RewardRef best;
    const auto isBetter = [&best](const CurrencyReward& reward) {
        const auto* former = dynamic_cast<const CurrencyReward*>(best.get());
        const bool isPremium = reward.currencyType == CurrencyType::Premium;
        if (!former || isPremium != (former->currencyType == CurrencyType::Premium)) return !former || isPremium;
        return reward.value > former->value;
    };
    for (const RewardRef& reward : currentReward) {
        const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get());
        if (currency && isBetter(*currency)) best = reward;
    }
    if (!best) CustomDebug::Log("No best reward data found");
    return best;
}

void RouletteScreen::ShowBestReward(const RewardRef& reward) {
    if (!reward) return;
    for (const BestRewardVisual& visual : bestRewardVisuals)
        visual.root->SetActive(visual.rewardType == reward->Type());
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get()))
        bestRewardCurrency->SetText(Engine::Format("+{0}", currency->value));
    for (const auto& icon : bestRewardIcons) {
        icon->SetPicture(reward->GetUiSprite());
        icon->SetNativeSize();
    }
}

// Opening a box

void RouletteScreen::Element_OnShouldReceive(UiRewardElement& element, UiRewardElement::RecievePlacement placement) {
    const RewardRef reward = Draw();
    if (!reward) return CustomDebug::LogFormat("Nothing is left in {0}", Name());
    element.Initialize(reward);
    if (placement == UiRewardElement::RecievePlacement::ForVideo)
        Modules::General::CommonEvents::SendAdVideoReward(element.AdsPlacement());
    const Engine::PreferenceStore::Together together;
    WonLevel::NotePaidGame();
    RecurringRewardController::AnswerOffer();
    Give(reward);
    Claim(element);
    LetLeave();
    OnShouldRewardReceive.Raise(reward);
}

RewardRef RouletteScreen::Draw() const {
    const auto isGiven = [this](const RewardRef& reward) {
        return std::ranges::any_of(rouletteElements,
                                   [&reward](const auto& element) { return element->RewardData() == reward; });
    };
    Rewards left;
    std::ranges::copy_if(currentReward, std::back_inserter(left),
                         [&isGiven](const RewardRef& reward) { return reward && !isGiven(reward); });
    const RewardRef best = FindBestReward();
    const auto place = std::ranges::find(left, best);
    if (place == left.end()) return Random(left);
    const int showIndex = Proposals().RouletteRewardController().ShowsCount() - 1;
    const int given = static_cast<int>(currentReward.size() - left.size());
    if (left.size() == 1 || IngameData::Settings().rouletteRewardSettings->ShouldGiveBestReward(showIndex, given))
        return best;
    left.erase(place);
    return Random(left);
}

// It is the player's before anything of it is seen. A look is put on at once.
void RouletteScreen::Give(const RewardRef& reward) {
    if (reward->Type() == RewardType::Currency) return OnShouldApplyReward(reward);
    reward->Open();
    reward->Apply();
}

void RouletteScreen::Claim(UiRewardElement& opened) {
    opened.SetState(State::Received);
    for (const auto& element : rouletteElements) {
        if (element->IsReceived() || element->IsForVideo()) continue;
        element->PlayMoveupAnimation();
        element->SetState(State::ForVideo);
    }
    ShowWayOut(*nextButton, *skipText, true);
}

// Whoever has opened one box looks at the others for a moment.
void RouletteScreen::LetLeave() {
    Engine::Node& button = nextButton->Owner();
    if (button.LocalScale().x != 0) return;
    tw.Kill();
    nextButton->SetInteractable(false);
    skipText->SetAlpha(0);
    skipText->Owner().SetLocalScale({0, 0, 0});
    const auto finish = [this] {
        nextButton->SetInteractable(true);
        skipText->SetAlpha(1);
    };
    tw = Tweens::Scale(skipText->Owner(), 1, secondsBeforeLeaving).Id(this).OnComplete(this, finish);
    button.SetLocalScale({1, 1, 1});
}

// Flying to the balance

Engine::Vector3 RouletteScreen::GetCurrencyStartPosition(const RewardData& rewardData) const {
    for (const auto& element : rouletteElements) {
        if (element->RewardData().get() == &rewardData) return element->RewardIconPosition();
    }
    return {};
}

// Not before the lid is off.
void RouletteScreen::PlayTrailFx(const CurrencyReward& reward, Engine::Vector3 start, const Engine::Action<>& callback,
                                 float additionalTrailHideDelay) {
    const auto fly = [this, type = reward.currencyType, start, callback, additionalTrailHideDelay] {
        RewardReceiveScreen::PlayTrailFx(type, start, callback, additionalTrailHideDelay);
    };
    Scheduler::Instance().CallMethodWithDelay(this, {this, fly}, rouletteElements.front()->LidDelay());
}

}  // namespace Trazzle
