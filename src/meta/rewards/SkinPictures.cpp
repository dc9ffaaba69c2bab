#include "meta/rewards/SkinPictures.h"

#include "engine/text/Localization.h"
#include "game/IngameData.h"
#include "game/types/ShooterColorType.h"
#include "levels/looks/PetSkinsSettings.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/looks/SkelanimUtility.h"
#include "levels/looks/WeaponSkinSettings.h"
#include "levels/targets/shooters/ShooterAnimation.h"

namespace Trazzle {

void SkinPictures::Show(Engine::SkeletonGraphic& figure, ShooterSkinType type) {
    figure.SetData(IngameData::Settings().shooterSkinsSettings->GetSkeletonDataAsset(type));
    figure.SetInitialSkin({});
    figure.Initialize(true);
    SkelanimUtility::SetShooterSkin(type, figure, ShooterColorType::Default);
    SkelanimUtility::SafeSetAnimation(figure, ShooterAnimation::RandomDanceAnimation(), 0, false);
    SkelanimUtility::SafeAddAnimation(figure, ShooterAnimation::IdleEmptyAnimation, 0, true);
}

void SkinPictures::Show(Engine::UiImage& icon, Engine::Sprite* sprite, float scale) {
    icon.SetEnabled(sprite != nullptr);
    icon.SetPicture(sprite);
    icon.Owner().SetLocalScale({scale, scale, scale});
    icon.SetNativeSize();
}

void SkinPictures::Show(Engine::UiImage& icon, WeaponSkinType type) {
    const WeaponSkinSettings& settings = *IngameData::Settings().weaponSkinSettings;
    Engine::Sprite* sprite = nullptr;
    const bool isLarge = settings.TryGetSkinUiResultSprite(type, sprite);
    if (!isLarge) sprite = settings.GetSkinUiSprite(type);
    Show(icon, sprite, isLarge ? 1 : SmallIconScale);
}

void SkinPictures::Show(Engine::SkeletonGraphic& figure, PetSkinType type) {
    figure.SetData(IngameData::Settings().pets.uiSettings->FindMainMenuSkeletonData(type));
    figure.Initialize(true);
}

void SkinPictures::ShowName(Engine::Node& plate, Engine::UiText& text, std::string_view look) {
    const std::string term = "look/" + std::string(look);
    const bool isKnown = Engine::Localization::Has(term);
    plate.SetActive(isKnown);
    if (isKnown) text.SetText(Engine::Localization::Text(term));
}

}  // namespace Trazzle
