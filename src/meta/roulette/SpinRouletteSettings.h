#pragma once

#include "game/player/CurrencyType.h"
#include "meta/rewards/RewardPackSettings.h"
#include "presentation/tweens/CommonAnimation.h"
#include "presentation/ui/WheelSectors.h"

namespace Trazzle {

// What lies on a wheel of fortune, how it looks, and how it turns.
class SpinRouletteSettings final : public SingleRewardPackSettings, public WheelSectors {
public:
    // The pictures of one currency, by its amount.
    struct CurrencyIconData {
        CurrencyType currencyType = CurrencyType::None;
        Engine::Ref<Engine::Sprite> smallIcon;
        Engine::Ref<Engine::Sprite> mediumIcon;
        Engine::Ref<Engine::Sprite> bigIcon;
        float minCurrencyForMediumPack = 0;
        float maxCurrencyForMediumPack = 0;

        Engine::Sprite* FindCurrencyIcon(float value) const;
        void Fields(Engine::FieldVisitor& visit);
    };
    // One turn, and the light that comes with it.
    struct SpinSettings {
        float rotateDuration = 1;
        Engine::Curve spinCurve;
        float fxShowDelay = 0;
        float fxShowDuration = 0;
        float fxHideDelay = 0;
        float fxHideDuration = 0;

        void Fields(Engine::FieldVisitor& visit);
    };
    // How the player is led to the wheel for the first time.
    struct TutorialPropose {
        FactorAnimation fadeAnimation;
        float enablingButtonDelay = 0;
        float pressingButtonDelay = 0;
        float proposingDelay = 0;

        void Fields(Engine::FieldVisitor& visit);
    };

    float gemsForSpin = 0;
    float refreshDelayForSpinningState = 0;        // between a running turn and the one that brings new rewards
    float refreshRewardDelayForSpinningState = 0;  // until they appear while the wheel turns
    Engine::Ref<Engine::Sprite> rouletteWheelSprite;
    SpinSettings rewardSpinSettings;
    SpinSettings refreshSpinSettings;
    double secondsRestToStartAnimateTimer = 0;
    VectorAnimation timerBounceAnimation;
    FactorAnimation buttonsBlendAnimation;
    float hideRewardSceneDelay = 0;  // of a wheel that was itself a reward

    const TutorialPropose& TutorialProposeSettings() const { return tutorialPropose; }

    // Looks for weapons that the player doesn't have yet are kept back.
    bool IsRewardDataAvailable(const RewardData* reward) const override;
    Rewards GetCommonShowRewardPack() override;
    // Where a turn ends. The first ones end on chosen looks. Nothing when there is nothing to win.
    RewardRef GetRandomSpinReward(int showIndex, Rewards rewards, bool isFreeSpin) const;

    // Nothing for a currency without pictures.
    Engine::Sprite* FindCurrencyIcon(CurrencyType type, float value) const;
    Engine::Sprite* FindShooterSkinActiveIcon(ShooterSkinType skin) const;
    Engine::Sprite* FindShooterSkinClaimedIcon(ShooterSkinType skin) const;
    Engine::Sprite* FindWeaponSkinActiveIcon(WeaponSkinType skin) const;
    Engine::Sprite* FindWeaponSkinClaimedIcon(WeaponSkinType skin) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Rewards SelectCandidates(const Rewards& chosen, int premiumTarget);

    int shooterSkinsCount = 0;  // at most
    int weaponSkinsCount = 0;
    int minPremiumRewardCount = 0;
    int maxPremiumRewardCount = 0;
    std::vector<CurrencyIconData> currencyIconData;
    TutorialPropose tutorialPropose;
    std::vector<WeaponSkinType> firstSequenceWeaponSkinRewards;
    std::vector<ShooterSkinType> firstSequenceShooterSkinRewards;
};

}  // namespace Trazzle
