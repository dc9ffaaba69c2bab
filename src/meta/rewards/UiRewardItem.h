/*
 * Divides the display of a reward into a shared part, the sorted canvas with a shine behind it,
 * and a part for each kind, which derived items add in their override. An item is set up once it
 * stands in its place, and its shine runs until StopVfx.
 */
#pragma once

#include "engine/ui/Canvas.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "levels/looks/IdleEffect.h"
#include "meta/rewards/RewardData.h"

namespace Trazzle {

// Shows one reward among several, in its own light.
class UiRewardItem : public Engine::Component {
public:
    // Above what is drawn at the order. Overrides call it first.
    virtual void InitializeUiRewardItem(const RewardRef& reward, int sortingOrder);
    void StopVfx() { shine.StopEffect(); }

    // CreateRewardItem uses it to hang the item under its anchor, so a blueprint must have it
    // assigned.
    Engine::RectTransform* MainTransform() const { return mainTransform.Get(); }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(mainTransform, vfxRoot, itemCanvas); }

protected:
    // Set by the base before an override goes on, so derived items can rely on it.
    RewardRef rewardData;

private:
    void PlayVfx(int order);

    Engine::Ref<Engine::RectTransform> mainTransform;
    // The shine is created under this node.
    Engine::Ref<Engine::Node> vfxRoot;
    Engine::Ref<Engine::Canvas> itemCanvas;
    IdleEffect shine;
};

// These show nothing for a reward of another kind.

class UiCurrencyRewardItem final : public UiRewardItem {
public:
    void InitializeUiRewardItem(const RewardRef& reward, int sortingOrder) override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    // Switched off when no sprite is found for the currency.
    Engine::Ref<Engine::UiImage> currencyImage;
    Engine::Ref<Engine::UiText> currencyAmount;
};

class UiShooterSkinRewardItem final : public UiRewardItem {
public:
    void InitializeUiRewardItem(const RewardRef& reward, int sortingOrder) override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    // Its whole node is hidden for a reward that is not a shooter skin, or whose skin is None.
    Engine::Ref<Engine::SkeletonGraphic> skeletonGraphic;
};

class UiWeaponSkinRewardItem final : public UiRewardItem {
public:
    void InitializeUiRewardItem(const RewardRef& reward, int sortingOrder) override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::UiImage> weaponImage;
};

class UiPetSkinRewardItem final : public UiRewardItem {
public:
    void InitializeUiRewardItem(const RewardRef& reward, int sortingOrder) override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::SkeletonGraphic> petAnimation;
};

}  // namespace Trazzle
