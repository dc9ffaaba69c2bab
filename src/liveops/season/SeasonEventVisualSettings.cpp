/*
 * Answers what to draw for a level, a season or a reward cell by searching the configured lists
 * from front to back. Cell lookups go in two steps: first the record of the track, then the entry
 * for the state within it. Skin and currency icons find a record by track and kind first, and then
 * a sprite by state. A miss mostly ends in a null sprite or a default value, but a story falls
 * back to the first one, and shooter and weapon skins fall back to the picture from their own
 * settings.
 */
#include "liveops/season/SeasonEventVisualSettings.h"

#include "engine/base/Contains.h"
#include "game/IngameData.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/looks/WeaponSkinSettings.h"
#include "meta/rewards/Rewards.h"

namespace Trazzle {

using Engine::Sprite;
using Modules::General::CustomDebug;
using Self = SeasonEventVisualSettings;
using Track = SeasonEventRewardType;

static const Engine::SettingsClass<SeasonEventVisualSettings> settingsClass("SeasonEventVisualSettings");

namespace {

// The first entry that lists the state decides, and null means that none does. Callers pass that
// null on without logging it.
Sprite* FindSprite(const std::vector<SeasonEventStateData::StateSpriteData>& sprites, SeasonEventRewardState state) {
    for (const auto& data : sprites) {
        if (Engine::Contains(data.states, state)) return data.sprite.Get();
    }
    return nullptr;
}

// Both the kind and the track must match, so a skin that is given on two tracks needs a record for
// each.
template <class T>
const SeasonEventStateData::Skin<T>* FindSkin(const std::vector<SeasonEventStateData::Skin<T>>& skins, Track track,
                                              T skin) {
    for (const auto& data : skins) {
        if (data.type == skin && data.eventRewardtype == track) return &data;
    }
    return nullptr;
}

}  // namespace

// The badges of levels

const SeasonEventStateData::LevelElement* Self::FindLevelElement(int index) const {
    const SeasonEventStateData::LevelElement* found = nullptr;
    for (const auto& element : uiLevelElementsData) {
        // Keeps the highest minimum that does not exceed the index, so the list needs no sorting.
        // With minimums 0, 5 and 10, index 7 gives the record of 5. On equal minimums the later
        // record wins because of the >=. An index below all minimums leaves found null.
        if (element.minIndexForSprite <= index && (!found || element.minIndexForSprite >= found->minIndexForSprite))
            found = &element;
    }
    return found;
}

Sprite* Self::FindLevelElementSprite(int index) const {
    const auto* element = FindLevelElement(index);
    return element ? element->sprite.Get() : nullptr;
}
Engine::Color Self::FindLevelElementOutlineColor(int index) const {
    const auto* element = FindLevelElement(index);
    return element ? element->outlineColor : Engine::Color(0, 0, 0, 0);
}
bool Self::FindIfLevelElementNextStage(int index) const {
    // Asks for an exact match, unlike FindLevelElement: with minimums 0, 5 and 10, index 5 is true
    // and index 7 is false.
    return Engine::Contains(uiLevelElementsData, index, &SeasonEventStateData::LevelElement::minIndexForSprite);
}

// The season's title and pictures

const Self::HeaderData* Self::FindHeader(PetSkinType pet) const {
    return FindRecord(headerData, &HeaderData::petSkinType, pet);
}
std::string Self::FindHeaderKey(PetSkinType pet) const {
    // The result is null for a pet without a header, which is why this getter and the two after it
    // test it before reading a field.
    const HeaderData* header = FindHeader(pet);
    return header ? header->headerText : std::string();
}
Engine::SkeletonData* Self::GetPreviewSkeletonGraphic(PetSkinType pet) const {
    const HeaderData* header = FindHeader(pet);
    return header ? header->previewSkeletonGraphic.Get() : nullptr;
}
Sprite* Self::GetcommonRewardSprite(PetSkinType pet) const {
    const HeaderData* header = FindHeader(pet);
    return header ? header->commonRewardImage.Get() : nullptr;
}

const Self::StoryData& Self::FindStory(const RewardData* mainReward) const {
    // dynamic_cast gives null for a null pointer as well as for another type, so at most the
    // matching one of the two is set. A null reward, or one that is neither a pet nor a shooter
    // skin, matches no story.
    const auto* pet = dynamic_cast<const PetSkinReward*>(mainReward);
    const auto* shooter = dynamic_cast<const ShooterSkinReward*>(mainReward);
    const auto found = std::ranges::find_if(storyData, [pet, shooter](const StoryData& story) {
        return (pet && Engine::Contains(story.petSkinTypes, pet->skinType)) ||
               (shooter && Engine::Contains(story.shooterSkinTypes, shooter->skinType));
    });
    // storyData must not be empty, as front() is the fallback. Both branches name stored elements,
    // so the returned reference is not bound to a temporary.
    return found == storyData.end() ? storyData.front() : *found;
}

// Cells

const SeasonEventStateData::UiElement* Self::FindUiElementData(Track type) const {
    // A missing track is logged here, once for each lookup, so the callers below only need to
    // handle the null.
    const auto* found = FindRecord(uiElementsStateData, &SeasonEventStateData::UiElement::eventRewardtype, type);
    if (!found) CustomDebug::LogFormat("No data found for seasonEventRewardType {0} in {1}", type, Name());
    return found;
}

const Self::StateUiElementData* Self::FindStateData(Track type, State state) const {
    const auto* element = FindUiElementData(type);
    // A track that lacks only this state gives null without a log entry.
    return element ? FindRecord(element->stateSpriteData, &StateUiElementData::state, state) : nullptr;
}
// The member pointer chooses which sprite of the state record to read, so the public getters share
// one search and one null check. A new kind of cell sprite needs a field in StateUiElementData and
// a one-line getter that passes its address.
Sprite* Self::FindStateSprite(Track type, State state, Engine::Ref<Sprite> StateUiElementData::*field) const {
    const StateUiElementData* data = FindStateData(type, state);
    return data ? (data->*field).Get() : nullptr;
}

Sprite* Self::GetRewardBackSprite(Track type, State state) const {
    return FindStateSprite(type, state, &StateUiElementData::back);
}
Engine::Color Self::GetRewardTextOutlineColor(Track type, State state) const {
    const StateUiElementData* data = FindStateData(type, state);
    // Four zeros stand for a missing record, so a caller cannot tell it from an outline that was
    // configured that way.
    return data ? data->textOutlineColor : Engine::Color(0, 0, 0, 0);
}
Sprite* Self::FindForcemeterRewardIcon(Track type, State state) const {
    return FindStateSprite(type, state, &StateUiElementData::forcemeterRewardSprite);
}
Sprite* Self::FindSpinRouletteCashRewardIcon(Track type, State state) const {
    return FindStateSprite(type, state, &StateUiElementData::spinRouletteCashRewardSprite);
}
Sprite* Self::FindSpinRouletteSkinRewardIcon(Track type, State state) const {
    return FindStateSprite(type, state, &StateUiElementData::spinRouletteSkinRewardSprite);
}
Sprite* Self::FindSpinRouletteWeaponRewardIcon(Track type, State state) const {
    return FindStateSprite(type, state, &StateUiElementData::spinRouletteWaiponRewardSprite);
}

Sprite* Self::FindAnnouncerBackgroundSprite(Track type) const {
    const auto* element = FindUiElementData(type);
    return element ? element->announcerBackgroundSprite.Get() : nullptr;
}
// Returned by value, so the caller can change the data without touching the settings. A track
// without a record gives a default-constructed one.
CommonAnnouncer::Data Self::FindAnnouncerData(Track type) const {
    const auto* element = FindUiElementData(type);
    return element ? element->announcerData : CommonAnnouncer::Data();
}
Engine::Vector3 Self::FindAnnouncerOffset(Track type) const {
    const auto* element = FindUiElementData(type);
    return element ? element->canNotClaimAnnouncerMoveOffset : Engine::Vector3();
}

// Rewards

Sprite* Self::FindCurrencyIcon(Track type, CurrencyType currencyType, State state) const {
    for (const auto& data : currencyIconData) {
        // The search ends at the first record for this currency and track, even if that record has
        // no sprite for the state. A later record for the same pair is therefore not reached.
        if (data.type == currencyType && Engine::Contains(data.eventRewardtypes, type))
            return FindSprite(data.stateSpriteData, state);
    }
    // Logged only when no record fits; a record without the state returns null above.
    CustomDebug::LogFormat("No data found for currencyType {0} and seasonEventRewardType {1} in {2}", currencyType,
                           type, Name());
    return nullptr;
}

Sprite* Self::FindPetSkinIcon(Track type, PetSkinType skin, State state) const {
    // There is no usual picture to fall back on for a pet, so a missing record is logged and gives
    // null.
    if (const auto* data = FindSkin(petSkinsIconData, type, skin)) return FindSprite(data->stateSpriteData, state);
    CustomDebug::LogFormat("No data found for skinType {0} and seasonEventRewardType {1} in {2}", skin, type, Name());
    return nullptr;
}

Sprite* Self::FindShooterSkinIcon(Track type, ShooterSkinType skin, State state) const {
    // The usual picture steps in only when the skin has no record on this track. Once a record
    // exists, a state missing from it gives null, so a record should list each state that needs a
    // picture.
    if (const auto* data = FindSkin(shooterSkinsIconData, type, skin)) return FindSprite(data->stateSpriteData, state);
    return IngameData::Settings().shooterSkinsSettings->GetSkinUiSprite(skin);
}

Sprite* Self::FindWeaponSkinIcon(Track type, WeaponSkinType skin, State state) const {
    // Follows the same rule as the shooter skins, with the weapon settings as the fallback.
    if (const auto* data = FindSkin(weaponSkinsIconData, type, skin)) return FindSprite(data->stateSpriteData, state);
    return IngameData::Settings().weaponSkinSettings->GetSkinUiSprite(skin);
}

// Public and private fields alike have to be named here for the visitor to reach them, so a new
// field needs an entry in one of these groups.
void Self::Fields(Engine::FieldVisitor& visit) {
    FIELDS(materialBlendAnimation, iconHideAlphaAnimation, iconShowAlphaAnimation, fillBarAnimation,
           tutorialAlphaAnimation, plankGraphicColorAnimation, shineAlfaAnimation, iconShowScaleAnimationIn,
           iconShowScaleAnimationOut, laspScaleAnimation, barTrailAnimation, lockLineMoveAnimation);
    FIELDS(headerData, storyData, uiLevelElementsData, uiElementsStateData, currencyIconData, petSkinsIconData,
           shooterSkinsIconData, weaponSkinsIconData);
    FIELDS(barBonusLevelSprite, commonRewardSprite, commonRewardHeaderKey, previewGemsSprite,
           scrollContentButtonUpThreshold);
    FIELDS(tutorialDelayOffset, rewardElementTutorialDelay, tutorialStartDelayAfterBarFilled,
           elementsStateAnimationDelayAfterBarFilled, lockLineAnimationDelayAfterBarFilled,
           progressBarResumeDelayAfterBarFilled, lockLineMoveDelayAfterAnimation);
}

}  // namespace Trazzle
