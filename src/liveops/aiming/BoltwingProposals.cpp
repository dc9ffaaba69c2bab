#include "liveops/aiming/BoltwingProposals.h"

#include "core/store/CustomDebug.h"
#include "engine/base/Contains.h"
#include "game/IAbTestService.h"
#include "game/modes/GameMode.h"
#include "meta/ProposalsLoader.h"

namespace Trazzle {

BoltwingProposals::BoltwingProposals(ServiceUtil::Interfaces::IAbTestService& abTests, ProposalsLoader& loader)
    : abTestService(abTests),
      proposalsLoader(loader),
      proposals{{&BoltwingProposals::IsPremiumShopAvailable, &ProposalsLoader::PremiumShopInstantShow},
                {&BoltwingProposals::IsRouletteAvailable, &ProposalsLoader::RouletteInstantShow},
                {&BoltwingProposals::IsForceMeterAvailable, &ProposalsLoader::ForcemeterInstantShow}} {}

bool BoltwingProposals::IsListed(std::vector<int> AbTestData::*places, int currentLevelIndex) const {
    return Engine::Contains(abTestService.CommonData().*places, currentLevelIndex);
}

bool BoltwingProposals::IsPremiumShopAvailable(GameMode, int currentLevelIndex) const {
    return IsListed(&AbTestData::boltwingSpinOffPremiumShopIndexes, currentLevelIndex);
}
bool BoltwingProposals::IsRouletteAvailable(GameMode, int currentLevelIndex) const {
    return IsListed(&AbTestData::boltwingSpinOffRouletteIndexes, currentLevelIndex);
}
bool BoltwingProposals::IsForceMeterAvailable(GameMode, int currentLevelIndex) const {
    return IsListed(&AbTestData::boltwingSpinOffForcemeterIndexes, currentLevelIndex);
}
bool BoltwingProposals::IsBossAvailable(GameMode, int currentLevelIndex) const {
    return IsListed(&AbTestData::boltwingSpinOffBossIndexes, currentLevelIndex);
}

const BoltwingProposals::Proposal* BoltwingProposals::Find(GameMode mode, int currentLevelIndex) const {
    for (const Proposal& proposal : proposals) {
        if ((this->*proposal.IsAvailable)(mode, currentLevelIndex)) return &proposal;
    }
    return nullptr;
}

void BoltwingProposals::LoadProposal(GameMode mode, int currentLevelIndex) const {
    if (const Proposal* proposal = Find(mode, currentLevelIndex)) return (proposalsLoader.*proposal->LoadAction)(mode);
    Modules::General::CustomDebug::LogFormat("Proposal for mode {0} and index {1} is not available", mode,
                                             currentLevelIndex);
}

}  // namespace Trazzle
