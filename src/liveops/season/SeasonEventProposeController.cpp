#include "liveops/season/SeasonEventProposeController.h"

#include <algorithm>

#include "engine/base/Contains.h"
#include "game/Feature.h"
#include "game/IAbTestService.h"
#include "game/ICommonStatisticsService.h"
#include "game/IShopService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "liveops/season/HappyHoursSeasonEventProposeController.h"
#include "liveops/season/SeasonEventSettings.h"
#include "liveops/season/SeasonEventVisualSettings.h"
#include "meta/roulette/SpinRouletteSettings.h"
#include "meta/shop/PetSkinsShop.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "meta/shop/WeaponSkinsShop.h"
#include "presentation/screens/UiScreenManager.h"
#include "services/analytics/AnalyticHelper.h"

namespace Trazzle {

using Engine::PreferenceStore;
using Modules::General::CustomDebug;
using Modules::General::CustomPlayerPrefs;
using Self = SeasonEventProposeController;
using enum SeasonEventRewardType;

namespace {

constexpr const char* previewKey = "season_event_should_show_preview_screen";
constexpr const char* claimKey = "season_event_reward_save_data";
constexpr const char* unplayedKey = "season_event_unplayed_reward";
constexpr const char* rewardKey = "last_season_event_reward_prefix_";
constexpr const char* oldRulesKey = "was_old_season_event_active_on_start";

// Written by older versions, in which each finished level was a level of the ladder.
constexpr const char* oldLevelsOnStartKey = "season_event_finished_levels_count_on_start";
constexpr const char* oldSimpleRewardKey = "last_season_event_reward";
constexpr const char* oldPassRewardKey = "last_season_event_pass_reward";

RewardDataSerializationArray SavedRewards(SeasonEventRewardType type) {
    return RewardDataSerializationArray(rewardKey + Engine::NameOf(type));
}

int CountOf(const Rewards& rewards) { return static_cast<int>(rewards.size()); }

}  // namespace

void IngameData::SeasonEvent::Fields(Engine::FieldVisitor& visit) {
    FIELDS(seasonEventSettings, seasonEventVisualSettings, forceMeterSeasonEventRewardPackSettings,
           spinRouletteCashSeasonEventRewardPackSettings, spinRouletteSkinSeasonEventRewardPackSettings,
           spinRouletteWaiponSeasonEventRewardPackSettings, happyHoursVisualSettings);
}
static const IngameData::Field seasonSettings("seasonEvent", &IngameData::SettingsGroup::seasonEvent);

static const Feature<SeasonEventProposeController> season(190, [](const FeatureServices& services) {
    const IngameData::SeasonEvent& settings = IngameData::Settings().seasonEvent;
    return std::make_shared<SeasonEventProposeController>(
        settings.seasonEventSettings.Get(), settings.seasonEventVisualSettings.Get(), services.abTests, services.shops,
        services.statistics, services.player, services.timeValidator);
});

Self::SeasonEventProposeController(SeasonEventSettings* itsSettings, SeasonEventVisualSettings* itsVisualSettings,
                                   ServiceUtil::Interfaces::IAbTestService& abTest, IShopService& shops,
                                   ICommonStatisticsService& commonStatistic, IPlayerStatisticService& playerStatistic,
                                   ITimeValidator& timeValidator)
    : LiveOpsProposeController({"SeasonEventProposeController", "season_event"},
                               SeasonEventSettings::LiveOpsProposeSettings(abTest.CommonData()), commonStatistic,
                               playerStatistic, timeValidator),
      settings(itsSettings),
      visualSettings(itsVisualSettings),
      abTestService(abTest),
      shopService(shops),
      tracks{Track{Simple, SavedRewards(Simple), {}}, Track{Pass, SavedRewards(Pass), {}},
             Track{Main, SavedRewards(Main), {}}, Track{Bonus, SavedRewards(Bonus), {}}},
      pointsCountOnPreviousShow(Points()) {
    listening.To(shopService.ShooterSkins().OnAnyContentOpened, this, &Self::AttemptRefreshRewardData);
    listening.To(shopService.WeaponSkins().OnAnyContentOpened, this, &Self::AttemptRefreshRewardData);
    listening.To(shopService.PetSkins().OnAnyContentOpened, this, &Self::AttemptRefreshRewardData);
    listening.To(shopService.ShooterSkins().OnAnyContentOpened, &Self::HandlePrize);
    listening.To(shopService.WeaponSkins().OnAnyContentOpened, &Self::HandlePrize);
}

void Self::Initialize() {
    MigrateOldUser();
    listening.To(playerStatisticService.CurrencyData().OnCurrencyAdded, this,
                 &Self::PlayerCurrencyData_OnCurrencyAdded);
    LiveOpsProposeController::Initialize();
    AttemptRefreshRewardData();
    AttemptRefreshReceiveData();
    if (IsActive()) TakeBackUnplayedReward();
}

SeasonEventSettings& Self::Settings() const { return *settings; }
SeasonEventVisualSettings& Self::VisualSettings() const { return *visualSettings; }
const SeasonEventAbSettings& Self::AbSettings() const { return abTestService.CommonData().seasonEventAbSettings; }

Self::Track& Self::Of(SeasonEventRewardType type) { return *std::ranges::find(tracks, type, &Track::type); }
const Self::Track& Self::Of(SeasonEventRewardType type) const { return *std::ranges::find(tracks, type, &Track::type); }

// Its life

void Self::StartLiveOps() {
    const PreferenceStore::Together together;
    CustomPlayerPrefs::SetBool(oldRulesKey, false);
    CustomPlayerPrefs::DeleteKey(unplayedKey);
    pointsCountOnPreviousShow = 0;
    playerStatisticService.CurrencyData().TryRemoveCurrency(CurrencyType::SeasonEventPoints, Points());
    const SeasonEventSettings::Data& rewards = settings->GetRewardsData(ShowsCount(), AbSettings().RewardsVariantIndex);
    for (const Track& track : tracks) {
        const Rewards ofTrack = rewards.GetRewardData(track.type);
        track.saved.SetData(ofTrack);
        SetClaimRewardData(track.type, {.receivedRewards = std::vector<bool>(ofTrack.size())});
    }
    SetShouldShowPreviewScreen(true);
    RefreshRewardData();
    AddElementsToAnimate(0, {Simple, Pass});
    LiveOpsProposeController::StartLiveOps();
}

void Self::Propose() {
    using Ui::UiScreenManager;
    UiScreenManager::Instance()->HideScreen(ScreenType::SeasonEventScreen);
    FromLevelToLevel::PlayTransition([] {
        UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        UiScreenManager::Instance()->ShowScreen(ScreenType::SeasonEventScreen);
    });
}

bool Self::ShouldShowAlert() const {
    return LiveOpsProposeController::ShouldShowAlert() && CanClaimAnyReward(LevelReachIndex()) &&
           shouldShowLevelFinishAlert;
}

bool Self::ShouldShowPreviewScreen() const { return CustomPlayerPrefs::GetBool(previewKey); }
void Self::SetShouldShowPreviewScreen(bool value) {
    CustomPlayerPrefs::SetBool(previewKey, value);
    PreferenceStore::SaveSoon();
}

std::string Self::LiveOpsAnalyticName() const { return LiveOpsNames::SeasonEvent::Name; }
std::string Self::LiveOpsAnalyticEventId() const { return LiveOpsNames::SeasonEvent::GetEventName(FindPet()); }

// The ladder

float Self::Points() const {
    return playerStatisticService.CurrencyData().GetEarnedCurrency(CurrencyType::SeasonEventPoints);
}
float Self::PointsPerLevelEnd() const { return AbSettings().PointsPerLevel; }
CurrencyType Self::EventCurrency() const { return CurrencyType::SeasonEventPoints; }

float Self::Multiplied(float points) const {
    const HappyHoursSeasonEventProposeController& happyHours = Proposals().HappyHoursSeasonEventProposeController();
    const LevelContext* context = Context();
    const bool isHappy = context && context->WasLiveOpsEventActivedBeforeLevel(happyHours);
    return isHappy ? happyHours.GetPlayerMultipliedPoints(points) : points;
}

std::vector<int> Self::PointsPerLevel() const {
    return settings->GetPointsPerStepVariant(AbSettings().PointsPerStepVariantIndex);
}

int Self::MaxLevelWithoutOpenOnStart() const { return maxLevel - settings->liveOpsStartRewardsCountOpen; }
int Self::MaxLevelIndexWithoutBonus() const { return maxLevel - CountOf(Of(Bonus).generated) - 1; }
int Self::MaxLevelIndexWithoutMainAndBonus() const { return MaxLevelIndexWithoutBonus() - CountOf(Of(Main).generated); }

int Self::LevelReachIndex() const { return LevelReachIndex(Points()); }

int Self::LevelReachIndex(float points) const {
    const std::vector<int> pointsPerLevel = PointsPerLevel();
    const auto next =
        std::ranges::find_if(pointsPerLevel, [points](int needed) { return points < static_cast<float>(needed); });
    const int following = next == pointsPerLevel.end() ? maxLevel : static_cast<int>(next - pointsPerLevel.begin());
    const int level = std::max(std::min(following, maxLevel) - 1, settings->liveOpsStartRewardsCountOpen - 1);
    // The bonus comes only after the main reward.
    const bool isHeldBack = level > MaxLevelIndexWithoutBonus() && !IsAllRewardClaimed(Main);
    return isHeldBack ? MaxLevelIndexWithoutBonus() : level;
}

std::pair<int, int> Self::LevelMinMaxPoints(int level) const {
    const std::vector<int> pointsPerLevel = PointsPerLevel();
    if (pointsPerLevel.empty()) return {};
    const auto pointsOf = [&pointsPerLevel](int index) {
        return pointsPerLevel[static_cast<size_t>(std::clamp(index, 0, static_cast<int>(pointsPerLevel.size()) - 1))];
    };
    return {pointsOf(level), pointsOf(level + 1)};
}

float Self::PointsToNextLevel() const {
    const auto next = static_cast<float>(LevelMinMaxPoints(LevelReachIndex()).second);
    return IsNextLevelReached(Points(), next) ? next - Points() : 0;
}

int Self::LevelIndexOf(int localIndex, SeasonEventRewardType type) const {
    if (type == Main) return localIndex + MaxLevelIndexWithoutMainAndBonus() + 1;
    if (type == Bonus) return localIndex + MaxLevelIndexWithoutBonus() + 1;
    return localIndex;
}

// Claims

std::optional<Self::SaveRewardData> Self::GetClaimRewardData(SeasonEventRewardType type) {
    return CustomPlayerPrefs::GetObjectValue<SaveRewardData>(claimKey + Engine::NameOf(type));
}
void Self::SetClaimRewardData(SeasonEventRewardType type, const SaveRewardData& data) {
    CustomPlayerPrefs::SetObjectValue(claimKey + Engine::NameOf(type), data);
    PreferenceStore::SaveSoon();
}

bool Self::IsRewardReached(int localIndex, SeasonEventRewardType type) const {
    return LevelReachIndex() >= LevelIndexOf(localIndex, type);
}

bool Self::IsRewardClaimed(SeasonEventRewardType type, int localIndex) const {
    const std::vector<bool> received = GetClaimRewardData(type).value_or(SaveRewardData()).receivedRewards;
    if (localIndex >= 0 && static_cast<size_t>(localIndex) < received.size())
        return received[static_cast<size_t>(localIndex)];
    CustomDebug::LogFormat("Bad logic found. Attempt to get data for index {0} while total length is {1}", localIndex,
                           received.size());
    return false;
}

bool Self::IsAllRewardClaimed(SeasonEventRewardType type) const {
    const std::vector<bool> received = GetClaimRewardData(type).value_or(SaveRewardData()).receivedRewards;
    return std::ranges::count(received, true) >= CountOf(Of(type).generated);
}

bool Self::CanClaimAnyReward(int levelReachIndex) const {
    return CanClaimAnyReward(levelReachIndex, {Simple, Pass, Main, Bonus});
}

bool Self::CanClaimAnyReward(int levelReachIndex, const RewardTypes& types) const {
    return std::ranges::any_of(types, [this, levelReachIndex](SeasonEventRewardType type) {
        if (type == None || (IsNotSequenceSeasonEventRewardType(type) && levelReachIndex < LevelIndexOf(0, type)))
            return false;
        const std::vector<bool> received = GetClaimRewardData(type).value_or(SaveRewardData()).receivedRewards;
        const auto reached = std::min(received.size(), static_cast<size_t>(std::max(levelReachIndex + 1, 0)));
        const auto end = received.begin() + static_cast<ptrdiff_t>(reached);
        return std::find(received.begin(), end, false) != end;
    });
}

int Self::CurrentLevel() const {
    const auto simple = GetClaimRewardData(Simple);
    const auto pass = GetClaimRewardData(Pass);
    if (!simple || !pass) return 0;
    return static_cast<int>(
        std::max(std::ranges::count(simple->receivedRewards, true), std::ranges::count(pass->receivedRewards, true)));
}

SeasonEventRewardState Self::DefineElementInitialState(SeasonEventRewardType type, int localIndex) {
    if (ShouldAnimateReward(localIndex, type) || !IsRewardReached(localIndex, type))
        return SeasonEventRewardState::NotReached;
    if (IsRewardClaimed(type, localIndex)) {
        if (type != Bonus) return SeasonEventRewardState::Claimed;
        CancelBonusRewardClaim();
    }
    const bool isLocked = !CustomPlayerPrefs::GetBool(oldRulesKey) && AbSettings().LockIfPreviousUnclaimed &&
                          IsPreviousUnclaimed(type, localIndex);
    return isLocked ? SeasonEventRewardState::ReachedCanNotClaim : SeasonEventRewardState::ReadyToClaim;
}

bool Self::IsPreviousUnclaimed(SeasonEventRewardType type, int localIndex) const {
    if (type == Main) return !IsAllRewardClaimed(Pass);
    if (type == Bonus) return !IsAllRewardClaimed(Main);
    return localIndex > 0 && !IsRewardClaimed(type, localIndex - 1);
}

void Self::MarkRewardReceived(SeasonEventRewardType type, int localIndex) {
    SaveRewardData data = GetClaimRewardData(type).value_or(SaveRewardData());
    if (localIndex < 0 || static_cast<size_t>(localIndex) >= data.receivedRewards.size()) {
        return CustomDebug::LogFormat("Bad logic found. Attempt to get data for index {0} while total length is {1}",
                                      localIndex, data.receivedRewards.size());
    }
    const auto place = static_cast<size_t>(localIndex);
    {
        const PreferenceStore::Together together;
        data.receivedRewards[place] = true;
        SetClaimRewardData(type, data);
        const Track& track = Of(type);
        Rewards rewards = track.saved.Data();
        if (place < rewards.size() && place < track.generated.size()) rewards[place] = track.generated[place];
        track.saved.SetData(rewards);
    }
    OnRewardReceived.Raise(type, localIndex);
}

void Self::MarkMainRewardReceived() {
    {
        const PreferenceStore::Together together;
        SaveRewardData data = GetClaimRewardData(Main).value_or(SaveRewardData());
        data.receivedRewards.assign(data.receivedRewards.size(), true);
        SetClaimRewardData(Main, data);
        SetCurrentLiveOpsTaskCompleted(true);
    }
    AnalyticHelper::SendLiveOpsCompleteEvent(LiveOpsAnalyticName(), LiveOpsAnalyticEventId());
    OnRewardReceived.Raise(Main, 0);
}

void Self::MarkBonusRewardReceived() {
    {
        const PreferenceStore::Together together;
        playerStatisticService.CurrencyData().TryRemoveCurrency(CurrencyType::SeasonEventPoints,
                                                                static_cast<float>(BonusLapPoints()));
        CancelBonusRewardClaim();
    }
    pointsCountOnPreviousShow = static_cast<float>(LevelMinMaxPoints(maxLevel).second);
    OnRewardReceived.Raise(Bonus, 0);
}

int Self::BonusLapPoints() const {
    return LevelMinMaxPoints(maxLevel).second - LevelMinMaxPoints(MaxLevelIndexWithoutBonus()).first;
}

void Self::MarkRewardUnplayed(SeasonEventRewardType type, int localIndex) {
    CustomPlayerPrefs::SetObjectValue(unplayedKey, UnplayedReward{type, localIndex});
    PreferenceStore::SaveSoon();
}

void Self::HandlePrize() {
    if (CustomPlayerPrefs::HasKey(unplayedKey)) CustomPlayerPrefs::DeleteKey(unplayedKey);
}

void Self::TakeBackUnplayedReward() {
    const auto unplayed = CustomPlayerPrefs::GetObjectValue<UnplayedReward>(unplayedKey);
    if (!unplayed) return;
    const PreferenceStore::Together together;
    HandlePrize();
    if (unplayed->type == Bonus)
        return playerStatisticService.CurrencyData().AddCurrency(CurrencyType::SeasonEventPoints,
                                                                 static_cast<float>(BonusLapPoints()));
    SaveRewardData data = GetClaimRewardData(unplayed->type).value_or(SaveRewardData());
    const auto place = static_cast<size_t>(unplayed->localIndex);
    if (place < data.receivedRewards.size()) data.receivedRewards[place] = false;
    SetClaimRewardData(unplayed->type, data);
}

void Self::CancelBonusRewardClaim() {
    SaveRewardData data = GetClaimRewardData(Bonus).value_or(SaveRewardData());
    data.receivedRewards.assign(data.receivedRewards.size(), false);
    SetClaimRewardData(Bonus, data);
}

// What has yet to be opened

void Self::PlayerCurrencyData_OnCurrencyAdded(CurrencyType type, float value) {
    if (type != CurrencyType::SeasonEventPoints) HandlePrize();
    if (type != CurrencyType::SeasonEventPoints || !IsActive()) return;
    const int reached = LevelReachIndex();
    for (int level = LevelReachIndex(Points() - value) + 1; level <= reached; ++level) {
        RewardTypes types{Simple, Pass};
        if (level > MaxLevelIndexWithoutMainAndBonus()) types.push_back(Main);
        if (level > MaxLevelIndexWithoutBonus()) types.push_back(Bonus);
        AddElementsToAnimate(level, types);
    }
}

void Self::AddElementsToAnimate(int levelIndex, const RewardTypes& types) {
    for (const SeasonEventRewardType type : types) {
        SaveRewardData data = GetClaimRewardData(type).value_or(SaveRewardData());
        data.rewardsToAnimateOpen.push_back(levelIndex);
        SetClaimRewardData(type, data);
    }
}

bool Self::ShouldAnimateReward(int localIndex, SeasonEventRewardType type) const {
    const auto data = GetClaimRewardData(type);
    return data && Engine::Contains(data->rewardsToAnimateOpen, LevelIndexOf(localIndex, type));
}

bool Self::WasRewardAnimatedOnce(SeasonEventRewardType type) const {
    const auto data = GetClaimRewardData(type);
    return data && data->wasAnimatedOnce;
}

bool Self::ShouldPlayTutorialAnimation() const {
    return ShouldAnimateReward(0, Simple) && ShouldAnimateReward(0, Pass) && LevelReachIndex() == 0;
}

void Self::MarkAllReachedRewardAnimated() {
    const PreferenceStore::Together together;
    for (const Track& track : tracks) {
        auto data = GetClaimRewardData(track.type);
        if (!data || data->rewardsToAnimateOpen.empty()) continue;
        data->wasAnimatedOnce = true;
        data->rewardsToAnimateOpen.clear();
        SetClaimRewardData(track.type, *data);
    }
}

// The rewards of a season

const Rewards& Self::GetGeneratedReward(SeasonEventRewardType type) const {
    static const Rewards none;
    return type == None ? none : Of(type).generated;
}

RewardRef Self::MainReward() const {
    const Rewards saved = Of(Main).saved.Data();
    return saved.empty() ? nullptr : saved.front();
}

void Self::AttemptRefreshRewardData() {
    if (IsActive()) RefreshRewardData();
}

void Self::RefreshRewardData() {
    size_t longest = 0;
    for (Track& track : tracks) {
        track.generated = Refreshed(track);
        longest = std::max(longest, track.generated.size());
    }
    maxLevel = static_cast<int>(longest) + CountOf(Of(Main).generated) + CountOf(Of(Bonus).generated);
}

// What the player has won here stays as it was paid. Anything else that he cannot use any more has its value in gems.
Rewards Self::Refreshed(const Track& track) const {
    Rewards rewards = track.saved.Data();
    const std::vector<bool> received = GetClaimRewardData(track.type).value_or(SaveRewardData()).receivedRewards;
    for (size_t i = 0; i < rewards.size(); ++i) {
        if (i < received.size() && received[i]) continue;
        RewardRef& reward = rewards[i];
        if (const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get())) {
            const auto& [type, value] = std::tie(currency->currencyType, currency->value);
            if (!CurrencyTypeExtensions::IsAvailableForShow(type)) {
                reward = std::make_shared<CurrencyReward>(CurrencyType::Premium,
                                                          CurrencyTypeExtensions::ToPremium(type, value));
            }
        } else if (Engine::Contains(RewardData::SkinsRewardTypes, reward->Type()) &&
                   !reward->IsAvailableForRewardPack()) {
            reward =
                (reward->Type() == RewardType::PetSkin ? settings->petsReplaceReward : settings->skinsReplaceReward)
                    .Clone();
        }
    }
    return rewards;
}

