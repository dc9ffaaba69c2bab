/*
 * Notes settings that contradict one another, effects that end too early, links to assets that do
 * not exist, and needed settings left empty. Some checks compare the fields of one type directly.
 * The others send a visitor through the object's Fields: TextVisitor remembers the name of the
 * latest field, and the visitor's own Value or Reference judges by that name. The array at the end
 * hands each check to a ContentCheck.
 */
#include <algorithm>

#include "Rules.h"
#include "Texts.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/TrailRenderer.h"
#include "engine/scene/Template.h"
#include "game/IngameData.h"
#include "levels/looks/ShooterSettings.h"
#include "levels/objects/base/CommonLevelTargetSettings.h"
#include "levels/objects/base/LevelTargetSettings.h"
#include "levels/shooting/aiming/TrajectoryDrawSettings.h"

using namespace Engine;
using namespace Trazzle;

// Settings that only make sense together.

namespace {

// Compares damage limits across all limbs and projectiles. If the weakest multiplier is 0.5 and
// minDamageToDie is 100, each projectile needs a baseDamageForLimb of at least 200.
void CheckDamage(const LevelTargetSettings& target, float impulseToFall, Problems& problems) {
    // A hit that kills at the limb with the lowest multiplier kills at the others too, so one limb
    // stands for all.
    const auto weakest =
        std::ranges::min_element(target.limbData, {}, &LevelTargetSettings::LimbData::damageMultiplier);
    Require(weakest != target.limbData.end(), problems, "targets have no limbs");
    // For an empty list min_element gives the end, which must not be dereferenced below.
    if (weakest == target.limbData.end()) return;
    for (const LevelTargetSettings::ProjectileData& projectile : target.projectilesData)
        Require(
            projectile.baseDamageForLimb * weakest->damageMultiplier >= target.minDamageToDie, problems,
            Format("{0}: baseDamageForLimb does not kill at the {1}", projectile.projectileType, weakest->rootBone));
    // With an impulse of 10, a damageToChopOff of 10 is noted and 11 passes; damageToExplode may
    // equal damageToChopOff, but not lie below it.
    for (const LevelTargetSettings::LimbData& limb : target.limbData)
        Require(limb.damageToExplode >= limb.damageToChopOff && limb.damageToChopOff > impulseToFall, problems,
                limb.rootBone + ": a target must fall before it loses a limb, and lose it before it bursts");
}

// The object passed in is not used, since the values come from the static settings group.
void CheckTargets(IngameData&, Problems& problems) {
    const IngameData::SettingsGroup& group = IngameData::Settings();
    // Both names stand in neededSettings, so leaving them empty is a matter for CheckNeeds.
    if (!group.levelTarget || !group.levelTargetSettings) return;
    const CommonLevelTargetSettings& common = *group.levelTarget;
    CheckDamage(*group.levelTargetSettings, common.physicalsObjectsImpulsToApplyRagdoll, problems);
    Require(1 <= common.minIdlesCountBeforeSpecialIdle &&
                common.minIdlesCountBeforeSpecialIdle <= common.maxIdlesCountBeforeSpecialIdle,
            problems, "minIdlesCountBeforeSpecialIdle must be from 1 to maxIdlesCountBeforeSpecialIdle");
}

// Short paths would show some of their points twice.
void CheckLine(TrajectoryDrawSettings& line, Problems& problems) {
    Require(line.lineSegmentSize > 0, problems, "lineSegmentSize must be above 0");
    Require(line.borderRenderersOffsetSegmentsCount == 1, problems, "borderRenderersOffsetSegmentsCount must be 1");
    Require(std::max(line.beginSegmentsCount, line.endSegmentsCount) <= 10, problems,
            "beginSegmentsCount and endSegmentsCount must be at most 10");
}

void CheckShooter(ShooterSettings& shooter, Problems& problems) {
    const Rect& around = shooter.collision.collisionRect;
    Require(around.width > 0 && around.height > 0, problems, "collisionRect must have a size, or nobody can draw");
}

// Effects that stay as long as what they belong to.
class LoopVisitor final : public TextVisitor {
public:
    explicit LoopVisitor(Problems& problems) : problems(problems) {}

