/*
 * Fills the panel on the map from the state of the controller. Initialize binds it to the
 * controller's start and finish events and to a timer that renews the remaining time every second,
 * then refreshes everything once, since no event may come for a while. Deinitialize undoes the
 * bindings but keeps the timer object, so the panel can be initialized again.
 */
#include "liveops/aiming/UiBoltwingMapPropose.h"

#include "core/store/CustomDebug.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "liveops/aiming/BoltwingProposeController.h"

namespace Trazzle {

void UiBoltwingMapPropose::Fields(Engine::FieldVisitor& visit) {
    FIELDS(rootRectTransform, rootRectTransformActive, rootRectTransformReload, timerText, rewardText, modeImage);
}

void UiBoltwingMapPropose::Initialize() {
    controller = &Proposals().BoltwingProposeController();
    // The timer is made only once and restarted on later calls.
    if (!timeLeftRefreshTimer) {
        timeLeftRefreshTimer =
            std::make_unique<LoopedInvokeTimer>(Engine::Action<>(this, &UiBoltwingMapPropose::RefreshTimeLeft), 1.0f);
    }
    timeLeftRefreshTimer->Start();
    eventChanges.To(controller->OnStarted, this, &UiBoltwingMapPropose::Controller_OnLiveOpsStarted);
    // A finish changes only which node is shown; the reward and the time text stay as they are.
    eventChanges.To(controller->OnFinished, this, &UiBoltwingMapPropose::RefreshRootSceneNode);
    RefreshTimeLeft();
    RefreshVisual();
    RefreshRootSceneNode();
}

void UiBoltwingMapPropose::Deinitialize() {
    Engine::Tweens::Kill(this);
    eventChanges.End();
    // The timer calls into this object, so it must not run on after the panel is closed.
    if (timeLeftRefreshTimer) timeLeftRefreshTimer->Stop();
}

bool UiBoltwingMapPropose::AllowWorkWithLiveOps() const {
    return controller->IsMechanicAvailable() && controller->IsEnoughLevelsFinished();
}

void UiBoltwingMapPropose::RefreshTimeLeft() {
    // The text is left alone while the root node is hidden by the same condition.
    if (AllowWorkWithLiveOps()) timerText->SetText(controller->TimeUi());
}

Engine::Sprite* UiBoltwingMapPropose::PictureOf(const RewardData& reward) const {
    switch (reward.Type()) {
        case RewardType::Currency:
            // The cast is to a reference, so a reward that reports Currency must be a
            // CurrencyReward, or it throws.
            return controller->VisualSettings().FindCurrencyIcon(
                dynamic_cast<const CurrencyReward&>(reward).currencyType);
        case RewardType::ShooterSkin:
        case RewardType::WeaponSkin:
            return reward.GetUiSprite();
        default:
            Modules::General::CustomDebug::LogFormat("Not implemented logic for {0}", reward.Type());
            return nullptr;
    }
}

void UiBoltwingMapPropose::RefreshVisual() {
    // Cleared first, so that the amount of an earlier reward does not stay beside a costume or an
    // empty place.
    rewardText->SetText("");
    const RewardRef reward = controller->GeneratedLiveOpsReward();
    modeImage->Owner().SetActive(reward != nullptr);
    if (!reward) return;
    const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get());
    if (currency) rewardText->SetText(currency->UiRewardText());
    modeImage->SetPicture(PictureOf(*reward));
    // Pictures of skins are shown smaller than those of currencies: one 200 units wide appears as
    // 170.
    const float scale = currency ? 1 : ScaleIconSkinsMultiplier;
    modeImage->Owner().SetLocalScale({scale, scale, scale});
    // The size is taken from the picture, so this has to follow SetPicture.
    modeImage->SetNativeSize();
}

void UiBoltwingMapPropose::RefreshRootSceneNode() {
    const bool isActive = controller->IsActive();
    rootRectTransform->SetActive(AllowWorkWithLiveOps());
    // Exactly one of these two nodes is switched on, though neither can be seen while the root is
    // off.
    rootRectTransformActive->SetActive(isActive);
    rootRectTransformReload->SetActive(!isActive);
}

void UiBoltwingMapPropose::Controller_OnLiveOpsStarted() {
    RefreshTimeLeft();
    RefreshRootSceneNode();
    RefreshVisual();
}

}  // namespace Trazzle
