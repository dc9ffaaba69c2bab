#pragma once

#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"
#include "uikit/core/UiBaseItem.h"

namespace Trazzle::Ui {

// For testers: leaves out advertisements, and sets balances and the level.
class TestToolPopup final : public Modules::UiKit::UiPopup {
public:
    // Nothing happens while it is open.
    static void ShowScreen();

    // What its buttons call.
    void SetCoins_OnClick();
    void SetGems_OnClick();
    void SetStage_OnClick();
    void HideButton_OnClicked();

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void OnShown() override;
    void OnHide() override;

private:
    void SkipVideoAdButton_OnValueChanged(bool isOn);
    void SkipPlaqueAdButton_OnValueChanged(bool isOn);
    void RefreshToggles();
    void RefreshAmounts();
    // False, and a word to the tester, for a text that is no such number.
    template <class T>
    bool Read(const Engine::InputField& field, T minimum, T& value);

    static inline Engine::Ref<TestToolPopup> inst;

    Engine::Ref<Engine::UiText> txtErrMsg;
    Engine::Ref<Engine::Toggle> skipVideoAdButton;
    Engine::Ref<Engine::Toggle> skipPlaqueAdButton;
    Engine::Ref<Engine::UiText> coinAmount;
    Engine::Ref<Engine::UiText> gemsAmount;
    Engine::Ref<Engine::UiText> stage;
    Engine::Ref<Engine::InputField> inputCoinAmount;
    Engine::Ref<Engine::InputField> inputGemsAmount;
    Engine::Ref<Engine::InputField> inputStage;
};

}  // namespace Trazzle::Ui
