#pragma once

#include "engine/render/Sprite.h"
#include "game/types/ShooterAimingType.h"
#include "game/types/SkinTypes.h"
#include "game/types/WeaponType.h"
#include "levels/looks/SkinsColorsData.h"

namespace Trazzle {

// Every look of the weapons: whose it is, how it is held, what it costs, and its pictures.
class WeaponSkinSettings final : public Engine::SettingsAsset {
public:
    struct Data {
        WeaponSkinType skinType = WeaponSkinType::None;
        WeaponType weaponType = WeaponType::None;
        ShooterAimingType aimingType = ShooterAimingType::None;
        WeaponAnimationType weaponAnimationType = WeaponAnimationType::None;

        void Fields(Engine::FieldVisitor& visit);
    };

    // Nothing, after a line in the log, for a look without a row; the three below then answer None.
    const Data* FindData(WeaponSkinType skin) const;
    WeaponType GetWeaponType(WeaponSkinType skin) const;
    ShooterAimingType GetAimingType(WeaponSkinType skin) const;
    WeaponAnimationType GetAnimationType(WeaponSkinType skin) const;

    // 0 without a row.
    float FindPrice(WeaponSkinType skin) const;
    Engine::Sprite* GetSkinUiSprite(WeaponSkinType skin) const;
    // The plain picture where there is none of these.
    Engine::Sprite* GetUiOutlineSprite(WeaponSkinType skin) const;
    Engine::Sprite* GetUiOutlineDisabledSprite(WeaponSkinType skin) const;
    // False without a large picture.
    bool TryGetSkinUiResultSprite(WeaponSkinType skin, Engine::Sprite*& sprite) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct PriceInfo {
        WeaponSkinType type = WeaponSkinType::None;
        float price = 0;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct VisualInfo {
        WeaponSkinType type = WeaponSkinType::None;
        Engine::Ref<Engine::Sprite> uiSprite;
        Engine::Ref<Engine::Sprite> uiOutlineSprite;
        Engine::Ref<Engine::Sprite> uiOutlineDisabledSprite;
        Engine::Ref<Engine::Sprite> uiResultSprite;

        void Fields(Engine::FieldVisitor& visit);
    };
    const VisualInfo* FindVisual(WeaponSkinType skin) const { return FindRecord(visualInfo, &VisualInfo::type, skin); }

    std::vector<Data> data;
    std::vector<PriceInfo> priceInfo;
    std::vector<VisualInfo> visualInfo;
};

}  // namespace Trazzle
