#pragma once

#include "engine/animation/skeleton/SkeletonData.h"
#include "engine/scene/Node.h"
#include "game/types/SkinTypes.h"
#include "levels/looks/SkinsColorsData.h"

namespace Trazzle {

class ShooterSkinLink;

// What every look of the shooter is made of, and which are offered for progress.
class ShooterSkinsSettings final : public Engine::SettingsAsset {
public:
    struct FxData : BaseColorsData {
        std::string idleFxKey;

        void Fields(Engine::FieldVisitor& visit);
    };

    // What the player may win next: one of the fixed sequence, or else everything in the pool that is not owned.
    std::vector<ShooterSkinType> FindSkinsTypeForProgress(int showIndex,
                                                          const std::vector<ShooterSkinType>& owned) const;

    // Nothing where a table has no row.
    Engine::SkeletonData* GetSkeletonDataAsset(ShooterSkinType skin) const;
    std::string GetAssetSkin(ShooterSkinType skin, ShooterColorType colorType) const;
    Engine::Sprite* GetSkinUiSprite(ShooterSkinType skin) const;
    // The plain picture where there is none of these.
    Engine::Sprite* GetUiOutlineSprite(ShooterSkinType skin) const;
    Engine::Sprite* GetUiOutlineDisabledSprite(ShooterSkinType skin) const;

    SkinSkeletonType FindSkinSkeletonType(ShooterSkinType skin) const;
    // The template of the figure. Defined beside it, as is the way back.
    ShooterSkinLink* GetSkinLink(ShooterSkinType skin) const { return GetSkinLink(FindSkinSkeletonType(skin)); }
    ShooterSkinLink* GetSkinLink(SkinSkeletonType type) const;
    SkinSkeletonType FindSkinSkeletonType(const ShooterSkinLink* link) const;
    LevelTargetGenderType GetSkinGenderType(ShooterSkinType skin) const;

    std::string FindIdleFxsKey(ShooterColorType colorType) const;
    const FxData* FindFxsData(ShooterColorType colorType) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct LinkInfo {
        SkinSkeletonType type = SkinSkeletonType::None;
        Engine::Ref<Engine::Node> linkData;
        Engine::Ref<Engine::SkeletonData> asset;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct Data {
        ShooterSkinType type = ShooterSkinType::None;
        SkinSkeletonType skeletonType = SkinSkeletonType::None;
        LevelTargetGenderType genderType = LevelTargetGenderType::Male;
        std::vector<SkinsColorsData> skinsData;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct VisualInfo {
        ShooterSkinType type = ShooterSkinType::None;
        Engine::Ref<Engine::Sprite> uiSprite;
        Engine::Ref<Engine::Sprite> uiOutlineSprite;
        Engine::Ref<Engine::Sprite> uiOutlineDisabledSprite;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct ProgressReachInfo {
        ShooterSkinType skinType = ShooterSkinType::None;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(skinType); }
    };

    std::vector<LinkInfo> linkInfo;
    std::vector<Data> skinsData;
    std::vector<VisualInfo> visualInfo;
    std::vector<ProgressReachInfo> progressReachInfo;
    std::vector<ProgressReachInfo> sequenceProgressReachInfo;
    std::vector<FxData> fxData;
};

// Effects that some looks wear all the time.
class ShooterSkinsFxsSettings final : public Engine::SettingsAsset {
public:
    struct Data {
        std::vector<ShooterColorType> colorTypes;
        std::string fxKey;
        std::string boneName;
        ShooterSkinType skinType = ShooterSkinType::None;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct KeyAndBone {
        std::string fxKey;
        std::string boneName;
    };

    bool IsAnyDataExists(ShooterSkinType skin, ShooterColorType colorType) const;
    std::vector<const Data*> FindFxsData(ShooterSkinType skin, ShooterColorType colorType) const;
    std::vector<KeyAndBone> FindFxsKeyAndBoneName(ShooterSkinType skin, ShooterColorType colorType) const;

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(fxData); }

private:
    std::vector<const Data*> Matches(ShooterSkinType skin, ShooterColorType colorType) const;

    std::vector<Data> fxData;
};

}  // namespace Trazzle
