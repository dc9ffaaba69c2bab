/*
 * Checks that names written in settings and templates exist in the skeletons they are meant for.
 * Settings are walked in two ways: NameVisitor takes every text for a name, PartsVisitor only the
 * texts in certain fields. The skeleton comes from a reference in the settings, from the looks of
 * pets and shooters, or from the figure in the template itself. Limbs and their parts go through
 * CheckBone instead.
 */
#include <algorithm>
#include <set>

#include "Rules.h"
#include "Texts.h"
#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "game/IngameData.h"
#include "levels/looks/LevelTargetSkinsSettings.h"
#include "levels/looks/PetAnimationSettings.h"
#include "levels/looks/PetSkinsSettings.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/modes/BirdHuntEnemy.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/base/LevelTargetSettings.h"
#include "levels/objects/hazards/CommonSpikesSettings.h"
#include "levels/targets/LevelTargetAnimationNamesSettings.h"
#include "levels/targets/shooters/ShooterAimingSettings.h"
#include "levels/targets/shooters/ShooterAnimationSettings.h"
#include "presentation/tutorials/TutorialSettings.h"

using namespace Engine;
using namespace Trazzle;

// A figure would stand still, or lose a limb, because of a name that its skeleton does not know.

namespace {

// Of an animation, a bone, a slot, a skin or an event.
bool Knows(const SkeletonData& skeleton, const std::string& name) {
    const auto hasEvent = [&name](const auto& animation) {
        return std::ranges::any_of(animation.second.events, [&](const SkeletonEvent& e) { return e.name == name; });
    };
    // The kinds are not told apart, since a text alone does not say which one it means.
    return skeleton.FindAnimation(name) || skeleton.FindBone(name) >= 0 || skeleton.FindSlot(name) >= 0 ||
           skeleton.FindSkin(name) || std::any_of(skeleton.Animations().begin(), skeleton.Animations().end(), hasEvent);
}

// For settings in which every text is a name out of the given skeleton, or of the one that stands before it.
class NameVisitor final : public TextVisitor {
public:
    // isGiven and skeleton are both set from the parameter, which hides the member of that name. A
    // given skeleton stays for the whole walk.
    explicit NameVisitor(Problems& problems, const SkeletonData* skeleton = nullptr)
        : problems(problems), isGiven(skeleton), skeleton(skeleton) {}

    void Reference(ReferenceSlot& slot) override {
        // The order of the fields counts: a skeleton holds for the texts after it until the next
        // one comes, and texts before the first one are not checked. Other references change
        // nothing.
        if (auto* found = dynamic_cast<SkeletonData*>(slot.Get()); found && !isGiven) skeleton = found;
    }
    void Value(std::string& name) override {
        if (skeleton && !name.empty() && !Knows(*skeleton, name))
            problems.push_back(field + ": " + skeleton->Path() + " has nothing named \"" + name + "\"");
    }

private:
    Problems& problems;
    const bool isGiven;
    const SkeletonData* skeleton;
};

template <class Settings>
void CheckNames(Settings& settings, Problems& problems) {
    NameVisitor visitor(problems);
    settings.Fields(visitor);
}

// All pets have to know what one of them does.
void CheckPets(PetAnimationSettings& settings, Problems& problems) {
    const auto* pets = Assets::Load<PetSkinsSettings>("settings/PetSkinsSettings");
    for (const auto& pet : NamesOf(PetSkinType()).Entries()) {
        const SkeletonData* skeleton = pets->GetSkeletonDataAsset(static_cast<PetSkinType>(pet.value));
        if (!skeleton) continue;
        // The pet's skeleton is given, so that a reference in the settings does not replace it. A
        // name is reported once for each pet that lacks it, with the path of that pet's skeleton.
        NameVisitor visitor(problems, skeleton);
        settings.Fields(visitor);
    }
}

// For settings that name parts of a figure among other things.
class PartsVisitor final : public TextVisitor {
public:
    PartsVisitor(Problems& problems, const SkeletonData& skeleton) : problems(problems), skeleton(skeleton) {}

