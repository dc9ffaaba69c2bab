#include "liveops/season/UiGoldenTicketPropose.h"

#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "liveops/season/GoldenTicketOffer.h"
#include "meta/rewards/CommonRewardSettings.h"

namespace Trazzle::Proposal {

static const Engine::ComponentClass<UiGoldenTicketPropose> component("UiGoldenTicketPropose");

namespace {

GoldenTicketOffer& Offer() { return *Proposals().GetOffer<GoldenTicketOffer>(); }

}  // namespace

Trazzle::IProposalController& UiGoldenTicketPropose::IProposalController() const { return Offer(); }

bool UiGoldenTicketPropose::ShouldShowProposalRoot() const { return Offer().IsActive(); }

const PressButtonUtility::Data& UiGoldenTicketPropose::PressButtonData() const {
    return IngameData::Settings().commonRewardSettings->liveOpsesButtonPressData;
}

void UiGoldenTicketPropose::OnClickOpenButton(bool isForcePropose) {
    const char* from = isForcePropose ? OfferKeys::EntryPoint::Auto : OfferKeys::EntryPoint::Vidget;
    Offer().ForcePropose(from, {});
    if (isForcePropose) Lighten();
}

}  // namespace Trazzle::Proposal
