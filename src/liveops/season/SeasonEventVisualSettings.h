/*
 * Declares the settings that the season screens read for their looks and timing. Animations,
 * shared sprites and a few delays are public fields, while the lists and the delays after the bar
 * fills are private and reached through methods. Those methods take a track, state, level index or
 * pet and hide how the records are searched. The sprite and skeleton results are plain pointers
 * that may be null, so a caller has to be ready for that.
 */
#pragma once

#include "engine/animation/skeleton/SkeletonData.h"
#include "liveops/season/SeasonEventStateData.h"

namespace Trazzle {

// A forward declaration is enough, because this header only uses a pointer to the type.
class RewardData;

// How the season event looks. What has no picture here is shown without one.
class SeasonEventVisualSettings final : public Engine::SettingsAsset {
public:
    using State = SeasonEventRewardState;

    // A season by the pet that it gives.
    struct HeaderData {
        // The key by which FindHeader picks a record.
        PetSkinType petSkinType = PetSkinType::None;
        std::string headerText;  // a term
        Engine::Ref<Engine::SkeletonData> previewSkeletonGraphic;
        Engine::Ref<Engine::Sprite> commonRewardImage;

        void Fields(Engine::FieldVisitor& visit) {
            FIELDS(petSkinType, headerText, previewSkeletonGraphic, commonRewardImage);
        }
    };
    // Seasons tell stories. Those with one of these main rewards share a title and a scenery.
    struct StoryData {
        // A match in either list is enough, so a story can cover pet seasons and costume seasons
        // together. If two stories name the same reward, the earlier one is used.
        std::vector<PetSkinType> petSkinTypes;
        std::vector<ShooterSkinType> shooterSkinTypes;
        std::string headerText;  // a term
        Engine::Color ribbonColor;
        // May be left empty, in which case the stage shows no scenery for the story.
        Engine::Ref<Engine::Node> scenery;  // a template
        Engine::Ref<Engine::Sprite> seat;   // on which the main reward waits

        void Fields(Engine::FieldVisitor& visit) {
            FIELDS(petSkinTypes, shooterSkinTypes, headerText, ribbonColor, scenery, seat);
        }
    };

    FactorAnimation materialBlendAnimation;
    FactorAnimation iconHideAlphaAnimation;
    FactorAnimation iconShowAlphaAnimation;
    FactorAnimation fillBarAnimation;
    FactorAnimation tutorialAlphaAnimation;
    ColorAnimation plankGraphicColorAnimation;
    ColorAnimation shineAlfaAnimation;
    VectorAnimation iconShowScaleAnimationIn;
    VectorAnimation iconShowScaleAnimationOut;
    VectorAnimation laspScaleAnimation;
    VectorAnimation barTrailAnimation;
    VectorAnimation lockLineMoveAnimation;

    Engine::Ref<Engine::Sprite> barBonusLevelSprite;
    Engine::Ref<Engine::Sprite> commonRewardSprite;
    std::string commonRewardHeaderKey;
    Engine::Ref<Engine::Sprite> previewGemsSprite;
    Engine::Vector2 scrollContentButtonUpThreshold;

    // Seconds
    float tutorialDelayOffset = 0;
    // Read directly as a field, so tutorialDelayOffset is not added to it as it is to the private
    // delays below.
    float rewardElementTutorialDelay = 0;
    float tutorialStartDelayAfterBarFilled = 0;

    // The badges of levels
    Engine::Sprite* FindLevelElementSprite(int index) const;
    // All four parts are zero for an index below the first badge.
    Engine::Color FindLevelElementOutlineColor(int index) const;
    // True only at the index where a badge starts, not for the later levels that share it.
    bool FindIfLevelElementNextStage(int index) const;

    // The season's title and pictures
    std::string FindHeaderKey(PetSkinType pet) const;
    // Null for a pet without a header record.
    Engine::SkeletonData* GetPreviewSkeletonGraphic(PetSkinType pet) const;
    Engine::Sprite* GetcommonRewardSprite(PetSkinType pet) const;
    // The first one for a reward that is in none.
    const StoryData& FindStory(const RewardData* mainReward) const;

    // Cells
    Engine::Sprite* GetRewardBackSprite(SeasonEventRewardType type, State state) const;
    // All four parts are zero if the track or the state has no record.
    Engine::Color GetRewardTextOutlineColor(SeasonEventRewardType type, State state) const;
    // For this and the three getters after it, null means that the track, the state or the sprite
    // itself is not set up.
    Engine::Sprite* FindForcemeterRewardIcon(SeasonEventRewardType type, State state) const;
    Engine::Sprite* FindSpinRouletteCashRewardIcon(SeasonEventRewardType type, State state) const;
    Engine::Sprite* FindSpinRouletteSkinRewardIcon(SeasonEventRewardType type, State state) const;
    Engine::Sprite* FindSpinRouletteWeaponRewardIcon(SeasonEventRewardType type, State state) const;
    Engine::Sprite* FindAnnouncerBackgroundSprite(SeasonEventRewardType type) const;
    CommonAnnouncer::Data FindAnnouncerData(SeasonEventRewardType type) const;
    // A default Vector3 is returned for a track without a record.
    Engine::Vector3 FindAnnouncerOffset(SeasonEventRewardType type) const;
    // The same text for every track and state; the plankText of the state records is not
    // consulted.
    static const char* FindPlankText() { return "CLAIM"; }

