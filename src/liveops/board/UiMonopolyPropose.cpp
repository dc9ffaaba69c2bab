/*
 * Both buttons share the click handling and take their state from one controller, fetched through
 * the proposal service at each use. The large button also draws the main prize, with an icon
 * picked by the kind of reward. The small one only adds the condition under which it is visible.
 */
#include "liveops/board/UiMonopolyPropose.h"

#include "core/store/CustomDebug.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "liveops/board/MonopolyProposeController.h"
#include "liveops/board/MonopolyVisualSettings.h"

namespace Trazzle {

static const Engine::ComponentClass<UiMonopolyPropose> large("UiMonopolyPropose");
static const Engine::ComponentClass<UiMonopolySmallPropose> small("UiMonopolySmallPropose");

MonopolyProposeController& UiMonopolyProposeBase::Controller() { return Proposals().MonopolyProposeController(); }

LiveOpsProposeController& UiMonopolyProposeBase::LiveOpsProposeController() const { return Controller(); }

// The argument is ignored: a click is marked as a forced proposal either way, once Propose has
// returned.
void UiMonopolyProposeBase::OnClickOpenButton(bool) {
    Controller().Propose();
    Controller().MarkForceProposed();
}

void UiMonopolyPropose::Fields(Engine::FieldVisitor& visit) {
    UiMonopolyProposeBase::Fields(visit);
    FIELDS(rewardImage, rewardText);
}

void UiMonopolyPropose::OnShouldRefreshVisual() {
    UiMonopolyProposeBase::OnShouldRefreshVisual();
    const Rewards rewards = Controller().GeneratedLiveOpsReward();
    // The main prize is the last reward of the list; an empty list or a null at its end leaves the
    // old picture in place.
    if (!Controller().IsActive() || rewards.empty() || !rewards.back()) return;
    const RewardData& prize = *rewards.back();
    const MonopolyVisualSettings& look = Controller().VisualSettings();
    // Cleared first, since only a currency sets a text and an old amount would otherwise stay
    // beside a skin.
    rewardText->SetText("");
    const auto* currency = dynamic_cast<const CurrencyReward*>(&prize);
    if (currency) {
        rewardText->SetText(currency->UiRewardText());
        rewardImage->SetPicture(look.FindLapsCurrencyActiveIcon(currency->currencyType));
    } else if (const auto* shooter = dynamic_cast<const ShooterSkinReward*>(&prize)) {
        rewardImage->SetPicture(look.FindLapsShooterSkinActiveIcon(shooter->skinType));
    } else if (const auto* weapon = dynamic_cast<const WeaponSkinReward*>(&prize)) {
        rewardImage->SetPicture(look.FindLapsWeaponSkinActiveIcon(weapon->skinType));
    } else {
        Modules::General::CustomDebug::LogFormat("Not implemented logic for {0}", prize.Type());
    }
    // Whatever is not a currency is drawn at 0.76 of its size.
    const float scale = currency ? 1 : ScaleIconSkinsMultiplier;
    rewardImage->Owner().SetLocalScale({scale, scale, scale});
    rewardImage->SetNativeSize();
}

bool UiMonopolySmallPropose::ShouldShowProposalRoot() const {
    return AllowWorkWithProposal() && Controller().IsActive();
}

}  // namespace Trazzle
