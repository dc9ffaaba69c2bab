#pragma once

#include <memory>

#include "meta/rewards/RewardReceiveScreen.h"
#include "screens/level/IngameScreenBehaviours.h"

namespace Trazzle::Ui {

// What lies over a level while it is played. The kind of level decides on the behaviour that runs it.
class IngameScreen final : public RewardReceiveScreen {
public:
    // The text for the number of the level.
    static constexpr const char* LevelTextFormat = "ingame/level";

    // For developers: hides everything that the screen draws; its buttons still work.
    static bool IsUiEnabled() { return isUiEnabled; }
    static void SetUiEnabled(bool value);
    static void ChangeUiVisabilty(const Engine::Node& screen, bool isEnabled);

    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::Ingame; }
    std::string_view IdleAfterShowKey() const override { return AnimationKeys::IngameScreen::IdleAfterShow; }
    Engine::Vector3 GetCurrencyStartPosition(const RewardData&) const override { return {}; }
    // Where a bonus level shows that time goes slower.
    Engine::Vector3 SlowmoVfxPosition() const { return bonusData.bonusLevelAnimatable->Position(); }

    void OnInitialize() override;
    using AnimatorScreen::Show;
    void Show() override;
    void Deinitialize() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::shared_ptr<BaseIngameScreenBehaviour> CreateBehaviour();

    static inline bool isUiEnabled = true;

    BaseIngameScreenBehaviour::Data baseData;
    CommonBehaviour::CommonData commonData;
    BossBehaviour::BossData bossData;
    BonusBehaviour::BonusData bonusData;
    BirdHuntBehaviour::BirdHuntData birdHuntData;
    LiveOpsIngameScreenBehaviour::LiveOpsData liveOpsData;
    std::shared_ptr<BaseIngameScreenBehaviour> behaviour;
};

}  // namespace Trazzle::Ui
