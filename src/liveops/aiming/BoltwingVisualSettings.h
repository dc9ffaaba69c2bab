/*
 * Holds the pictures, texts, effect keys and timings of the event as data, so the screens keep
 * none of these values in their own code. Timings and the values of the shot are public fields,
 * which the map screen and the popup read directly. What belongs to a game mode, a map point or a
 * currency is asked for through the Find methods, keyed by GameMode, MapPointType or CurrencyType,
 * and the lists behind them stay private. Fields passes the values to a visitor.
 */
#pragma once

#include "engine/animation/skeleton/SkeletonData.h"
#include "engine/render/Sprite.h"
#include "engine/storage/SettingsAsset.h"
#include "engine/ui/RectTransform.h"
#include "game/modes/GameMode.h"
#include "game/types/SkinTypes.h"
#include "meta/rewards/Rewards.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// What a point of the map holds.
enum class MapPointType { Level = 0, Suitcase = 1, Shop = 2, Gems = 3, Forcemeter = 4, Boss = 5 };
// These names repeat the values of the enum above, so the two lists are to be changed together.
ENUM_NAMES(MapPointType, Level, Suitcase, Shop, Gems, Forcemeter, Boss)

// How the event of the aiming modes looks. What is missing is logged, and shows nothing.
class BoltwingVisualSettings final : public Engine::SettingsAsset {
public:
    // An effect of the figure that presents the event, between two events of its animation.
    struct EventFxData {
        Engine::Ref<Engine::SkeletonData> asset;
        std::string fxKey;
        // The popup hands this event, the bone and fxKey to a handler on the figure, and
        // animStopEvent names the event that ends the effect.
        std::string animEvent;
        std::string animStopEvent;
        std::string bone;
        bool shouldAttachToRoot = true;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct GameModeSprite {
        GameMode mode = GameMode::None;
        Engine::Ref<Engine::Sprite> sprite;
        Engine::Ref<Engine::Sprite> smallSprite;
        std::string uiMenuText;                            // a term
        ShooterSkinType skinType = ShooterSkinType::None;  // of who presents it, when the end gives no costume
        Engine::Ref<Engine::SkeletonData> asset;
        // The popup plays this once on track 0 and queues loopAnimation behind it, which then
        // repeats.
        std::string startAnimation;
        std::string loopAnimation;
        std::string menuIdleFxKey;
        std::string popUpIdleFxKey;
        std::vector<EventFxData> eventFxData;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct MapPointIconData {
        MapPointType type = MapPointType::Level;
        Engine::Ref<Engine::Sprite> activeIcon;   // the player is there
        Engine::Ref<Engine::Sprite> disableIcon;  // the player has been there
        Engine::Ref<Engine::Sprite> lockedIcon;
        Engine::Ref<Engine::Sprite> shadowIcon;
        std::string idleFxKey;
        std::string idleActiveFxKey;
        std::string unlockFxKey;
        Engine::Vector3 unlockFxKeyScale{1, 1, 1};

        void Fields(Engine::FieldVisitor& visit);
    };
    // Handed out by value, so the popup can put the costume of the reward into skinType without
    // changing the settings.
    struct SkinAnimationData {
        ShooterSkinType skinType = ShooterSkinType::None;
        Engine::SkeletonData* asset = nullptr;
        std::string startAnimation;
        std::string loopAnimation;
    };

    Engine::Color mapPointShadowForestColor;
    Engine::Color mapPointShadowCanyonColor;
    FactorAnimation materialBlendAnimation;  // of a point's picture
    ColorAnimation materialTextAnimation;    // of its number, from the current point to one that lies behind
    VectorAnimation activePointBounceAnimation;
    VectorAnimation finishLineMoveAnimation;  // of the way to the next point
    float playUnlockedAnimationDelay = 0;     // seconds
    VectorAnimation swipeAllMapAnimation;
    VectorAnimation swipePointsAnimation;
    // The wait between opening a finished map and presenting its reward.
    float rewardPopupTimeout = 0;  // seconds

    std::string veskShotBone;
    // An event with this name in the figure's animation fires the shot, which starts at
    // veskShotBone.
    std::string veskShotEvent;
    Engine::Ref<Engine::RectTransform> veskProjectileBlueprint;
    // Each entry is one straight flight to the edge of the canvas, and the next starts where it
    // ended, so two entries give one bounce.
    std::vector<Engine::Vector2> veskProjectileShotDirections;  // one after the other
    // A flight lasts its distance divided by this, so it must stay above zero. With 1000, a way of
    // 500 units takes half a second.
    float veskProjectileSpeed = 1;                              // units of the canvas in a second
    // Serves as a template: duration, begin and end are overwritten for each flight in a copy, and
    // only the rest is taken from here.
    VectorAnimation veskProjectileShotAnimation;

    SkinAnimationData FindGameModeSkinAnimationData(GameMode mode) const;
    std::string FindPopupIdleFxKey(GameMode mode) const;
    std::vector<EventFxData> FindPopupEventFxData(GameMode mode) const;
    Engine::Sprite* FindGameModeSprite(GameMode mode) const { return FindPicture(mode, &GameModeSprite::sprite); }
    Engine::Sprite* FindGameModeSmallSprite(GameMode mode) const {
        return FindPicture(mode, &GameModeSprite::smallSprite);
    }
    std::string FindUiMenuText(GameMode mode) const;
    std::string FindMenuIdleFx(GameMode mode) const;

    const MapPointIconData* FindMapPointIconData(MapPointType type) const;
    Engine::Sprite* FindMapPointActiveIcon(MapPointType type) const;
    Engine::Sprite* FindMapPointDisableIcon(MapPointType type) const;
    Engine::Sprite* FindMapPointLockedIcon(MapPointType type) const;
    Engine::Sprite* FindMapPointShadowIcon(MapPointType type) const;
    std::string FindMapPointFxKey(MapPointType type) const;
    std::string FindMapPointActiveFxKey(MapPointType type) const;
    std::string FindUnlockFxKey(MapPointType type) const;
    Engine::Vector3 FindUnlockFxKeyScale(MapPointType type) const;

    const CurrencySkinsIconData* FindCurrencyIconData(CurrencyType type) const;
    Engine::Sprite* FindCurrencyIcon(CurrencyType type) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    const GameModeSprite* FindMode(GameMode mode,
                                   const char* message = "No sprite found for game mode {0} in {1}") const;
    // The member pointer picks the field to read, so the large and the small sprite share one
    // lookup by mode.
    Engine::Sprite* FindPicture(GameMode mode, Engine::Ref<Engine::Sprite> GameModeSprite::*picture) const;
    // T follows from the field that is passed, and the fallback is an empty T unless the caller
    // gives another.
    template <class T>
    T OfPoint(MapPointType type, T MapPointIconData::*field, T fallback = {}) const;
    void AssertLog(bool condition, const std::string& message) const;
    template <class K>
    std::string Filled(const char* message, K key) const;

    std::vector<GameModeSprite> gameModeSprites;
    std::vector<MapPointIconData> mapPointIcons;
    std::vector<CurrencySkinsIconData> lapsCurrencyIconData;
    Engine::Ref<Engine::SkeletonData> asset;
};

}  // namespace Trazzle
