#pragma once

#include <memory>

#include "screens/core/AnimatorScreen.h"
#include "screens/level/IngameScreenBehaviour.h"

namespace Trazzle::Ui {

// What lies over a level while it is played. The kind of level decides on the behaviour that runs it.
// PROVISIONAL: every level gets the common one.
class IngameScreen final : public AnimatorScreen {
public:
    // The text for the number of the level.
    static constexpr const char* LevelTextFormat = "ingame/level";

    // For developers: hides everything that the screen draws; its buttons still work.
    static bool IsUiEnabled() { return isUiEnabled; }
    static void SetUiEnabled(bool value);
    static void ChangeUiVisabilty(const Engine::Node& screen, bool isEnabled);

    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::Ingame; }
    std::string_view IdleAfterShowKey() const override { return AnimationKeys::IngameScreen::IdleAfterShow; }

    void Initialize(Callback onShowEndCallback = {}, Callback onHideEndCallback = {}, Callback onShowBeginCallback = {},
                    Callback onHideBeginCallback = {}) override;
    void Show() override;
    void Deinitialize() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    static inline bool isUiEnabled = true;

    BaseIngameScreenBehaviour::Data baseData;
    std::shared_ptr<BaseIngameScreenBehaviour> behaviour;
};

}  // namespace Trazzle::Ui
