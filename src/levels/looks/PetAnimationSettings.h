#pragma once

#include <string>
#include <vector>

#include "core/ext/CollectionExtensions.h"
#include "engine/animation/skeleton/SkeletonData.h"
#include "engine/storage/SettingsAsset.h"
#include "game/types/SkinTypes.h"

namespace Trazzle {

// What pets do. The names are the same in all their skeletons; those of the bones are their own.
class PetAnimationSettings final : public Engine::SettingsAsset {
public:
    float ingameTrackEnd = 0;  // seconds that a pet is there before it goes into the weapon; its entrance at least
    float petBlueprintScaleMultiplier = 1;
    float appearanceShowDelay = 0;  // seconds
    std::string hideIdleName;       // not there yet
    std::string idleName;

    // Empty, after a line in the log, for a pet without a record.
    std::string FxInOutBoneName(PetSkinType type) const;
    std::string FxMagicBoneName(PetSkinType type) const;

    // Any of them; empty when there is none.
    std::string RandomAppearanceNames() const { return Random(appearanceNames); }
    std::string RandomDisappearNames() const { return Random(disappearNames); }
    std::string RandomMainMenuNames() const { return Random(mainMenuNames); }
    std::string RandomIngameName() const { return Random(ingameNames); }
    std::string RandomForcemeterNames() const { return Random(forcemeterNames); }
    std::string RandomStoreNames() const { return Random(storeNames); }
    std::string RandomPremiumStoreNames() const { return Random(premiumStoreNames); }

    // Empty outside the list.
    std::string GetMainMenuAnimation(int index) const { return At(mainMenuNames, index); }
    std::string GetIngameAnimation(int index) const { return At(ingameNames, index); }
    std::string GetForcemeterAnimation(int index) const { return At(forcemeterNames, index); }
    std::string GetStoreAnimation(int index) const { return At(storeNames, index); }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    using Names = std::vector<std::string>;
    struct Data {
        PetSkinType type = PetSkinType::None;
        std::string fxInOutBoneName;
        std::string fxMagicBoneName;

        void Fields(Engine::FieldVisitor& visit);
    };

    std::string BoneName(PetSkinType type, std::string Data::*field, const char* name) const;
    static std::string Random(const Names& names) { return Modules::General::ArrayExtension::RandomObject(names); }
    static std::string At(const Names& names, int index) {
        return index >= 0 && static_cast<size_t>(index) < names.size() ? names[static_cast<size_t>(index)] : "";
    }

    Engine::Ref<Engine::SkeletonData> dataAsset;
    std::vector<Data> animations;
    Names appearanceNames;
    Names disappearNames;
    Names mainMenuNames;
    Names ingameNames;
    Names forcemeterNames;    // the strength meter has been filled
    Names storeNames;         // the roulette has given something
    Names premiumStoreNames;  // a shop has
};

// For which animations of a pet the shooter is drawn in parts, so that the pet can be between them.
class PetRenderSeparatorSettings final : public Engine::SettingsAsset {
public:
    struct ShooterData {
        SkinSkeletonType shooterSkinType = SkinSkeletonType::None;
        std::vector<int> renderOrders;  // one for each part

        void Fields(Engine::FieldVisitor& visit);
    };
    struct Data {
        Engine::Ref<Engine::SkeletonData> dataAsset;
        PetSkinType type = PetSkinType::None;
        std::string animationName;
        std::vector<ShooterData> shooterDatas;

        void Fields(Engine::FieldVisitor& visit);
    };

    // Nothing when the shooter stays whole.
    const std::vector<int>* FindAnimation(PetSkinType petType, SkinSkeletonType shooterType,
                                          const std::string& animationName) const;

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(animations); }

private:
    std::vector<Data> animations;
};

}  // namespace Trazzle