void Self::AttemptRefreshReceiveData() {
    if (!IsActive()) return;
    for (const Track& track : tracks) {
        SaveRewardData data = GetClaimRewardData(track.type).value_or(SaveRewardData());
        if (data.receivedRewards.size() < track.generated.size()) data.receivedRewards.resize(track.generated.size());
        SetClaimRewardData(track.type, data);
    }
}

PetSkinType Self::FindPet() const {
    for (const Track& track : tracks) {
        for (const RewardRef& reward : track.generated) {
            if (const auto* pet = dynamic_cast<const PetSkinReward*>(reward.get())) return pet->skinType;
        }
    }
    return PetSkinType::None;
}

PetSkinType Self::PetMainRewardType() const {
    return IsActive() && IsEnoughLevelsFinished() ? FindPet() : PetSkinType::None;
}
bool Self::IsPetMainReward() const { return PetMainRewardType() != PetSkinType::None; }

bool Self::ShouldConsiderMainRewardClaimedForOldUsers() const {
    return std::ranges::none_of(Of(Main).generated,
                                [](const RewardRef& reward) { return reward->Type() == RewardType::PetSkin; });
}

// Players who were inside a season when levels began to bring points

void Self::MigrateOldUser() {
    if (!CustomPlayerPrefs::HasKey(oldLevelsOnStartKey)) return;
    const PreferenceStore::Together together;
    const int finishedOnStart = CustomPlayerPrefs::GetInt(oldLevelsOnStartKey);
    CustomPlayerPrefs::DeleteKey(oldLevelsOnStartKey);
    if (!IsActive()) return;
    CustomPlayerPrefs::SetBool(oldRulesKey, true);
    Of(Simple).saved.SetData(RewardDataSerializationArray(oldSimpleRewardKey).Data());
    Of(Pass).saved.SetData(RewardDataSerializationArray(oldPassRewardKey).Data());
    const int level =
        settings->liveOpsStartRewardsCountOpen + commonStatisticsService.LevelsFinishedCount() - finishedOnStart - 1;
    playerStatisticService.CurrencyData().AddCurrency(CurrencyType::SeasonEventPoints,
                                                      static_cast<float>(LevelMinMaxPoints(level).first));
    GiveOldUserRewards();
}

void Self::GiveOldUserRewards() {
    const int variant = AbSettings().RewardsVariantIndex;
    for (const Track& track : tracks) {
        if (track.saved.Data().empty())
            track.saved.SetData(settings->GetRewardsData(ShowsCount() - 1, variant).GetRewardData(track.type));
        if (track.type != Pass) continue;
        Rewards rewards = track.saved.Data();
        for (RewardRef& reward : rewards) {
            const auto* pet = dynamic_cast<const PetSkinReward*>(reward.get());
            if (!pet) continue;
            if (shopService.PetSkins().IsBought(pet->skinType)) {
                Of(Main).saved.SetData(Of(Bonus).saved.Data());
            } else {
                reward = settings->GetOldUserPetReplaceRewardData(variant);
            }
        }
        track.saved.SetData(rewards);
    }
}

}  // namespace Trazzle
