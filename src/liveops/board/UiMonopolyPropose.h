#pragma once

#include "liveops/UiLiveOpsPropose.h"

namespace Trazzle {

class MonopolyProposeController;

// What both buttons of the board event have.
class UiMonopolyProposeBase : public UiLiveOpsPropose {
protected:
    bool ShouldDestroyTutorialCanvasAfterClick() const override { return false; }
    void OnClickOpenButton(bool isForcePropose) override;
    Trazzle::LiveOpsProposeController& LiveOpsProposeController() const override;

    static MonopolyProposeController& Controller();
};

// The large one shows the main prize.
class UiMonopolyPropose final : public UiMonopolyProposeBase {
public:
    static constexpr float ScaleIconSkinsMultiplier = 0.76f;

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void OnShouldRefreshVisual() override;

private:
    Engine::Ref<Engine::UiImage> rewardImage;
    Engine::Ref<Engine::UiText> rewardText;
};

// The small one is there only while there is something to win.
class UiMonopolySmallPropose final : public UiMonopolyProposeBase {
public:
    bool ShouldShowProposalRoot() const override;
};

}  // namespace Trazzle
