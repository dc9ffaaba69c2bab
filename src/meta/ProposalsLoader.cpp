#include "meta/ProposalsLoader.h"

#include "core/store/CustomDebug.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/types/LevelState.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgressObserver.h"
#include "meta/proposals/ProposalResultController.h"
#include "meta/rewards/Rewards.h"
#include "meta/roulette/SpinRouletteController.h"
#include "meta/strength/ForceMeterController.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

using Modules::General::CustomDebug;
using Ui::UiScreenManager;

bool ProposalsLoader::LoadScene(GameMode gameMode, GameMode sceneMode) {
    LevelsManager::Instance()->UnloadLevel();
    LevelsManager::Instance()->LoadScene(gameMode, sceneMode);
    if (Context()) return true;
    LevelContext::OnPreLoad.Remove(this, &ProposalsLoader::LevelContext_OnPreLoad);
    LevelsManager::Instance()->OpenMenu();
    return false;
}

Engine::Action<> ProposalsLoader::OnProposed() {
    return {this, [] { LevelsManager::Instance()->CompleteLevel(LevelResult::ProposalEnd); }};
}

// After a level

bool ProposalsLoader::LoadPremiumShop(GameMode gameMode) {
    if (!LoadScene(gameMode, GameMode::PremiumShopScene)) return false;
    LevelProgressObserver::TriggerPremiumShopShown();
    proposalService.PremiumShopResultController().SetupAvailableWeaponType(Context()->WeaponType());
    return true;
}

bool ProposalsLoader::LoadShopResult(GameMode gameMode) {
    if (!LoadScene(gameMode, GameMode::ShopScene)) return false;
    LevelProgressObserver::TriggerShopShown();
    proposalService.ShopResultController().SetupAvailableWeaponType(Context()->WeaponType());
    return true;
}

bool ProposalsLoader::LoadRoulette(GameMode gameMode) {
    if (!LoadScene(gameMode, GameMode::CasinoScene)) return false;
    LevelProgressObserver::TriggerRouletteShown();
    proposalService.RouletteRewardController().SetupAvailableWeaponType(Context()->WeaponType());
    return true;
}

bool ProposalsLoader::LoadForceMeter(GameMode gameMode) {
    if (!LoadScene(gameMode, GameMode::ForcemeterScene)) return false;
    LevelProgressObserver::TriggerForcemeterShown();
    proposalService.ForceMeterController().SetupAvailableWeaponType(Context()->WeaponType());
    return true;
}

void ProposalsLoader::PremiumShopShow(GameMode gameMode, const Engine::Action<>& onFinished) {
    onFinished();
    if (LoadPremiumShop(gameMode)) proposalService.PremiumShopResultController().Propose(gameMode, OnProposed());
}

void ProposalsLoader::ShopResultShow(GameMode gameMode, const Engine::Action<>& onFinished) {
    onFinished();
    if (LoadShopResult(gameMode)) proposalService.ShopResultController().Propose(gameMode, OnProposed());
}

void ProposalsLoader::RouletteShow(GameMode gameMode, const Engine::Action<>& onFinished) {
    onFinished();
    if (LoadRoulette(gameMode)) proposalService.RouletteRewardController().Propose(gameMode, OnProposed());
}

void ProposalsLoader::ForceMeterShow(GameMode gameMode, const Engine::Action<>& onFinished) {
    onFinished();
    if (LoadForceMeter(gameMode)) proposalService.ForceMeterController().Propose(gameMode, OnProposed());
}

void ProposalsLoader::PremiumShopInstantShow(GameMode gameMode) {
    if (LoadPremiumShop(gameMode)) proposalService.PremiumShopResultController().InstantPropose(OnProposed());
}

void ProposalsLoader::ShopResultInstantShow(GameMode gameMode) {
    if (LoadShopResult(gameMode)) proposalService.ShopResultController().InstantPropose(OnProposed());
}

void ProposalsLoader::RouletteInstantShow(GameMode gameMode) {
    if (LoadRoulette(gameMode)) proposalService.RouletteRewardController().InstantPropose(OnProposed());
}

void ProposalsLoader::ForcemeterInstantShow(GameMode gameMode) {
    if (LoadForceMeter(gameMode)) proposalService.ForceMeterController().InstantPropose(OnProposed(), -1);
}

// As a reward

void ProposalsLoader::LoadRewardScene(GameMode gameMode, GameMode sceneMode, const Engine::Action<>& onLoaded) {
    const auto load = [this, gameMode, sceneMode, onLoaded] {
        UiScreenManager::Instance()->HideAll(true);
        LevelContext::OnPreLoad.Add(this, &ProposalsLoader::LevelContext_OnPreLoad);
        if (LoadScene(gameMode, sceneMode)) onLoaded();
    };
    FromLevelToLevel::PlayTransition({this, load});
}

void ProposalsLoader::LevelContext_OnPreLoad() {
    LevelContext::OnPreLoad.Remove(this, &ProposalsLoader::LevelContext_OnPreLoad);
    Context()->PreLoadMarkProposalSceneFromRewardData();
}

Engine::Action<> ProposalsLoader::EndOf(const Engine::Action<>& callback) {
    return callback ? callback : Engine::Action<>(this, &ProposalsLoader::ReturnToMenuScene);
}

void ProposalsLoader::ForcemeterRewardDataShow(GameMode gameMode, SequenceRewardPackSettings* pack,
                                               const Engine::Action<>& callback) {
    const auto propose = [this, pack, onEnd = EndOf(callback)] {
        ForceMeterController& controller = proposalService.ForceMeterController();
        controller.SetupAvailableWeaponType(Context()->WeaponType());
        controller.InstantPropose({}, pack, -1, onEnd);
    };
    LoadRewardScene(gameMode, GameMode::ForcemeterScene, {this, propose});
}

void ProposalsLoader::SpinRouletteRewardDataShow(GameMode gameMode, SpinRouletteSettings* pack,
                                                 const Engine::Action<>& callback) {
    const auto propose = [this, pack, onEnd = EndOf(callback)] {
        SpinRouletteController& controller = proposalService.SpinRouletteController();
        controller.SetupAvailableWeaponType(Context()->WeaponType());
        controller.InstantPropose({}, pack, -1, onEnd);
    };
    LoadRewardScene(gameMode, GameMode::CasinoScene, {this, propose});
}

void ProposalsLoader::ReturnToMenuScene() { FromLevelToLevel::PlayToMenu(); }

void ForcemeterReward::Open() {
    if (!sequenceRewardPackSettings) return CustomDebug::LogError("No reward pack data set for forcemeter reward.");
    GameServices::Instance()->ProposalsLoader().ForcemeterRewardDataShow(GameMode::Draw, sequenceRewardPackSettings,
                                                                         hidedCallback);
}

void SpinRouletteReward::Open() {
    if (!sequenceRewardPackSettings) return CustomDebug::LogError("No reward pack data set for spin roulette reward.");
    GameServices::Instance()->ProposalsLoader().SpinRouletteRewardDataShow(GameMode::Draw, sequenceRewardPackSettings,
                                                                           hidedCallback);
}

}  // namespace Trazzle
