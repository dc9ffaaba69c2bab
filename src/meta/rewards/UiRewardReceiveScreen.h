#pragma once

#include <memory>

#include "engine/base/OrderedMap.h"
#include "engine/ui/Button.h"
#include "engine/ui/SkeletonGraphic.h"
#include "engine/ui/UiText.h"
#include "game/player/CurrencyType.h"
#include "levels/looks/IdleEffect.h"
#include "meta/rewards/Rewards.h"
#include "presentation/screens/AnimatorScreen.h"

namespace Trazzle {

enum class UiRewardReceiveScreenState { None = 0, SkinReward = 1, SeveralReward = 2 };
ENUM_NAMES(UiRewardReceiveScreenState, None, SkinReward, SeveralReward)

// One layout of the screen below.
class IUiRewardReceiveBehaviour : public Ui::IUiBehaviour, public IButtonsHolder {
public:
    virtual void SetupFxKey(const std::string& key) = 0;
    virtual void PlayFx() = 0;
    virtual void StopFx() = 0;
    virtual void SetupReward(const Rewards& rewards) = 0;
};

// Shows one look: a dancing figure, a weapon, or a pet.
class UiRewardReceiveScreenSkinHandler {
public:
    struct Data {
        Engine::Ref<Engine::SkeletonGraphic> shooterSkinAnimation;
        std::vector<Engine::Ref<Engine::Node>> shooterRewardRoots;
        std::vector<Engine::Ref<Engine::Node>> weaponRewardRoots;
        Engine::Ref<Engine::UiImage> weaponSkinIcon;
        Engine::Ref<Engine::SkeletonGraphic> petSkinAnimation;
        std::vector<Engine::Ref<Engine::Node>> petRewardRoots;
        Engine::Ref<Engine::Node> namePlate;
        Engine::Ref<Engine::UiText> nameText;

        void Fields(Engine::FieldVisitor& visit);
    };

    explicit UiRewardReceiveScreenSkinHandler(const Data& data) : data(data) { HideAll(); }
    void HideAll() const { ShowKind(RewardType::None); }
    void SetupReward(const RewardData& reward) const;
    void SetupShooterSkin(ShooterSkinType type) const;
    void SetupWeaponSkin(WeaponSkinType type) const;
    void SetupPetSkin(PetSkinType type) const;
    void SetupCurrency(const CurrencyReward& reward) const;

private:
    void ShowKind(RewardType type) const;
    void ShowFigure(RewardType type) const;
    void ShowName(std::string_view look) const;

    const Data& data;
};

// What the layouts share: the light behind, and a button that puts the reward on.
class UiRewardReceiveBehaviour : public Engine::Tracked, public IUiRewardReceiveBehaviour {
public:
    struct Data {
        Engine::Ref<Engine::Node> rootObject;
        UiRewardReceiveScreenSkinHandler::Data skinData;
        IdleEffect idleShineEffect;
        Engine::Ref<Engine::Button> applyButton;

        void Fields(Engine::FieldVisitor& visit);
    };

    UiRewardReceiveBehaviour(Data& data, AnimatorScreen& screen)
        : skinHandler(data.skinData), screen(screen), data(data) {}

    void Enable() override { data.rootObject->SetActive(true); }
    void Disable() override { data.rootObject->SetActive(false); }
    void Deinitialize() override { Disable(); }
    void InitializeButtons() override {
        buttons.To(data.applyButton->OnClick, this, &UiRewardReceiveBehaviour::ApplyButton_OnClick);
    }
    void SetupFxKey(const std::string& key) override { data.idleShineEffect.SetFxKey(key); }
    void PlayFx() override;
    void StopFx() override { data.idleShineEffect.StopEffect(); }

protected:
    virtual void Apply() = 0;

    UiRewardReceiveScreenSkinHandler skinHandler;
    Rewards rewardData;

private:
    void ApplyButton_OnClick();

    AnimatorScreen& screen;
    Data& data;
};

class UiRewardReceiveScreenSkinBehaviour final : public UiRewardReceiveBehaviour {
public:
    using UiRewardReceiveBehaviour::UiRewardReceiveBehaviour;
    void SetupReward(const Rewards& rewards) override;

private:
    void Apply() override;
};

// One look, or else the last currency, which is the best; and all currencies, summed up.
class UiRewardReceiveScreenSeveralBehaviour final : public UiRewardReceiveBehaviour {
public:
    struct UiCurrencyData {
        CurrencyType currencyType = CurrencyType::None;
        Engine::Ref<Engine::Node> root;
        Engine::Ref<Engine::UiText> text;
        Engine::Ref<Engine::UiImage> icon;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct Data : UiRewardReceiveBehaviour::Data {
        std::vector<UiCurrencyData> uiCurrencyData;
        Engine::Ref<Engine::Node> newLookRoot;  // coins are nothing new

        void Fields(Engine::FieldVisitor& visit);
    };

    UiRewardReceiveScreenSeveralBehaviour(Data& data, AnimatorScreen& screen)
        : UiRewardReceiveBehaviour(data, screen), uiCurrencyData(data.uiCurrencyData), newLookRoot(data.newLookRoot) {}
    void SetupReward(const Rewards& rewards) override;

private:
    void Apply() override { RewardDataUtility::ApplyRewards(rewardData); }

    const std::vector<UiCurrencyData>& uiCurrencyData;
    const Engine::Ref<Engine::Node> newLookRoot;
};

// Presents what has just become the player's, who may put it on.
class UiRewardReceiveScreen final : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::SpinReward; }

    void OnInitialize() override;
    void Deinitialize() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;

    // Opens it anew and lets the caller hand over what was won. Calls back when the player has closed it, and at once
    // where there is no such screen.
    static void Present(const std::string& fxKey, const Engine::Action<UiRewardReceiveScreen&>& setup,
                        const Engine::Action<>& onHidden);

    void SetupFxKey(const std::string& key);
    void SetupReward(const RewardRef& reward);
    void SetupReward(const Rewards& rewards);
    void SetBehaviour(UiRewardReceiveScreenState state);
    void StopEffect();

    void Fields(Engine::FieldVisitor& visit) override;

private:
    using State = UiRewardReceiveScreenState;

    UiRewardReceiveScreenSkinBehaviour::Data skinBehaviourData;
    UiRewardReceiveScreenSeveralBehaviour::Data severalRewardBehaviourData;
    Engine::OrderedMap<State, std::shared_ptr<IUiRewardReceiveBehaviour>> behaviours;
    std::shared_ptr<IUiRewardReceiveBehaviour> currentBehaviour;
};

}  // namespace Trazzle