    // Takes each text for the key of an effect. Most conditions here only sort out texts that are
    // something else, so a key without a template is passed over, not noted.
    void Value(std::string& key) override {
        const std::string path = "templates/effects/" + key;
        // Field and key are searched as one string, so either can mark the effect as lasting: the
        // field "trail" does so with any key, and the key "IdleGlow" in any field.
        if (key.empty() || !IsLasting(field + key) || !Assets::Exists(path)) return;
        Node& effect = Assets::Load<Template>(path)->Root();
        const auto parts = effect.GetAllBelow<ParticleSystem>(true);
        // One looping particle system anywhere in the tree is enough, and a trail counts without
        // any.
        const bool isLooping = std::ranges::any_of(parts, [](const auto* part) { return part->IsLooping(); });
        Require(isLooping || effect.GetBelow<TrailRenderer>(true), problems, field + ": " + key + " must loop");
    }

private:
    // The search heeds case. Leaving out the first letter lets "rail" match both "Trail" and
    // "trail", and "dle" both "Idle" and "idle".
    static bool IsLasting(const std::string& name) {
        const auto has = [&name](const char* part) { return name.find(part) != std::string::npos; };
        return has("rail") || has("dle") || has("Aura") || has("Finger");
    }

    Problems& problems;
};

// Fields calls the visitor back for the texts of the object, so the visitor needs to live only for
// this one call.
template <class T>
void CheckLoops(T& object, Problems& problems) {
    LoopVisitor visitor(problems);
    object.Fields(visitor);
}

// What is loaded when it is needed.
class LinkVisitor final : public TextVisitor {
public:
    explicit LinkVisitor(Problems& problems) : problems(problems) {}

    void Value(std::string& path) override {
        // Texts of other fields pass at once, and an empty path means that nothing is linked. Only
        // what remains is looked up.
        Require(field != "assetGUID" || path.empty() || Assets::Exists(path), problems, "there is no asset " + path);
    }

private:
    Problems& problems;
};

template <class T>
void CheckLinks(T& object, Problems& problems) {
    LinkVisitor visitor(problems);
    object.Fields(visitor);
}

// What the game reads without asking whether it is there.
// clang-format off
constexpr std::string_view neededSettings[] = {
    "announcerSettings", "bonusLevelSettings", "bossLevelSettings", "bossLevelTargetSettings",
    "cameraShakeSettings", "coinLevelObjectSettings", "colorProfilesSettings", "commonBackgroundsSettings",
    "currencySettings", "level", "levelTarget", "levelTargetSettings", "levelWinMotionSettings", "liquidSettings",
    "modesInfo", "monolith", "physicalObject", "projectileSkinsSettings", "rocketLaunchDrawSettings",
    "shooterAnimationSettings", "shooterSkinsSettings", "skinsSettings", "trajectoryDrawSettings",
    "tutorialSettings"
};
// clang-format on

class NeedVisitor final : public TextVisitor {
public:
    explicit NeedVisitor(Problems& problems) : problems(problems) {}

    // Texts do not matter here, but the base class leaves this method abstract.
    void Value(std::string&) override {}
    // Judges an empty reference by the name of its field, which BeginField has stored just before.
    // A field that is not in neededSettings may stay empty.
    void Reference(ReferenceSlot& slot) override {
        Require(slot.Get() || std::ranges::find(neededSettings, field) == std::end(neededSettings), problems,
                "nobody can play without " + field);
    }

private:
    Problems& problems;
};

void CheckNeeds(IngameData& data, Problems& problems) {
    NeedVisitor visitor(problems);
    data.Fields(visitor);
}

// The templates are listed once for settings and once for components, since each instance takes
// one type of object.
const ContentCheck checks[] = {
    ContentCheck(&CheckNeeds),
    ContentCheck(&CheckTargets),
    ContentCheck(&CheckLine),
    ContentCheck(&CheckShooter),
    ContentCheck(&CheckLoops<SettingsAsset>),
    ContentCheck(&CheckLoops<Component>),
    ContentCheck(&CheckLinks<SettingsAsset>),
    ContentCheck(&CheckLinks<Component>),
};

}  // namespace
