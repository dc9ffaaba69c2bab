#include "liveops/aiming/BoltwingVisualSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/base/Format.h"

namespace Trazzle {

static const Engine::SettingsClass<BoltwingVisualSettings> settings("BoltwingVisualSettings");

namespace {

template <class List, class K, class Field>
auto FindIn(const List& list, K key, Field field) {
    const auto found = std::ranges::find(list, key, field);
    return found == list.end() ? nullptr : &*found;
}

}  // namespace

void BoltwingVisualSettings::EventFxData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(asset, fxKey, animEvent, animStopEvent, bone, shouldAttachToRoot);
}

void BoltwingVisualSettings::GameModeSprite::Fields(Engine::FieldVisitor& visit) {
    FIELDS(mode, sprite, smallSprite, uiMenuText, skinType, asset, startAnimation, loopAnimation, menuIdleFxKey,
           popUpIdleFxKey, eventFxData);
}

void BoltwingVisualSettings::MapPointIconData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(type, activeIcon, disableIcon, lockedIcon, shadowIcon, idleFxKey, idleActiveFxKey, unlockFxKey,
           unlockFxKeyScale);
}

void BoltwingVisualSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(gameModeSprites, mapPointIcons, lapsCurrencyIconData, mapPointShadowForestColor, mapPointShadowCanyonColor,
           materialBlendAnimation, materialTextAnimation, activePointBounceAnimation, finishLineMoveAnimation,
           playUnlockedAnimationDelay, swipeAllMapAnimation, swipePointsAnimation, rewardPopupTimeout, asset,
           veskShotBone, veskShotEvent, veskProjectileBlueprint, veskProjectileShotDirections, veskProjectileSpeed,
           veskProjectileShotAnimation);
}

void BoltwingVisualSettings::AssertLog(bool condition, const std::string& message) const {
    if (condition) Modules::General::CustomDebug::Log(message);
}

template <class K>
std::string BoltwingVisualSettings::Filled(const char* message, K key) const {
    return Engine::Format(message, Engine::NameOf(key), Name() + " (BoltwingVisualSettings)");
}

// Modes

const BoltwingVisualSettings::GameModeSprite* BoltwingVisualSettings::FindMode(GameMode mode,
                                                                               const char* message) const {
    const GameModeSprite* found = FindIn(gameModeSprites, mode, &GameModeSprite::mode);
    AssertLog(!found, Filled(message, mode));
    return found;
}

Engine::Sprite* BoltwingVisualSettings::FindPicture(GameMode mode,
                                                    Engine::Ref<Engine::Sprite> GameModeSprite::*picture) const {
    const GameModeSprite* found = FindMode(mode);
    Engine::Sprite* sprite = found ? (found->*picture).Get() : nullptr;
    AssertLog(!sprite, Filled("No sprite found for game mode {0} in {1}", mode));
    return sprite;
}

BoltwingVisualSettings::SkinAnimationData BoltwingVisualSettings::FindGameModeSkinAnimationData(GameMode mode) const {
    const GameModeSprite* found = FindMode(mode, "No skinType found for game mode {0} in {1}");
    if (!found) return {};
    return {found->skinType, found->asset.Get(), found->startAnimation, found->loopAnimation};
}

std::string BoltwingVisualSettings::FindPopupIdleFxKey(GameMode mode) const {
    const GameModeSprite* found = FindMode(mode);
    return found ? found->popUpIdleFxKey : std::string();
}

std::vector<BoltwingVisualSettings::EventFxData> BoltwingVisualSettings::FindPopupEventFxData(GameMode mode) const {
    const GameModeSprite* found = FindMode(mode);
    return found ? found->eventFxData : std::vector<EventFxData>();
}

std::string BoltwingVisualSettings::FindUiMenuText(GameMode mode) const {
    const GameModeSprite* found = FindMode(mode);
    return found ? found->uiMenuText : std::string();
}

std::string BoltwingVisualSettings::FindMenuIdleFx(GameMode mode) const {
    const GameModeSprite* found = FindMode(mode);
    return found ? found->menuIdleFxKey : std::string();
}

// Points of the map

const BoltwingVisualSettings::MapPointIconData* BoltwingVisualSettings::FindMapPointIconData(MapPointType type) const {
    const MapPointIconData* found = FindIn(mapPointIcons, type, &MapPointIconData::type);
    AssertLog(!found, Filled("No data found for type {0} in {1}", type));
    return found;
}

template <class T>
T BoltwingVisualSettings::OfPoint(MapPointType type, T MapPointIconData::*field, T fallback) const {
    const MapPointIconData* found = FindMapPointIconData(type);
    return found ? found->*field : fallback;
}

Engine::Sprite* BoltwingVisualSettings::FindMapPointActiveIcon(MapPointType type) const {
    return OfPoint(type, &MapPointIconData::activeIcon).Get();
}
Engine::Sprite* BoltwingVisualSettings::FindMapPointDisableIcon(MapPointType type) const {
    return OfPoint(type, &MapPointIconData::disableIcon).Get();
}
Engine::Sprite* BoltwingVisualSettings::FindMapPointLockedIcon(MapPointType type) const {
    return OfPoint(type, &MapPointIconData::lockedIcon).Get();
}
Engine::Sprite* BoltwingVisualSettings::FindMapPointShadowIcon(MapPointType type) const {
    return OfPoint(type, &MapPointIconData::shadowIcon).Get();
}
std::string BoltwingVisualSettings::FindMapPointFxKey(MapPointType type) const {
    return OfPoint(type, &MapPointIconData::idleFxKey);
}
std::string BoltwingVisualSettings::FindMapPointActiveFxKey(MapPointType type) const {
    return OfPoint(type, &MapPointIconData::idleActiveFxKey);
}
std::string BoltwingVisualSettings::FindUnlockFxKey(MapPointType type) const {
    return OfPoint(type, &MapPointIconData::unlockFxKey);
}
Engine::Vector3 BoltwingVisualSettings::FindUnlockFxKeyScale(MapPointType type) const {
    return OfPoint(type, &MapPointIconData::unlockFxKeyScale, {1, 1, 1});
}

// Currencies

const CurrencySkinsIconData* BoltwingVisualSettings::FindCurrencyIconData(CurrencyType type) const {
    const CurrencySkinsIconData* found = FindIn(lapsCurrencyIconData, type, &CurrencySkinsIconData::type);
    AssertLog(!found, Filled("No data found for type {0} in {1}", type));
    return found;
}

Engine::Sprite* BoltwingVisualSettings::FindCurrencyIcon(CurrencyType type) const {
    const CurrencySkinsIconData* found = FindCurrencyIconData(type);
    return found ? found->activeIcon.Get() : nullptr;
}

}  // namespace Trazzle
