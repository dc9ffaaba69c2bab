#pragma once

#include "engine/animation/skeleton/SkeletonData.h"
#include "game/types/SkinTypes.h"
#include "levels/looks/SkinsColorsData.h"

namespace Trazzle {

class PetSkinLink;

// The pets as they are in levels.
class PetSkinsSettings final : public Engine::SettingsAsset {
public:
    struct FxData : BaseColorsData {
        std::string idleFxKey;
        std::string appearanceFxKey;
        std::string disappearFxKey;
        std::string trailFxKey;  // of the shots while the pet is there
        std::string inceptionFxKey;

        void Fields(Engine::FieldVisitor& visit);
    };

    // Nothing where a table has no row.
    std::string GetAssetSkin(PetSkinType pet, ShooterColorType colorType) const;
    Engine::SkeletonData* GetSkeletonDataAsset(PetSkinType pet) const;
    Engine::Sprite* GetSkinUiSprite(PetSkinType pet) const;
    const FxData* GetFxsData(PetSkinType pet, ShooterColorType colorType) const;
    std::string GetIdleFxsKey(PetSkinType pet, ShooterColorType c) const { return Key(pet, c, &FxData::idleFxKey); }
    std::string GetAppearFxsKey(PetSkinType pet, ShooterColorType c) const {
        return Key(pet, c, &FxData::appearanceFxKey);
    }
    std::string GetDisappearFxsKey(PetSkinType pet, ShooterColorType c) const {
        return Key(pet, c, &FxData::disappearFxKey);
    }
    std::string GetTrailFxsKey(PetSkinType pet, ShooterColorType c) const { return Key(pet, c, &FxData::trailFxKey); }
    std::string GetInceptionFxsKey(PetSkinType pet, ShooterColorType c) const {
        return Key(pet, c, &FxData::inceptionFxKey);
    }
    // The template of every pet.
    PetSkinLink* PetLink() const { return petLink.Get(); }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct Data {
        PetSkinType type = PetSkinType::None;
        Engine::Ref<Engine::SkeletonData> asset;
        std::vector<SkinsColorsData> skinsData;
        std::vector<FxData> fxData;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct VisualInfo {
        PetSkinType type = PetSkinType::None;
        Engine::Ref<Engine::Sprite> uiSprite;

        void Fields(Engine::FieldVisitor& visit);
    };
    std::string Key(PetSkinType pet, ShooterColorType colorType, std::string FxData::*field) const;

    std::vector<Data> skinsData;
    std::vector<VisualInfo> visualInfo;
    Engine::Ref<PetSkinLink> petLink;
};

struct PetUiData : Levels::SettingsAssetBaseData<PetSkinType> {
    Engine::Ref<Engine::SkeletonData> skeletonDataAsset;
    std::string idleFxKey;
    std::string idleFxKeyBoneName;
    Engine::Ref<Engine::Sprite> sprite;
    Engine::Ref<Engine::Sprite> smallBarSprite;

    void Fields(Engine::FieldVisitor& visit);
};

// The pets as menus show them. The cat stands in for every pet without a row.
class PetUiSettings final : public Levels::SettingsAssetData<PetUiData> {
public:
    using Data = PetUiData;

    Engine::SkeletonData* FindMainMenuSkeletonData(PetSkinType pet) const;
    Engine::Sprite* FindMainMenuSprite(PetSkinType pet) const;
    Engine::Sprite* FindSmallBarSprite(PetSkinType pet) const;
    std::string FindMainMenuIdleFxKey(PetSkinType pet) const;
    std::string FindMainMenuBoneName(PetSkinType pet) const;

private:
    const Data& FindOrCat(PetSkinType pet) const;
};

}  // namespace Trazzle
