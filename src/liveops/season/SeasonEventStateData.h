/*
 * Plain records that link a key, such as a level index, a track, a reward state or a kind of skin,
 * to the pictures, colours and texts shown for it. SeasonEventVisualSettings keeps lists of them
 * and searches those by the key fields, and each record names its fields to a visitor through
 * Fields.
 */
#pragma once

#include "engine/render/Sprite.h"
#include "game/player/CurrencyType.h"
#include "game/types/SkinTypes.h"
#include "levels/progress/CommonAnnouncer.h"
#include "liveops/season/SeasonEventTypes.h"

namespace Trazzle::SeasonEventStateData {

// The badge of a level, from that index on.
struct LevelElement {
    // The badge holds until a record with a higher minimum takes over, so no end index is stored
    // and the records may stand in any order.
    int minIndexForSprite = 0;
    Engine::Color outlineColor;
    Engine::Ref<Engine::Sprite> sprite;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(minIndexForSprite, outlineColor, sprite); }
};

// A cell in one state.
struct StateUiElementData {
    // The key within a track's stateSpriteData. A state without a record has no pictures and an
    // all-zero outline colour.
    SeasonEventRewardState state = SeasonEventRewardState::None;
    Engine::Color textOutlineColor;
    Engine::Ref<Engine::Sprite> back;
    Engine::Ref<Engine::Sprite> forcemeterRewardSprite;
    Engine::Ref<Engine::Sprite> spinRouletteCashRewardSprite;
    Engine::Ref<Engine::Sprite> spinRouletteSkinRewardSprite;
    Engine::Ref<Engine::Sprite> spinRouletteWaiponRewardSprite;
    std::string plankText;

    void Fields(Engine::FieldVisitor& visit) {
        FIELDS(state, textOutlineColor, back, forcemeterRewardSprite, spinRouletteCashRewardSprite,
               spinRouletteSkinRewardSprite, spinRouletteWaiponRewardSprite, plankText);
    }
};

// The cells of one track.
struct UiElement {
    SeasonEventRewardType eventRewardtype = SeasonEventRewardType::None;
    std::vector<StateUiElementData> stateSpriteData;
    Engine::Ref<Engine::Sprite> announcerBackgroundSprite;
    CommonAnnouncer::Data announcerData;
    Engine::Vector3 canNotClaimAnnouncerMoveOffset;

    void Fields(Engine::FieldVisitor& visit) {
        FIELDS(eventRewardtype, stateSpriteData, announcerBackgroundSprite, announcerData,
               canNotClaimAnnouncerMoveOffset);
    }
};

struct StateSpriteData {
    // Several states can share one sprite. If two entries of a list name the same state, the
    // earlier one wins.
    std::vector<SeasonEventRewardState> states;
    Engine::Ref<Engine::Sprite> sprite;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(states, sprite); }
};

// The pictures of a reward, by the state of its cell.

struct Currency {
    // One record can serve several tracks here, whereas a Skin record belongs to a single track.
    std::vector<SeasonEventRewardType> eventRewardtypes;
    CurrencyType type = CurrencyType::None;
    std::vector<StateSpriteData> stateSpriteData;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(eventRewardtypes, type, stateSpriteData); }
};

// T has to be an enum with a None value, which the default below uses. Sharing one layout lets a
// single search template serve all three kinds of skin.
template <class T>
struct Skin {
    SeasonEventRewardType eventRewardtype = SeasonEventRewardType::None;
    T type = T::None;
    std::vector<StateSpriteData> stateSpriteData;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(eventRewardtype, type, stateSpriteData); }
};
using PetSkin = Skin<PetSkinType>;
using ShooterSkin = Skin<ShooterSkinType>;
using WeaponSkin = Skin<WeaponSkinType>;

}  // namespace Trazzle::SeasonEventStateData
