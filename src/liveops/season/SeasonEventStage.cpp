/*
 * Dresses the stage for a season: the story found for its main reward supplies the seat picture
 * and the scenery, which replaces whatever hung under the root before.
 */
#include "liveops/season/SeasonEventStage.h"

#include "engine/scene/Template.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/SeasonEventVisualSettings.h"

namespace Trazzle {

void SeasonEventStage::Show(const SeasonEventProposeController& season) const {
    const auto& story = season.VisualSettings().FindStory(season.MainReward().get());
    seat->SetPicture(story.seat.Get());
    // Counting down keeps the remaining indexes valid even if a destroyed child leaves the list at
    // once.
    for (size_t i = sceneryRoot->ChildCount(); i-- > 0;) sceneryRoot->Child(i).DestroyNow();
    if (story.scenery) Engine::Instantiate(*story.scenery, sceneryRoot.Get());
}

void SeasonEventStage::ShowCommonReward(const SeasonEventProposeController& season, Engine::UiImage& image,
                                        Engine::Sprite* usual) {
    // The emptiness test guards both uses of front().
    const Rewards& rewards = season.GetGeneratedReward(SeasonEventRewardType::Main);
    const bool isCostume = !rewards.empty() && rewards.front()->Type() == RewardType::ShooterSkin;
    image.SetPicture(isCostume ? rewards.front()->GetUiSprite() : usual);
}

}  // namespace Trazzle
