#include "meta/proposals/ProposalsLoader.h"

#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/types/LevelState.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgressObserver.h"
#include "meta/proposals/ProposalResultController.h"
#include "meta/roulette/SpinRouletteController.h"
#include "meta/strength/ForceMeterController.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

using Ui::UiScreenManager;

void ProposalsLoader::LoadScene(GameMode gameMode, GameMode sceneMode) {
    LevelsManager::Instance()->UnloadLevel();
    LevelsManager::Instance()->LoadScene(gameMode, sceneMode);
}

Engine::Action<> ProposalsLoader::OnProposed() {
    return {this, [] { LevelsManager::Instance()->CompleteLevel(LevelResult::ProposalEnd); }};
}

// After a level

void ProposalsLoader::LoadPremiumShop(GameMode gameMode) {
    LoadScene(gameMode, GameMode::PremiumShopScene);
    LevelProgressObserver::TriggerPremiumShopShown();
    proposalService.PremiumShopResultController().SetupAvailableWeaponType(Context()->WeaponType());
}

void ProposalsLoader::LoadShopResult(GameMode gameMode) {
    LoadScene(gameMode, GameMode::ShopScene);
    LevelProgressObserver::TriggerShopShown();
    proposalService.ShopResultController().SetupAvailableWeaponType(Context()->WeaponType());
}

void ProposalsLoader::LoadRoulette(GameMode gameMode) {
    LoadScene(gameMode, GameMode::CasinoScene);
    LevelProgressObserver::TriggerRouletteShown();
    proposalService.RouletteRewardController().SetupAvailableWeaponType(Context()->WeaponType());
}

void ProposalsLoader::LoadForceMeter(GameMode gameMode) {
    LoadScene(gameMode, GameMode::ForcemeterScene);
    LevelProgressObserver::TriggerForcemeterShown();
    proposalService.ForceMeterController().SetupAvailableWeaponType(Context()->WeaponType());
}

void ProposalsLoader::PremiumShopShow(GameMode gameMode, const Engine::Action<>& onFinished) {
    onFinished();
    LoadPremiumShop(gameMode);
    proposalService.PremiumShopResultController().Propose(gameMode, OnProposed());
}

void ProposalsLoader::ShopResultShow(GameMode gameMode, const Engine::Action<>& onFinished) {
    onFinished();
    LoadShopResult(gameMode);
    proposalService.ShopResultController().Propose(gameMode, OnProposed());
}

void ProposalsLoader::RouletteShow(GameMode gameMode, const Engine::Action<>& onFinished) {
    onFinished();
    LoadRoulette(gameMode);
    proposalService.RouletteRewardController().Propose(gameMode, OnProposed());
}

void ProposalsLoader::ForceMeterShow(GameMode gameMode, const Engine::Action<>& onFinished) {
    onFinished();
    LoadForceMeter(gameMode);
    proposalService.ForceMeterController().Propose(gameMode, OnProposed());
}

void ProposalsLoader::PremiumShopInstantShow(GameMode gameMode) {
    LoadPremiumShop(gameMode);
    proposalService.PremiumShopResultController().InstantPropose(OnProposed());
}

void ProposalsLoader::ShopResultInstantShow(GameMode gameMode) {
    LoadShopResult(gameMode);
    proposalService.ShopResultController().InstantPropose(OnProposed());
}

void ProposalsLoader::RouletteInstantShow(GameMode gameMode) {
    LoadRoulette(gameMode);
    proposalService.RouletteRewardController().InstantPropose(OnProposed());
}

void ProposalsLoader::ForcemeterInstantShow(GameMode gameMode) {
    LoadForceMeter(gameMode);
    proposalService.ForceMeterController().InstantPropose(OnProposed(), -1);
}

// As a reward

void ProposalsLoader::LoadRewardScene(GameMode gameMode, GameMode sceneMode, const Engine::Action<>& onLoaded) {
    const auto load = [this, gameMode, sceneMode, onLoaded] {
        UiScreenManager::Instance()->HideAll(true);
        LevelContext::OnPreLoad.Add(this, &ProposalsLoader::LevelContext_OnPreLoad);
        LoadScene(gameMode, sceneMode);
        onLoaded();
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

void ProposalsLoader::ReturnToMenuScene() {
    const auto show = [] {
        UiScreenManager::Instance()->HideAll();
        LevelsManager::Instance()->OpenMenu();
    };
    FromLevelToLevel::PlayTransition({this, show});
}

}  // namespace Trazzle
