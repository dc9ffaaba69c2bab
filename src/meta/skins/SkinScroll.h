#pragma once

#include "engine/ui/EventTrigger.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/ScrollRect.h"
#include "engine/ui/UiText.h"
#include "meta/rewards/RewardData.h"
#include "meta/skins/SkinCards.h"
#include "presentation/screens/ScreenInterfaces.h"
#include "publisher/AD.h"
#include "services/advertising/RewardedVideoButton.h"

namespace Trazzle {

class IProposable;
class UiPanelRewardController;

// The content of one tab of a skin screen.
class UISkinScrollBehaviour : public Engine::Listener, public Ui::IUiBehaviour {
public:
    // A look was won by a video. It is the player's already.
    Engine::Event<const RewardRef&> OnShouldReceiveReward;

    virtual IProposable& Proposal() const = 0;
    virtual const char* VideoPlacementKey() const = 0;
    virtual UiPanelRewardController& Controller() const = 0;
    // Its part of the trigger that leads from tab to tab.
    virtual const char* AnimatorTrigerKey() const = 0;
    // Takes the cards and the video away.
    virtual void Clear() = 0;
    // Enabling and disabling do it, too.
    virtual void SetShown(bool value) = 0;
};

struct UiSkinScrollData {
    Engine::Ref<Engine::Node> tabRoot;
    Engine::Ref<Engine::Node> cardsRoot;
    Engine::Ref<Engine::RectTransform> content;
    Engine::Ref<Engine::ScrollRect> scrollRect;
    Engine::Ref<Engine::Node> cardBlueprint;
    Engine::Ref<Engine::Node> rewardRoot;
    Engine::Ref<Ui::RewardedVideoButton> rewardButton;
    Engine::Ref<Engine::Button> disabledRewardButton;
    Engine::Ref<Engine::UiText> timeLeftRewardText;
    Engine::Ref<Engine::Animator> rewardButtonAnimator;
    // In place of the button: where more looks are to be had.
    Engine::Ref<Engine::UiText> hint;
    Engine::Ref<Engine::EventTrigger> gaps;  // for looks to come

    void Fields(Engine::FieldVisitor& visit);
};

// A card for each look of a kind that the player owns, and a new one for a video.
template <class Card>
class UiSkinScroll : public UISkinScrollBehaviour {
public:
    using SkinType = typename Card::SkinType;

    explicit UiSkinScroll(const UiSkinScrollData& data) : data(data) {}

    void Enable() override;
    void Disable() override;
    void Deinitialize() override;
    void Clear() override;
    void SetShown(bool value) override;
    void Refresh();

protected:
    virtual std::vector<Engine::Ref<Card>> CreateCards() = 0;
    virtual bool OwnsAll() const = 0;
    virtual void OnRewardReceived() { Refresh(); }

    std::vector<Engine::Ref<Card>> CreateCardsOf(const std::vector<SkinType>& skins) const;

private:
    using AdActionResultType = Ui::RewardedVideoButton::AdActionResultType;

    Engine::Routine SetupContent();
    void ShowCards();
    void PlaceInRows() const;
    void ScrollToWorn() const;
    void RefreshRewardButton();
    void RefreshProposalView(float = 0);
    void OnReceiveReward(AdActionResultType result);
    void Gaps_OnClick(Engine::PointerEventData&);

    const UiSkinScrollData& data;
    std::vector<Engine::Ref<Card>> cards;
    Engine::RoutineHandle contentRoutine;
    bool isWaiting = false;  // for the next video
};

class ShooterSkinScroll final : public UiSkinScroll<ShooterSkinCard> {
public:
    using UiSkinScroll::UiSkinScroll;

    IProposable& Proposal() const override;
    const char* VideoPlacementKey() const override { return Qe::AdNames::Video_FreeSkin; }
    UiPanelRewardController& Controller() const override;
    const char* AnimatorTrigerKey() const override { return "Shooter"; }
    void Enable() override;

private:
    std::vector<Engine::Ref<ShooterSkinCard>> CreateCards() override;
    bool OwnsAll() const override;
};

// Only for the weapon of the level behind.
class WeaponSkinScroll final : public UiSkinScroll<WeaponSkinCard> {
public:
    using UiSkinScroll::UiSkinScroll;

    IProposable& Proposal() const override;
    const char* VideoPlacementKey() const override { return Qe::AdNames::Video_FreeWeapon; }
    UiPanelRewardController& Controller() const override;
    const char* AnimatorTrigerKey() const override { return "Weapon"; }
    void Enable() override;

private:
    std::vector<Engine::Ref<WeaponSkinCard>> CreateCards() override;
    bool OwnsAll() const override;

    WeaponType weaponType = WeaponType::None;
};

// No video brings a pet.
class PetSkinScroll final : public UiSkinScroll<PetSkinCard> {
public:
    using UiSkinScroll::UiSkinScroll;

    IProposable& Proposal() const override;
    const char* VideoPlacementKey() const override { return "pet_skins_panel"; }
    UiPanelRewardController& Controller() const override;
    const char* AnimatorTrigerKey() const override { return "Pet"; }
    void Enable() override;

private:
    std::vector<Engine::Ref<PetSkinCard>> CreateCards() override;
    bool OwnsAll() const override;
};

}  // namespace Trazzle
