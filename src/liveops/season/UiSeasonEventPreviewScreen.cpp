/*
 * Fills two season screens, the introduction and the rules, from the season's controller, which is
 * fetched anew whenever one is shown. Both let their base class show itself first and then put in
 * the pictures. The introduction chooses between a pet's skeleton and a still image, while the
 * rules have an image alone. Still images go through SeasonEventStage::ShowCommonReward, with a
 * sprite from the visual settings handed along.
 */
#include "liveops/season/UiSeasonEventPreviewScreen.h"

#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/SeasonEventVisualSettings.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

static const Engine::ComponentClass<UiSeasonEventPreviewScreen> preview("UiSeasonEventPreviewScreen");
static const Engine::ComponentClass<UiSeasonEventScreenInfo> info("UiSeasonEventScreenInfo");

// The preview

void UiSeasonEventPreviewScreen::Fields(Engine::FieldVisitor& visit) {
    UiLiveOpsPreviewScreen::Fields(visit);
    FIELDS(headerText, storyText, headerRibbon, gemsSceneNodes, gemsImage, petSceneNodes, petSkeletonGraphic, stage);
}

LiveOpsProposeController& UiSeasonEventPreviewScreen::GetController() const {
    return Proposals().SeasonEventProposeController();
}

// ShowStory sets the title, ribbon and stage whatever the main reward is; the branch after it
// deals with the pet or the gems.
void UiSeasonEventPreviewScreen::Show() {
    UiLiveOpsPreviewScreen::Show();
    const SeasonEventProposeController& season = Proposals().SeasonEventProposeController();
    ShowStory(season);
    const bool isPet = season.IsPetMainReward();
    // Both lists are set at every show, one to the opposite of the other, so nodes left on by an
    // earlier season with another kind of reward are turned off.
    for (const auto& node : petSceneNodes) node->SetActive(isPet);
    for (const auto& node : gemsSceneNodes) node->SetActive(!isPet);
    if (isPet) {
        // The data has to be in place before Initialize, which sets the skeleton up from it.
        petSkeletonGraphic->SetData(season.VisualSettings().GetPreviewSkeletonGraphic(season.PetMainRewardType()));
        petSkeletonGraphic->Initialize(true);
    } else {
        SeasonEventStage::ShowCommonReward(season, *gemsImage, season.VisualSettings().previewGemsSprite.Get());
        // Comes after the picture is set, because the native size is that of the current sprite.
        gemsImage->SetNativeSize();
    }
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ui::LIVEOPS_POPUP_APPEAR);
}

void UiSeasonEventPreviewScreen::ShowStory(const SeasonEventProposeController& season) {
    // The story is looked up by the main reward object itself. Its headerText is a localization
    // term, not finished text, and goes to storyText.
    const auto& story = season.VisualSettings().FindStory(season.MainReward().get());
    storyText->SetTerm(story.headerText);
    headerRibbon->SetTint(story.ribbonColor);
    stage.Show(season);
}

void UiSeasonEventPreviewScreen::OnShouldShowLiveOpsScreen() {
    Ui::UiScreenManager::Instance()->ShowScreen(Trazzle::ScreenType::SeasonEventScreen);
}

// The rules

void UiSeasonEventScreenInfo::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(closeButton, commonRewardImage);
}

void UiSeasonEventScreenInfo::Show() {
    AnimatorScreen::Show();
    const SeasonEventProposeController& season = Proposals().SeasonEventProposeController();
    // Unlike in the preview there is no branch here: the pet type goes straight into the choice of
    // sprite.
    SeasonEventStage::ShowCommonReward(season, *commonRewardImage,
                                       season.VisualSettings().GetcommonRewardSprite(season.PetMainRewardType()));
    commonRewardImage->SetNativeSize();
}

void UiSeasonEventScreenInfo::InitializeButtons() {
    buttons.To(closeButton->OnClick, this, [this] { Hide(); });
}

}  // namespace Trazzle