    void Value(std::string& name) override {
        // These settings hold other texts as well, which a skeleton need not know. A new field
        // that names a part must be added here, or it is passed over.
        static const std::set<std::string> parts{"skinName", "vfxBoneName",    "boneName",
                                                 "rootBone", "allowSlowLimbs", "hittedBonesNamesForPerfects"};
        Require(name.empty() || !parts.contains(field) || Knows(skeleton, name), problems,
                field + ": " + skeleton.Path() + " has nothing named \"" + name + "\"");
    }

private:
    Problems& problems;
    const SkeletonData& skeleton;
};

template <class Settings>
void CheckParts(const Ref<Settings>& settings, const SkeletonData& skeleton, Problems& problems) {
    PartsVisitor visitor(problems, skeleton);
    if (settings) settings->Fields(visitor);
}

// What a falling figure is made of, its colours, and what hurts its limbs.
void CheckTarget(LevelTarget& target, Problems& problems) {
    const auto* figure = target.Owner().GetBelow<SkeletonAnimation>(true);
    const auto& skins = IngameData::Settings().levelTargetSkinsSettings;
    const auto& settings = IngameData::Settings().levelTargetSettings;
    // Bosses end here; their skins are checked in BossRules.cpp.
    if (!figure || !figure->Data() || !skins || !settings || target.IsBoss()) return;
    // A set, so that a skin shared by several colours is looked for, and reported, once.
    std::set<std::string> names{skins->SkinWithBoundingBoxes()};
    const bool hasColors = !dynamic_cast<BirdHuntEnemy*>(&target);  // birds have their own
    for (const auto& color : NamesOf(ShooterColorType()).Entries())
        if (hasColors) names.insert(skins->FindColorSkin(static_cast<ShooterColorType>(color.value)));
    // An empty name is no skin to look for, so it must not reach the loop.
    names.erase("");
    for (const std::string& name : names)
        Require(figure->Data()->FindSkin(name) != nullptr, problems, "the skeleton has no skin \"" + name + "\"");
    // A limb needs an entry in levelTargetSettings under the name of its root bone; empty places
    // in the list are skipped.
    for (const auto& limb : target.Limbs())
        Require(!limb || settings->FindLimbData(limb->RootBoneName()), problems, "a limb without damage");
    CheckParts(settings, *figure->Data(), problems);
    CheckParts(IngameData::Settings().commonSpikesSettings, *figure->Data(), problems);
}

// Every weapon fits into the hands of every shooter.
void CheckShooters(ShooterSkinsSettings& shooters, Problems& problems) {
    // Several looks may share a skeleton: two looks on one skeleton, in three colours, mean six
    // skins to ask for, but only one walk through the settings below.
    std::set<const SkeletonData*> skeletons;
    for (const auto& shooter : NamesOf(ShooterSkinType()).Entries()) {
        const auto type = static_cast<ShooterSkinType>(shooter.value);
        const SkeletonData* skeleton = shooters.GetSkeletonDataAsset(type);
        if (!skeleton) continue;
        skeletons.insert(skeleton);
        for (const auto& color : NamesOf(ShooterColorType()).Entries()) {
            const std::string skin = shooters.GetAssetSkin(type, static_cast<ShooterColorType>(color.value));
            Require(skin.empty() || skeleton->FindSkin(skin) != nullptr, problems,
                    "the skeleton has no skin \"" + skin + "\"");
        }
    }
    for (const SkeletonData* skeleton : skeletons) {
        CheckParts(IngameData::Settings().projectileSkinsSettings, *skeleton, problems);
        CheckParts(IngameData::Settings().shooterSkinsFxsSettings, *skeleton, problems);
    }
}

void CheckBone(const Component& limb, const std::string& bone, Problems& problems) {
    // Climbs to the root before it searches, since the figure need not be below the limb. Without
    // a figure or its data nothing is reported.
    const auto* figure = const_cast<Component&>(limb).Owner().Root().GetBelow<SkeletonAnimation>(true);
    if (figure && figure->Data() && figure->Data()->FindBone(bone) < 0)
        problems.push_back("the skeleton has no bone \"" + bone + "\"");
}

// Limbs and their parts give their bone through different methods, so a lambda for each brings
// them to CheckBone.
const ContentCheck checks[] = {
    ContentCheck(&CheckNames<EnemyAnimationNames>),
    ContentCheck(&CheckNames<ShooterAnimationSettings>),
    ContentCheck(&CheckNames<ShooterAimingSettings>),
    ContentCheck(&CheckNames<TutorialSettings>),
    ContentCheck(&CheckNames<PetRenderSeparatorSettings>),
    ContentCheck(&CheckPets),
    ContentCheck(&CheckTarget),
    ContentCheck(&CheckShooters),
    ContentCheck([](LevelTargetLimb& limb, Problems& problems) { CheckBone(limb, limb.RootBoneName(), problems); }),
    ContentCheck([](LevelTargetLimbPart& part, Problems& problems) { CheckBone(part, part.BoneName(), problems); }),
};

}  // namespace
