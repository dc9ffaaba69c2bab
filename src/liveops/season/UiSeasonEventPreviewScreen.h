/*
 * Declares the screen that introduces a season and the one that explains its rules. The first
 * leads on to the season screen through OnShouldShowLiveOpsScreen; the second just closes. Their
 * widgets are bound through Fields, and their contents are filled in by Show.
 */
#pragma once

#include "engine/ui/SkeletonGraphic.h"
#include "liveops/UiLiveOpsPreviewScreen.h"
#include "liveops/season/SeasonEventStage.h"

namespace Trazzle {

// Introduces a new season with what it gives.
class UiSeasonEventPreviewScreen final : public UiLiveOpsPreviewScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::SeasonEventPreview; }

    using UiLiveOpsPreviewScreen::Show;
    void Show() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    LiveOpsProposeController& GetController() const override;
    void OnShouldShowLiveOpsScreen() override;

private:
    // Called by Show for pets and gems alike, before the scene nodes are switched.
    void ShowStory(const SeasonEventProposeController& season);

    Engine::Ref<Engine::UiText> headerText;
    Engine::Ref<Engine::UiText> storyText;  // the title of the season
    Engine::Ref<Engine::UiImage> headerRibbon;
    // Active when the main reward is not a pet; petSceneNodes are active when it is.
    std::vector<Engine::Ref<Engine::Node>> gemsSceneNodes;
    Engine::Ref<Engine::UiImage> gemsImage;
    std::vector<Engine::Ref<Engine::Node>> petSceneNodes;
    Engine::Ref<Engine::SkeletonGraphic> petSkeletonGraphic;
    SeasonEventStage stage;
};

// The rules of seasons.
class UiSeasonEventScreenInfo final : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::SeasonEventInfo; }

    using AnimatorScreen::Show;
    void Show() override;
    void InitializeButtons() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::Button> closeButton;
    // Its sprite is chosen by the pet type of the main reward and then shown at native size.
    Engine::Ref<Engine::UiImage> commonRewardImage;
};

}  // namespace Trazzle
