#include "levels/objects/physical/BonusLevelSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/base/Contains.h"
#include "game/player/CurrencyType.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<BonusLevelSettings> settings("BonusLevelSettings");

namespace {

template <class T, class F>
const T* FindWhere(const std::vector<T>& list, F condition) {
    const auto found = std::ranges::find_if(list, condition);
    return found == list.end() ? nullptr : &*found;
}

}  // namespace

BonusLevelSettings::FrozenLook BonusLevelSettings::FindFrezeeSpriteAndScale(const PhysicalLevelObjectData& data,
                                                                            CurrencyType currencyType) const {
    const bool isDice = CurrencyTypeExtensions::IsMonopolyCurrency(currencyType);
    if (isDice && CurrencyTypeExtensions::IsMonopolyAvailableForShowOnLevel(currencyType))
        return {diceFrozenSprite, {1, 1, 1}};
    const auto* look = FindWhere(visualSpritesData, [&](const VisualSpriteData& entry) {
        return Engine::Contains(entry.type, data.type) && entry.shapeType == data.shapeType &&
               entry.sizeType == data.sizeType;
    });
    if (!look)
        CustomDebug::LogFormat("No sprite found for data type = {0} shapeType = {1} sizeType = {2}", data.type,
                               data.shapeType, data.sizeType);
    if (isDice || currencyType == CurrencyType::Premium) return {pinataFrozenSprite, {1, 1, 1}};
    return look ? FrozenLook{look->sprite, look->spriteScale} : FrozenLook{};
}

float BonusLevelSettings::FindOutlideWidth(const PhysicalLevelObjectData& data, CurrencyType currencyType) const {
    const bool isPinata = FindFrezeeSpriteAndScale(data, currencyType).sprite == pinataFrozenSprite;
    return isPinata ? pinataOutlineWidth : commonOutlineWidth;
}

std::string BonusLevelSettings::FindFrezeeFx(const PhysicalLevelObjectData& data) const {
    const auto* effect = FindWhere(visualFxData, [&](const VisualFxData& entry) {
        return Engine::Contains(entry.shapeType, data.shapeType) && Engine::Contains(entry.sizeType, data.sizeType);
    });
    if (effect) return effect->fxKey;
    CustomDebug::LogFormat("No fxs found for data type = {0} shapeType = {1} sizeType = {2}", data.type, data.shapeType,
                           data.sizeType);
    return {};
}

std::string BonusLevelSettings::FindDestroyFx(CurrencyType currencyType) const {
    const auto* effect =
        FindWhere(destroyFxData, [&](const DestroyFxData& entry) { return entry.currencyType == currencyType; });
    if (effect) return effect->fxKey;
    CustomDebug::LogFormat("No fxs found for data currencyType = {0}", currencyType);
    return {};
}

void BonusLevelSettings::VisualSpriteData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(sprite, spriteScale, type, shapeType, sizeType);
}

void BonusLevelSettings::VisualFxData::Fields(Engine::FieldVisitor& visit) { FIELDS(fxKey, shapeType, sizeType); }

void BonusLevelSettings::DestroyFxData::Fields(Engine::FieldVisitor& visit) { FIELDS(currencyType, fxKey); }

void BonusLevelSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(spawnDelay, decelerationDelay, decelerationDuration, timeScaleChangeDuration, timeScaleCurve, minTimeScale,
           spawnYPosition, levelEndDelay, commonOutlineWidth, pinataOutlineWidth, outlineMaterial, outlineColor,
           outlineThresholdAnimation, spriteScaleAnimation, diceFrozenSprite, pinataFrozenSprite, visualSpritesData,
           visualFxData, destroyFxData, scaleAnimation, delayBeforeCurrencyUpdate, currencyUpdateDuration,
           lineClearDuration, projectileDestroyAnimation);
}

}  // namespace Trazzle
