#include "meta/offers/LevelSkip.h"

#include "core/store/CustomDebug.h"
#include "game/Feature.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "meta/proposals/VideoProposal.h"

namespace Trazzle {

static const Feature<IProposable> levelSkip(
    80, [](const FeatureServices&) { return std::make_shared<LevelSkip>(); }, "LevelSkip");

bool LevelSkip::IsAvailable() const { return RemoteValues().isSkipLevelProposalEnabled; }
bool LevelSkip::NeedRewardVideoWatching() { return RemoteValues().isSkipLevelNeedRewardVideo; }

void LevelSkip::Propose(const Engine::Action<bool>& onProposed) {
    if (!IsAvailable()) {
        Modules::General::CustomDebug::Log("Wrong proposal logic. You should check proposal availability before.");
        return onProposed(false);
    }
    if (NeedRewardVideoWatching()) return RewardVideoImplementation().Propose(onProposed);
    NoVideoImplementation().Propose(onProposed);
}

}  // namespace Trazzle
