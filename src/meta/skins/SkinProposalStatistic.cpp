#include "meta/skins/SkinProposalStatistic.h"

#include <algorithm>

#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Random.h"
#include "game/Feature.h"
#include "game/IAbTestService.h"
#include "game/ILevelEnvironment.h"
#include "game/IShopService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/PlayerData.h"
#include "levels/flow/Level.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "meta/shop/ShooterSkinsShop.h"

namespace Trazzle {

using Prefs = Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* progressKey = "current_skin_progress";
constexpr const char* lastProposedKey = "last_result_skin_progress_type";
constexpr const char* showsCountKey = "progres_shooter_skin_shows_count";

}  // namespace

static const Feature<SkinProposalStatistic> skinProgress(120, [](const FeatureServices& services) {
    return std::make_shared<SkinProposalStatistic>(services.levelEnvironment, services.abTests, services.shops);
});

SkinProposalStatistic::SkinProposalStatistic(ILevelEnvironment& levelEnvironment,
                                             ServiceUtil::Interfaces::IAbTestService& abTestService,
                                             IShopService& shopService)
    : levelEnvironment(levelEnvironment),
      abTestService(abTestService),
      shopService(shopService),
      skinDelta(abTestService.CommonData().reachSkinFactor) {
    shopService.ShooterSkins().OnOpened.Add(this, &SkinProposalStatistic::ShooterSkins_OnOpened);
    ShowsCount() == 0 ? GenerateNextProposal() : GenerateCurrentSkinTypeToPropose();
    Level::OnLevelStateChanged.Add(this, &SkinProposalStatistic::Level_OnLevelStateChanged);
}

// The bar

float SkinProposalStatistic::CurrentSkinProgress() const { return Prefs::GetFloat(progressKey); }

float SkinProposalStatistic::SkinProgressDelta() const {
    const LevelContext* context = levelEnvironment.Context();
    const bool isDouble = context && context->LevelLocalIndex() == Level::DoubleSkinProgressLevelIndex;
    return isDouble ? skinDelta * 2 : skinDelta;
}

bool SkinProposalStatistic::CanPropose() const {
    const LevelContext* context = levelEnvironment.Context();
    return abTestService.CommonData().isVideoSkinProposalAvailable &&
           currentSkinTypeToPropose != ShooterSkinType::None &&
           !(context && GameModeExtension::IsBoltwingLiveOps(context->Mode()));
}

bool SkinProposalStatistic::CanClaimSkin() const {
    return CurrentSkinProgress() + SkinProgressDelta() >= 1 && currentSkinTypeToPropose != ShooterSkinType::None;
}

void SkinProposalStatistic::LevelComplete(bool wasSkinClaimed) {
    if (!CanPropose()) return;
    Prefs::SetFloat(progressKey,
                    wasSkinClaimed ? 0 : std::clamp(CurrentSkinProgress() + SkinProgressDelta(), 0.0f, 1.0f));
}

// A menu that follows a level does not count, nor does a level that begins anew or is left.
void SkinProposalStatistic::Level_OnLevelStateChanged(LevelState state) {
    if (state != LevelState::Finished) return;
    const LevelContext& context = *levelEnvironment.Context();
    const LevelProgress& progress = *levelEnvironment.Progress();
    const LevelResult result = progress.LevelResultState();
    const bool isGivenUp = result == LevelResult::Reload || result == LevelResult::Leave || result == LevelResult::Lose;
    if (context.IsEndOfLevel() && context.SceneMode() == GameMode::None && !isGivenUp)
        LevelComplete(progress.WasSkinClaimed() || progress.WasSkinSkipped());
}

// The look

void SkinProposalStatistic::ClaimCurrentSkin() {
    const ShooterSkinType claimed = currentSkinTypeToPropose;
    shopService.ShooterSkins().Open(claimed);
    Player().SetCurrentSkin(claimed);
    Prefs::SetFloat(progressKey, 0);
    GenerateNextProposal();
}

void SkinProposalStatistic::SkipSkin() {
    Prefs::SetFloat(progressKey, 0);
    Prefs::SetEnumValue(lastProposedKey, currentSkinTypeToPropose);
    GenerateNextProposal();
}

int SkinProposalStatistic::ShowsCount() const { return Prefs::GetInt(showsCountKey); }

void SkinProposalStatistic::GenerateNextProposal() {
    Prefs::SetInt(showsCountKey, ShowsCount() + 1);
    GenerateCurrentSkinTypeToPropose();
}

// One that was skipped comes again only when there is no other. Its outline is shown while the bar fills, so the lot
// falls the same way at each start, whatever else has been won meanwhile.
void SkinProposalStatistic::GenerateCurrentSkinTypeToPropose() {
    const int shows = ShowsCount();
    std::vector<ShooterSkinType> candidates = IngameData::Settings().shooterSkinsSettings->FindSkinsTypeForProgress(
        shows - 1, shopService.ShooterSkins().BoughtItems());
    const auto skipped = Prefs::GetEnumValue<ShooterSkinType>(lastProposedKey);
    if (candidates.size() > 1) std::erase(candidates, skipped);
    const auto lot = [shows](ShooterSkinType skin) {
        return Engine::Random(static_cast<uint64_t>(shows) << 32 | static_cast<uint64_t>(skin)).Next();
    };
    const auto drawn = std::ranges::max_element(candidates, {}, lot);
    currentSkinTypeToPropose = drawn == candidates.end() ? ShooterSkinType::None : *drawn;
}

void SkinProposalStatistic::ShooterSkins_OnOpened(ShooterSkinType skin) {
    if (skin == currentSkinTypeToPropose) GenerateCurrentSkinTypeToPropose();
}

}  // namespace Trazzle
