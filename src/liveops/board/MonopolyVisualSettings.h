#pragma once

#include "engine/storage/SettingsAsset.h"
#include "liveops/board/MonopolyCharacter.h"
#include "liveops/board/MonopolyDeskElement.h"
#include "meta/rewards/Rewards.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// How the board looks and moves. Times are in seconds. What is not found is logged, and nothing is given for it.
class MonopolyVisualSettings final : public Engine::SettingsAsset {
public:
    // One value of the dice.
    struct RollData {
        int rollNumber = 0;
        Engine::Vector3 diceNumbersRotation;
        Engine::Ref<Engine::Sprite> announcerSprite;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(rollNumber, diceNumbersRotation, announcerSprite); }
    };
    // What lies on the cells of one colour.
    struct DeskCurrencyIconData {
        MonopolyDeskElement::ColorType type{};
        std::vector<CurrencySkinsIconData> data;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(type, data); }
    };

    FactorAnimation materialBlendAnimation;  // between a reward that waits and one that was taken
    ColorAnimation materialTextOutlineAnimation;
    ColorAnimation materialTextAnimation;
    float characterStartMoveDelay = 0;  // from the throw to the first hop
    float delayBetweenSteps = 0;
    float delayBetweenStepsNewLaps = 0;  // after the hop that ends a lap
    float autoRolldelays = 0;
    float lastRewardApplyDelay = 0;
    VectorAnimation laspScaleAnimation;
    float lapsFillDuration = 0;
    VectorAnimation deskElementBumpAnimation;
    VectorAnimation numberShowScaleAnimation;
    FactorAnimation numberShowAlphaAnimation;
    VectorAnimation characterMoveAnimation;
    float tutorialInactivityDelay = 0;
    Engine::Vector3 tutorialTapZonePosition;
    Engine::Vector2 tutorialTapZoneSize;

    const RollData* FindRollData(int number) const;
    Engine::Sprite* FindRollAnnouncer(int number) const;
    Engine::Vector3 FindDiceNumbersRotation(int number) const;

    const CurrencySkinsIconData* FindCurrencyDeskIconData(MonopolyDeskElement::ColorType color,
                                                          CurrencyType type) const;
    Engine::Sprite* FindDeskCurrencyActiveIcon(MonopolyDeskElement::ColorType color, CurrencyType type) const;
    Engine::Texture* FindDeskCurrencyClaimedIcon(MonopolyDeskElement::ColorType color, CurrencyType type) const;

    const CurrencySkinsIconData* FindCurrencyLapsIconData(CurrencyType type) const;
    const ShooterSkinsIconData* FindShooterLapsSkinsIconData(ShooterSkinType type) const;
    const WeaponSkinsIconData* FindWeaponLapsSkinsIconData(WeaponSkinType type) const;
    Engine::Sprite* FindLapsCurrencyActiveIcon(CurrencyType type) const;
    Engine::Sprite* FindLapsShooterSkinActiveIcon(ShooterSkinType type) const;
    Engine::Sprite* FindLapsWeaponSkinActiveIcon(WeaponSkinType type) const;
    Engine::Texture* FindLapsCurrencyClaimedIcon(CurrencyType type) const;
    Engine::Texture* FindLapsShooterSkinClaimedIcon(ShooterSkinType type) const;
    Engine::Texture* FindLapsWeaponSkinClaimedIcon(WeaponSkinType type) const;

    // How a hop runs along the board, and how it rises.
    const Engine::Curve& FindCharacterCurveX(MonopolyCharacter::JumpDirection direction) const;
    const Engine::Curve& FindCharacterCurveY(MonopolyCharacter::JumpDirection direction) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::vector<DeskCurrencyIconData> deskData;
    std::vector<CurrencySkinsIconData> lapsCurrencyIconData;
    std::vector<ShooterSkinsIconData> lapsShooterSkinsIconData;
    std::vector<WeaponSkinsIconData> lapsWeaponSkinsIconData;
    std::vector<RollData> rollData;
    Engine::Curve characterMoveHorizontalCurveY;
    Engine::Curve characterMoveHorizontalCurveX;
    Engine::Curve characterMoveVerticalCurveY;
    Engine::Curve characterMoveVerticalCurveX;
    Engine::Curve characterMoveVerticalCurveYUp;
};

}  // namespace Trazzle
