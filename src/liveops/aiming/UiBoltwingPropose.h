#pragma once

#include "levels/looks/IdleEffect.h"
#include "liveops/UiLiveOpsPropose.h"

namespace Trazzle {

class BoltwingProposeController;
enum class GameMode;

// Base of the menu's buttons for the event of the aiming modes. The first press in each event presents it, later ones
// lead to its map.
class UiBoltwingProposeBase : public UiLiveOpsPropose {
public:
    void Initialize() override;
    void Deinitialize() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Trazzle::LiveOpsProposeController& LiveOpsProposeController() const override;
    bool ShouldDestroyTutorialCanvasAfterClick() const override;
    void OnClickOpenButton(bool isForcePropose) override;
    void OnShouldRefreshVisual() override;
    void OnPreForcePropose() override;
    void OnPostForcePropose() override;

    // Of the event that runs, or of the next one.
    virtual void ShowMode(GameMode mode) = 0;
    void ShowPicture(Engine::Sprite* sprite);
    BoltwingProposeController& Controller() const;

    Engine::Ref<Engine::UiImage> activeModeImage;
    Engine::Ref<Engine::UiImage> reloadmodeImage;
    IdleEffect idleEffect;

private:
    void SortPicture(int order);
};

// A card with the mode's name.
class UiBoltwingPropose final : public UiBoltwingProposeBase {
public:
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void ShowMode(GameMode mode) override;

private:
    Engine::Ref<Engine::UiText> descriptionText;
};

// A small one, which is there only while there is something to play.
class UiBoltwingSmallPropose final : public UiBoltwingProposeBase {
public:
    bool ShouldShowProposalRoot() const override;

protected:
    void ShowMode(GameMode mode) override;
};

}  // namespace Trazzle
