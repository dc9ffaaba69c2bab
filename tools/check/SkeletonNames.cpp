#include <algorithm>

#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "engine/storage/ContentCheck.h"
#include "levels/shooting/aiming/ShooterAimingSettings.h"
#include "levels/shooting/input/ShooterAnimationSettings.h"
#include "levels/targets/LevelTargetAnimationNamesSettings.h"
#include "levels/targets/LevelTargetLimb.h"
#include "levels/targets/pets/PetAnimationSettings.h"
#include "meta/skins/PetSkinsSettings.h"
#include "screens/tutorials/TutorialSettings.h"

using namespace Engine;
using namespace Trazzle;

// A figure would stand still, or lose a limb, because of a name that its skeleton does not know.

namespace {

using Problems = ContentCheck::Problems;

// Of an animation, a bone, a slot or an event.
bool Knows(const SkeletonData& skeleton, const std::string& name) {
    const auto hasEvent = [&name](const auto& animation) {
        return std::ranges::any_of(animation.second.events, [&](const SkeletonEvent& e) { return e.name == name; });
    };
    return skeleton.FindAnimation(name) || skeleton.FindBone(name) >= 0 || skeleton.FindSlot(name) >= 0 ||
           std::any_of(skeleton.Animations().begin(), skeleton.Animations().end(), hasEvent);
}

// Passes over settings in which every text is a name out of the given skeleton, or of the one that stands before it.
class NameVisitor final : public FieldVisitor {
public:
    explicit NameVisitor(Problems& problems, const SkeletonData* skeleton = nullptr)
        : problems(problems), isGiven(skeleton), skeleton(skeleton) {}

    void Reference(ReferenceSlot& slot) override {
        if (auto* found = dynamic_cast<SkeletonData*>(slot.Get()); found && !isGiven) skeleton = found;
    }
    void Value(std::string& name) override {
        if (skeleton && !name.empty() && !Knows(*skeleton, name))
            problems.push_back(field + ": " + skeleton->Path() + " has nothing named \"" + name + "\"");
    }
    bool BeginField(std::string_view name) override {
        field = name;
        return true;
    }

    // What leads to texts, and what does not matter.
    bool IsReading() const override { return false; }
    bool BeginRecord(std::string_view) override { return true; }
    void EndRecord() override {}
    size_t BeginList(size_t size) override { return size; }
    void EndList() override {}
    size_t BeginMap(size_t size) override { return size; }
    bool Key(std::string&) override { return true; }
    bool Key(int64_t&, const EnumTable*) override { return true; }
    void EndMap() override {}
    bool Present(bool isPresent) override { return isPresent; }
    void Value(bool&) override {}
    void Value(int64_t&) override {}
    void Value(float&) override {}
    void Value(double&) override {}
    void Value(DateTime&) override {}
    void Value(Guid&) override {}
    void Enum(int64_t&, const EnumTable&) override {}
    void ClassName(std::string&) override {}
    void Problem(const std::string&) override {}

private:
    Problems& problems;
    const bool isGiven;
    const SkeletonData* skeleton;
    std::string field;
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
        NameVisitor visitor(problems, skeleton);
        settings.Fields(visitor);
    }
}

void CheckBone(const Component& limb, const std::string& bone, Problems& problems) {
    const auto* figure = const_cast<Component&>(limb).Owner().Root().GetBelow<SkeletonAnimation>(true);
    if (figure && figure->Data() && figure->Data()->FindBone(bone) < 0)
        problems.push_back("the skeleton has no bone \"" + bone + "\"");
}

const ContentCheck checks[] = {
    ContentCheck(&CheckNames<EnemyAnimationNames>),
    ContentCheck(&CheckNames<ShooterAnimationSettings>),
    ContentCheck(&CheckNames<ShooterAimingSettings>),
    ContentCheck(&CheckNames<TutorialSettings>),
    ContentCheck(&CheckNames<PetRenderSeparatorSettings>),
    ContentCheck(&CheckPets),
    ContentCheck([](LevelTargetLimb& limb, Problems& problems) { CheckBone(limb, limb.RootBoneName(), problems); }),
    ContentCheck([](LevelTargetLimbPart& part, Problems& problems) { CheckBone(part, part.BoneName(), problems); }),
};

}  // namespace
