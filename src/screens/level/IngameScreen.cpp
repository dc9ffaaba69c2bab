#include "screens/level/IngameScreen.h"

#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/progress/LevelContext.h"
#include "presentation/screens/UiScreenManager.h"
#include "publisher/AD.h"
#include "services/analytics/TJ.h"

namespace Trazzle::Ui {

static const Engine::ComponentClass<IngameScreen> component("IngameScreen");

void IngameScreen::Fields(Engine::FieldVisitor& visit) {
    RewardReceiveScreen::Fields(visit);
    FIELDS(baseData, commonData, bossData, bonusData, birdHuntData, liveOpsData);
}

void IngameScreen::OnInitialize() {
    RewardReceiveScreen::OnInitialize();
    Qe::AD::CloseBanner();
    behaviour = CreateBehaviour();
    behaviour->Initialize();
    if (!isUiEnabled) ChangeUiVisabilty(Owner(), false);
}

std::shared_ptr<BaseIngameScreenBehaviour> IngameScreen::CreateBehaviour() {
    const LevelContext& context = *Context();
    if (context.IsBirdHunt())
        return std::make_shared<BirdHuntBehaviour>(*this, baseData, bonusData, *uiHudTop, birdHuntData);
    if (context.IsBonusLevel()) return std::make_shared<BonusBehaviour>(*this, baseData, bonusData, *uiHudTop);
    if (GameModeExtension::IsBoltwingLiveOps(context.Mode())) {
        if (context.IsBossLevel())
            return std::make_shared<LiveOpsBossIngameScreenBehaviour>(bossData, *this, baseData, liveOpsData);
        return std::make_shared<LiveOpsIngameScreenBehaviour>(*this, baseData, liveOpsData);
    }
    if (context.IsBossLevel()) return std::make_shared<BossBehaviour>(bossData, *this, baseData);
    return std::make_shared<CommonBehaviour>(*this, baseData, commonData);
}

void IngameScreen::Show() {
    RewardReceiveScreen::Show();
    TJ::StageStart();
}

void IngameScreen::Deinitialize() {
    if (behaviour) behaviour->Deinitialize();
    RewardReceiveScreen::Deinitialize();
}

void IngameScreen::InitializeButtons() {
    if (behaviour) behaviour->InitializeButtons();
}

void IngameScreen::DeinitializeButtons() {
    if (behaviour) behaviour->DeinitializeButtons();
}

void IngameScreen::SetUiEnabled(bool value) {
    isUiEnabled = value;
    const auto* screen = UiScreenManager::Instance()->LoadedScreen<IngameScreen>(Trazzle::ScreenType::Ingame);
    if (screen) ChangeUiVisabilty(screen->Owner(), value);
}

void IngameScreen::ChangeUiVisabilty(const Engine::Node& screen, bool isEnabled) {
    const float alpha = isEnabled ? 1.0f : 0.0f;
    for (auto* image : screen.GetAllBelow<Engine::UiImage>(true)) image->SetAlpha(alpha);
    for (auto* text : screen.GetAllBelow<Engine::UiText>(true)) text->SetAlpha(alpha);
}

}  // namespace Trazzle::Ui
