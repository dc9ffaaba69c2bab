#pragma once

#include "engine/base/Action.h"

namespace Trazzle {

enum class GameMode;
class IProposalService;
class SequenceRewardPackSettings;
class SpinRouletteSettings;

// Shows the offers that come between two levels.
// PROVISIONAL: it shows none.
class ProposalsLoader final : public Engine::Tracked {
public:
    explicit ProposalsLoader(IProposalService& proposalService) : proposalService(proposalService) {}

    // Each finishes the level, loads the offer's scene, and ends that one like a level.
    void PremiumShopShow(GameMode, const Engine::Action<>& onFinished) { onFinished(); }
    void ShopResultShow(GameMode, const Engine::Action<>& onFinished) { onFinished(); }
    void RouletteShow(GameMode, const Engine::Action<>& onFinished) { onFinished(); }
    void ForceMeterShow(GameMode, const Engine::Action<>& onFinished) { onFinished(); }

    // The same for a reward that is such a game.
    void ForcemeterRewardDataShow(GameMode, SequenceRewardPackSettings*, const Engine::Action<>& onHidden) {
        onHidden();
    }
    void SpinRouletteRewardDataShow(GameMode, SpinRouletteSettings*, const Engine::Action<>& onHidden) { onHidden(); }

    IProposalService& proposalService;
};

}  // namespace Trazzle
