#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/SkeletonGraphic.h"
#include "engine/ui/UiText.h"
#include "game/types/LeagueType.h"
#include "levels/looks/IdleEffect.h"
#include "meta/rewards/UiHudTop.h"
#include "presentation/screens/AnimatorScreen.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

class LeagueProposeController;

// Tells the player of a new league: on a strip of them all, the old one breaks, and the new one takes its place.
class UiLeagueChangeScreen final : public AnimatorScreen {
public:
    struct VisualData {
        LeagueType type = LeagueType::None;
        Engine::Ref<Engine::RectTransform> transform;
        Engine::Ref<Engine::UiImage> iconImage;
        Engine::Ref<Engine::UiImage> strokeImage;
        Engine::Ref<Engine::Node> idleFxRoot;
        Engine::Ref<Engine::Node> brokenRoot;      // missing for the last one, which is never left
        Engine::Ref<Engine::CanvasGroup> country;  // where it is at home

        void Fields(Engine::FieldVisitor& visit);
    };

    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::LeagueChange; }
    void SetupController(LeagueProposeController& league, LeagueType newLeague);

    void OnInitialize() override;
    void Deinitialize() override;
    // Only once the new league stands.
    void InitializeButtons() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    const VisualData* Find(LeagueType league) const;
    void Prepare(const VisualData& element) const;
    void RefreshHeader(LeagueType league);
    // The league comes to the middle of the strip.
    void Centre(LeagueType league);
    void Swipe();
    void MoveStrip(float factor);
    void Break(const VisualData& element);
    void Finish();
    void OpenButton_OnClick();

    Engine::Ref<Engine::Button> openButton;
    Engine::Ref<Engine::RectTransform> scrollContentRect;
    std::vector<VisualData> leagueElements;
    IdleEffect idleEffectHandler;
    Engine::Ref<Engine::UiText> leagueLocalizeText;
    Engine::Ref<Engine::SkeletonGraphic> figure;  // the player
    Engine::Ref<Ui::UiHudTop> uiHudTop;

    Engine::Ref<LeagueProposeController> controller;
    LeagueType previousLeague = LeagueType::None;
    LeagueType reachedLeague = LeagueType::None;
    Engine::Vector2 swipeStart;
    Engine::Vector2 swipeEnd;
    bool isFinished = false;
};

}  // namespace Trazzle
