#pragma once

#include <memory>

#include "engine/animation/Animator.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiText.h"
#include "game/ManagerInterfaces.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {
class BonusLevelSettings;
class PhysicalLevelObject;
}  // namespace Trazzle

namespace Trazzle::Ui {

class UiHudTop;

// Lets the balances follow the rewards that drop in a bonus level, each when it has flown to its counter.
class UiHudCurrencyAmountController final : public Engine::Listener, public IInitializable, public IDeinitializable {
public:
    explicit UiHudCurrencyAmountController(UiHudTop& uiHudTop);

    void Initialize() override;
    void Deinitialize() override;

private:
    void RewardCollectComponent_OnRewardDropped(PhysicalLevelObject*, CurrencyType currencyType, float);

    UiHudTop& uiHudTop;
    const BonusLevelSettings& bonusLevelSettings;
};

// The player's balances at the top of a screen. Numbers roll to their new values.
class UiHudTop final : public Engine::Component, public IInitializable, public IDeinitializable {
public:
    struct CurrencyData {
        CurrencyType currencyType = CurrencyType::None;
        Engine::Ref<Engine::UiText> currencyCountText;
        Engine::Ref<Engine::Node> currencyRoot;
        Engine::Ref<Engine::Animator> currencyAnimator;
        Engine::Ref<Engine::UiText> announcerText;
        float lastCurrencyCountUiValue = 0;  // as it is shown now

        void Fields(Engine::FieldVisitor& visit);
    };

    // Between these it follows the rewards that drop in the level.
    void Initialize() override;
    void Deinitialize() override;

    // Follows every change of the balances from now on. Once changes are shown at once, they are for good.
    void InitializeCurrencyRefresh(bool isImmediatelyChange);
    void DeinitializeCurrencyRefresh();
    // For a screen that opens: follows the balances, and shows at once all but the excluded ones.
    void ShowBalances(std::vector<CurrencyType> excluded);
    bool IsSubscribed() const { return isSubscribed; }

    void RefreshCurrencyVisual(float duration);
    void RefreshCertainCurrencyVisual(CurrencyType type, float duration);
    void UpdateCurrencyCount(CurrencyType currencyType, float value, float duration);
    // Their counters stay hidden, from the next refresh on.
    void SetupExcludedTypes(std::vector<CurrencyType> value) { excludedTypes = std::move(value); }

    void Show() { Show(defaultFactorAnimation); }
    void Hide() { Hide(defaultFactorAnimation); }
    void Show(const FactorAnimation& animation) { Fade(animation, false); }
    void Hide(const FactorAnimation& animation) { Fade(animation, true); }
    void PlayCurrencyAnimation(CurrencyType currencyType, std::string_view trigger);

    // Nothing, or 0, for a currency without a counter.
    CurrencyData* FindCurrencyData(CurrencyType type);
    Engine::Node* FindCurrencyRootTransform(CurrencyType type);
    Engine::Node* FindCurrencyTextTransform(CurrencyType type);
    Engine::UiText* FindCurrencyText(CurrencyType type);
    float FindLastCurrencyCountUiValue(CurrencyType type);

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void HandleCurrencyChange() { RefreshCurrencyVisual(0.3f); }
    void Fade(const FactorAnimation& animation, bool isReversed);

    std::vector<CurrencyData> currencyData;  // in the order in which they stand
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    FactorAnimation defaultFactorAnimation;
    PlayerCurrencyData* currencyInfo = nullptr;
    bool isImmediately = false;
    std::vector<CurrencyType> excludedTypes;
    bool isSubscribed = false;
    std::unique_ptr<UiHudCurrencyAmountController> amountController;
};

// A screen whose top bar makes room for that of another one above it.
class IHudTopHolder {
public:
    virtual ~IHudTopHolder() = default;
    virtual void ShowUiHudTop() = 0;
    virtual void HideUiHudTop() = 0;
};

// The top bar that a screen uses.
struct UiHudTopSelector {
    Engine::Ref<UiHudTop> uiHudTop;
    Engine::Ref<UiHudTop> uiHudTopCurrencyPropose;

    UiHudTop& ActualUiHudTop() const { return *uiHudTop; }
    void ShowActualUiHudTop() const;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(uiHudTop, uiHudTopCurrencyPropose); }
};

}  // namespace Trazzle::Ui
