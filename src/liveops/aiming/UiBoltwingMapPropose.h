/*
 * Declares a panel that the map screen holds by value, and whose Initialize must run before any
 * refresh, because it sets the controller. The refreshes then follow the controller's events and a
 * timer.
 */
#pragma once

#include <memory>

#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "game/player/LoopedInvokeTimer.h"

namespace Trazzle {

class BoltwingProposeController;
class RewardData;

// On the event's map: how long it still goes on, and what waits at its end.
class UiBoltwingMapPropose final : public Engine::Tracked {
public:
    void Initialize();
    void Deinitialize();

    void Fields(Engine::FieldVisitor& visit);

private:
    // Applied to the picture of any reward that is not a currency.
    static constexpr float ScaleIconSkinsMultiplier = 0.85f;

    bool AllowWorkWithLiveOps() const;
    void RefreshTimeLeft();
    void RefreshVisual();
    void RefreshRootSceneNode();
    void Controller_OnLiveOpsStarted();
    Engine::Sprite* PictureOf(const RewardData& reward) const;

    Engine::Ref<Engine::Node> rootRectTransform;
    Engine::Ref<Engine::Node> rootRectTransformActive;
    Engine::Ref<Engine::Node> rootRectTransformReload;
    Engine::Ref<Engine::UiText> timerText;
    Engine::Ref<Engine::UiText> rewardText;
    Engine::Ref<Engine::UiImage> modeImage;

    BoltwingProposeController* controller = nullptr;
    // Made by the first Initialize and kept through Deinitialize, which only stops it.
    std::unique_ptr<LoopedInvokeTimer> timeLeftRefreshTimer;
    Engine::Listening eventChanges;
};

}  // namespace Trazzle