    // Rewards. A look without a picture of its own has its usual one; a pet has none.
    Engine::Sprite* FindCurrencyIcon(SeasonEventRewardType type, CurrencyType currencyType, State state) const;
    // Null has two causes: the skin has no record on the track, which is logged, or the record has
    // no sprite for the state, which is not.
    Engine::Sprite* FindPetSkinIcon(SeasonEventRewardType type, PetSkinType skin, State state) const;
    Engine::Sprite* FindShooterSkinIcon(SeasonEventRewardType type, ShooterSkinType skin, State state) const;
    Engine::Sprite* FindWeaponSkinIcon(SeasonEventRewardType type, WeaponSkinType skin, State state) const;

    // Delays once the bar is full, in seconds
    float GetElementsStateAnimationDelayAfterBarFilled(bool isTutorial) const {
        // Goes through GetDelayWithOffset, like the three getters after it, so that the steps
        // following the bar shift by the same amount in a tutorial and keep their spacing.
        return GetDelayWithOffset(elementsStateAnimationDelayAfterBarFilled, isTutorial);
    }
    float GetLockLineAnimationDelayAfterBarFilled(bool isTutorial) const {
        return GetDelayWithOffset(lockLineAnimationDelayAfterBarFilled, isTutorial);
    }
    float GetProgressBarResumeDelayAfterBarFilled(bool isTutorial) const {
        return GetDelayWithOffset(progressBarResumeDelayAfterBarFilled, isTutorial);
    }
    float GetLockLineMoveDelayAfterAnimation(bool isTutorial) const {
        return GetDelayWithOffset(lockLineMoveDelayAfterAnimation, isTutorial);
    }
    // With a delay of 0.5 and an offset of 2, a tutorial waits 2.5 seconds and normal play 0.5.
    float GetDelayWithOffset(float delay, bool isTutorial) const {
        return isTutorial ? delay + tutorialDelayOffset : delay;
    }

    // Has to list the private members too, since the visitor reaches them only through this
    // method.
    void Fields(Engine::FieldVisitor& visit) override;

private:
    using StateUiElementData = SeasonEventStateData::StateUiElementData;

    // This and the three finders after it return a pointer into the lists below, or null if
    // nothing fits. The pointer is valid only while the list stays unchanged.
    const SeasonEventStateData::LevelElement* FindLevelElement(int index) const;
    const HeaderData* FindHeader(PetSkinType pet) const;
    const SeasonEventStateData::UiElement* FindUiElementData(SeasonEventRewardType type) const;
    const StateUiElementData* FindStateData(SeasonEventRewardType type, State state) const;
    // The last argument says which sprite of the record is wanted, for example
    // &StateUiElementData::back.
    Engine::Sprite* FindStateSprite(SeasonEventRewardType type, State state,
                                    Engine::Ref<Engine::Sprite> StateUiElementData::*field) const;

    std::vector<HeaderData> headerData;
    // Needs at least one story, because FindStory falls back to the first. That makes the first
    // place the default look, so reordering the list changes what unmatched seasons show.
    std::vector<StoryData> storyData;
    // Searched by the highest fitting minimum, so apart from equal minimums the order does not
    // matter.
    std::vector<SeasonEventStateData::LevelElement> uiLevelElementsData;
    std::vector<SeasonEventStateData::UiElement> uiElementsStateData;
    // In this list and the skin lists below, the first fitting record wins, so a duplicate further
    // down has no effect.
    std::vector<SeasonEventStateData::Currency> currencyIconData;
    std::vector<SeasonEventStateData::PetSkin> petSkinsIconData;
    std::vector<SeasonEventStateData::ShooterSkin> shooterSkinsIconData;
    std::vector<SeasonEventStateData::WeaponSkin> weaponSkinsIconData;

    // Private, like the three delays after it, so that code outside has to say whether a tutorial
    // runs and cannot miss the offset.
    float elementsStateAnimationDelayAfterBarFilled = 0;
    float lockLineAnimationDelayAfterBarFilled = 0;
    float progressBarResumeDelayAfterBarFilled = 0;
    float lockLineMoveDelayAfterAnimation = 0;
};

}  // namespace Trazzle
