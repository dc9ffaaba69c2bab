#pragma once

#include <vector>

#include "engine/base/Action.h"
#include "game/content/AbTestData.h"

namespace Trazzle {

class ProposalsLoader;
enum class GameMode;

namespace ServiceUtil::Interfaces {
class IAbTestService;
}

// What waits on the map of the aiming modes in place of a level. Levels count from 1; the places are the same in all
// modes.
class BoltwingProposals final : public Engine::Tracked {
public:
    BoltwingProposals(ServiceUtil::Interfaces::IAbTestService& abTestService, ProposalsLoader& proposalsLoader);

    bool IsPremiumShopAvailable(GameMode mode, int currentLevelIndex) const;
    bool IsRouletteAvailable(GameMode mode, int currentLevelIndex) const;
    bool IsForceMeterAvailable(GameMode mode, int currentLevelIndex) const;
    // A level like others, but for its looks on the map.
    bool IsBossAvailable(GameMode mode, int currentLevelIndex) const;

    bool IsAnyProposalAvailable(GameMode mode, int currentLevelIndex) const { return Find(mode, currentLevelIndex); }
    // Its scene ends like a level of the mode.
    void LoadProposal(GameMode mode, int currentLevelIndex) const;

private:
    struct Proposal {
        bool (BoltwingProposals::*IsAvailable)(GameMode mode, int currentLevelIndex) const;
        void (ProposalsLoader::*LoadAction)(GameMode mode);
    };

    const Proposal* Find(GameMode mode, int currentLevelIndex) const;
    bool IsListed(std::vector<int> AbTestData::*places, int currentLevelIndex) const;

    ServiceUtil::Interfaces::IAbTestService& abTestService;
    ProposalsLoader& proposalsLoader;
    const std::vector<Proposal> proposals;  // the first one that is available counts
};

}  // namespace Trazzle
