#include "levels/objects/walls/CommonMonolithSettings.h"

#include <cstdlib>

#include "core/store/CustomDebug.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<CommonMonolithSettings> settings("CommonMonolithSettings");

Engine::ShapeProfile CommonMonolithSettings::CreateSpriteShape(Engine::Sprite* turf) const {
    Engine::ShapeProfile shape = commonSpriteShape ? *commonSpriteShape : Engine::ShapeProfile();
    if (turf && !shape.edges.empty()) shape.edges.back().sprite = turf;
    return shape;
}

Engine::Sprite* CommonMonolithSettings::GetCornerSprite(CornerFormType formType, int angle) const {
    for (const CornerData& corner : colorableCorners) {
        if (std::abs(corner.angle - angle) >= 2) continue;
        return formType == CornerFormType::Inner ? corner.innerSprite.Get() : corner.outerSprite.Get();
    }
    CustomDebug::LogFormat("No corner sprite for {0} anle.", angle);
    return nullptr;
}

Engine::Sprite* CommonMonolithSettings::GetFillTexture(MonolithFillType fillType) const {
    for (const MonolithFillData& fill : monolithFillDataList) {
        if (fill.fillType == fillType) return fill.colorableFillTexture.Get();
    }
    CustomDebug::Log("Missing colorable fill texture. Type : " + Engine::NameOf(fillType));
    return nullptr;
}

void CommonMonolithSettings::MonolithFillData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(fillType, colorableFillTexture);
}

void CommonMonolithSettings::CornerData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(angle, innerSprite, outerSprite);
}

void CommonMonolithSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(monolithFillDataList, conturMonolithSprite, mass, damageConversionImpulsMultiplier, commonSpriteShape,
           colorableCorners);
}

}  // namespace Trazzle
