#pragma once

#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// The material, size and shape of a physical object.
enum class PhysicalLevelObjectType : uint8_t { None = 0, Wood = 1, Metal = 2, Monolit = 3, Dynamite = 4, Bonus = 5 };
ENUM_NAMES(PhysicalLevelObjectType, None, Wood, Metal, Monolit, Dynamite, Bonus)

enum class PhysicalLevelObjectSizeType : uint8_t { None = 0, Small = 1, Medium = 2, Big = 3 };
ENUM_NAMES(PhysicalLevelObjectSizeType, None, Small, Medium, Big)

enum class PhysicalLevelObjectShapeType : uint8_t { None = 0, Box = 1, Sphere = 2, Plank = 3, Spikes = 4, Barrel = 5 };
ENUM_NAMES(PhysicalLevelObjectShapeType, None, Box, Sphere, Plank, Spikes, Barrel)

// What kind of physical object a template is.
class PhysicalLevelObjectData final : public Engine::SettingsAsset {
public:
    PhysicalLevelObjectType type = PhysicalLevelObjectType::None;
    PhysicalLevelObjectSizeType sizeType = PhysicalLevelObjectSizeType::None;
    PhysicalLevelObjectShapeType shapeType = PhysicalLevelObjectShapeType::None;

    // Kinds are the same when all three are.
    bool IsSameKind(const PhysicalLevelObjectData& other) const {
        return type == other.type && sizeType == other.sizeType && shapeType == other.shapeType;
    }

    void Fields(Engine::FieldVisitor& visit) override {
        visit("materialType", type);  // "type" names the class
        FIELDS(sizeType, shapeType);
    }
};

}  // namespace Trazzle
