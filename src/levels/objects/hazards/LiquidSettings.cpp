/*
 * Looks up how a liquid acts on a kind of object and how a kind of liquid looks. Both lists are
 * searched from the front, so the first entry of a type wins. A type without an entry is logged
 * and answered with null, or with zero for the drags.
 */
#include "levels/objects/hazards/LiquidSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<LiquidSettings> settings("LiquidSettings");

const LiquidSettings::AdditionalDragData* LiquidSettings::FindData(CollidableObjectType type) const {
    const auto found = std::ranges::find(dragData, type, &AdditionalDragData::type);
    // Points into the settings' own list, so it must not be kept beyond a change to that list.
    if (found != dragData.end()) return &*found;
    CustomDebug::LogFormat("No data found for type {0} in {1}", type, Name());
    return nullptr;
}

float LiquidSettings::FindLinearDrag(CollidableObjectType type) const {
    const AdditionalDragData* found = FindData(type);
    // Zero means no additional drag, so callers need no test for missing data.
    return found ? found->additionalLinearDrag : 0;
}

float LiquidSettings::FindAngularDrag(CollidableObjectType type) const {
    const AdditionalDragData* found = FindData(type);
    return found ? found->additionalAngularDrag : 0;
}

const LiquidLevelObjectVisual* LiquidSettings::FindVisual(LiquidLevelObjectType type) const {
    const auto found = std::ranges::find(visual, type, &LiquidLevelObjectVisual::type);
    if (found != visual.end()) return &*found;
    CustomDebug::LogFormat("No visual data found for type {0} in {1}", type, Name());
    // Callers must be ready for null, as a pool without a record asks for the type None.
    return nullptr;
}

void LiquidLevelObjectVisual::Fields(Engine::FieldVisitor& visit) {
    FIELDS(type, textureColor, projectileCollisionEffectKey);
}

void LiquidSettings::AdditionalDragData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(type, additionalLinearDrag, additionalAngularDrag);
}

void LiquidSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(idleImpulsMagnitude, idleImpulsPeriod, falledObjectImpulsMultiplier, spring, damping, spread, passesCount,
           distanceBetweenPoints, commonBezieMagnitude, dragData, fullyCoveredObjectsDestoyDelay,
           levelTargetDestoyDelay, visual);
}

}  // namespace Trazzle
