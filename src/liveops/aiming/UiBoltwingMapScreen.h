#pragma once

#include <memory>

#include "engine/ui/Button.h"
#include "liveops/aiming/BoltwingMap.h"
#include "liveops/aiming/UiBoltwingMapPropose.h"
#include "meta/rewards/RewardReceiveScreen.h"
#include "presentation/screens/Announcer.h"
#include "presentation/ui/RubberScrollHelper.h"

namespace Trazzle {

// The home of the event of the aiming modes: its map, from which the next level is played. Who has finished the map is
// shown the reward here, and the event ends.
class UiBoltwingMapScreen final : public RewardReceiveScreen {
public:
    // The player has seen the reward.
    static inline Engine::Event<> OnShouldFinishLiveOps;

    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::BoltwingMap; }

    // The way from this point of the map to the next.
    void PlayLevelCompleteAnimation(int completedLevel) { boltwingMap->PlayLevelCompleteAnimation(completedLevel); }
    void ScrollToPoint(int indexToScroll);
    // From its far end to the player.
    void ScrollAllMap();
    void MarkMenuEnter() { ScrollToPoint(boltwingMap->CurrentPointIndex()); }

    void OnInitialize() override;
    void Deinitialize() override;
    using RewardReceiveScreen::Show;
    void Show() override;
    void InitializeButtons() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Engine::Vector3 GetCurrencyStartPosition(const RewardData&) const override { return {}; }

private:
    void OnScrollBegin(Engine::PointerEventData& eventData);
    void MarkLeaving();
    void BackButton_OnClick();
    void PlayButton_OnClick();
    void PresentReward();

    Engine::Ref<Engine::Button> backButton;
    Engine::Ref<Engine::Button> playButton;
    Engine::Ref<BoltwingMap> boltwingMap;
    UiBoltwingMapPropose uiPropose;
    Engine::Ref<Engine::RubberScrollRect> scrollRect;
    Engine::Ref<Engine::EventTrigger> scrollRectEventTrigger;
    Engine::Ref<Engine::Node> liveOpsEndAnimatable;

    BoltwingProposeController* controller = nullptr;
    Announcer::AnnouncerHandler announcerHandler;
    std::unique_ptr<RubberScrollHelper> rubberScrollHelper;
    int currentScrolledPoint = -1;
};

// Tells that the map is finished, when it opens.
class BoltwingLiveOpsCompleteAnnouncer final : public Announcer::Announcer {
public:
    BoltwingLiveOpsCompleteAnnouncer(UiBoltwingMapScreen& uiBoltwingMapScreen, Engine::Node* animatedObject);
};

}  // namespace Trazzle
