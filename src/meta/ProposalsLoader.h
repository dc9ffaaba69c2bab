#pragma once

#include "engine/base/Action.h"

namespace Trazzle {

enum class GameMode;
class IProposalService;
class ProposalResultController;
class SequenceRewardPackSettings;
class SpinRouletteSettings;

// Turns an offer into a scene of its own between two levels.
class ProposalsLoader final : public Engine::Tracked {
public:
    explicit ProposalsLoader(IProposalService& proposalService) : proposalService(proposalService) {}

    // Each finishes the level of the mode, loads the offer's scene, and ends that one like a level when the offer is
    // over.
    void PremiumShopShow(GameMode gameMode, const Engine::Action<>& onFinished);
    void ShopResultShow(GameMode gameMode, const Engine::Action<>& onFinished);
    void RouletteShow(GameMode gameMode, const Engine::Action<>& onFinished);
    void ForceMeterShow(GameMode gameMode, const Engine::Action<>& onFinished);

    // Whether the offer is due or not.
    void PremiumShopInstantShow(GameMode gameMode);
    void ShopResultInstantShow(GameMode gameMode);
    void RouletteInstantShow(GameMode gameMode);
    void ForcemeterInstantShow(GameMode gameMode);

    // A reward that is such a game. It leads to the menu when nobody says where else.
    void ForcemeterRewardDataShow(GameMode gameMode, SequenceRewardPackSettings* pack,
                                  const Engine::Action<>& callback);
    void SpinRouletteRewardDataShow(GameMode gameMode, SpinRouletteSettings* pack, const Engine::Action<>& callback);
    void ReturnToMenuScene();

    // For offers that are loaded elsewhere. False when there is no such scene; then the menu stands in for it.
    bool LoadScene(GameMode gameMode, GameMode sceneMode);
    // The end of an offer.
    Engine::Action<> OnProposed();

private:
    void LoadRewardScene(GameMode gameMode, GameMode sceneMode, const Engine::Action<>& onLoaded);
    void LevelContext_OnPreLoad();
    // Each gives the offer the weapon of the level just played.
    bool LoadPremiumShop(GameMode gameMode);
    bool LoadShopResult(GameMode gameMode);
    bool LoadRoulette(GameMode gameMode);
    bool LoadForceMeter(GameMode gameMode);
    Engine::Action<> EndOf(const Engine::Action<>& callback);

    IProposalService& proposalService;
};

}  // namespace Trazzle
