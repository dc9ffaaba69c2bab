#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace Trazzle {

// A limb of a target, named by the bone at its root.
// PROVISIONAL: it takes no damage.
class LevelTargetLimb final : public Engine::Component {
public:
    const std::string& RootBoneName() const { return rootBoneName; }
    void Fields(Engine::FieldVisitor& visit) override { visit("rootBoneName", rootBoneName); }

private:
    std::string rootBoneName;
};

// One collider of a limb; it follows a bone.
// PROVISIONAL: it reports no hit.
class LevelTargetLimbPart final : public Engine::Component {
public:
    const std::string& BoneName() const { return boneName; }
    void Fields(Engine::FieldVisitor& visit) override { visit("boneName", boneName); }

private:
    std::string boneName;
};

}  // namespace Trazzle
