#pragma once

#include "Hideout.h"
#include "uikit/screens/MainMenuScreen.h"

namespace Kit {

// What the level asks, and whom it tells.
struct LevelSettings final : Modules::UiKit::IScreenSettings {
    std::function<int()> GetLevel;
    std::function<int()> GetKeys;
    Engine::Action<> OnKeyFound;
    Engine::Action<int> OnWon;  // with its stars, at once
    Engine::Action<> OnFinished;
    Engine::Action<> OnLeft;
    Engine::Action<> OnSettingsClicked;
};

// A tiny level: bandits look out from behind a counter, and a finger sends them back. Friends and keys do the same.
class LevelScreen final : public Modules::UiKit::IngameScreenBase {
public:
    void Initialize(Settings screenSettings, StateEvents stateEvents) override;
    void OnEnabled() override;
    void OnUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void SettingsButton_OnClick() override { settings->OnSettingsClicked(); }
    void HomeButton_OnClick() override;

private:
    void InviteSomebody();
    Guest ChooseGuest();
    void Hideout_OnCaught(Guest guest);
    void ShowProgress();
    void ShowKeys();
    void Win();

    std::vector<Engine::Ref<Hideout>> hideouts;
    Engine::Ref<Engine::UiText> levelText;
    Engine::Ref<Engine::UiText> hint;
    Engine::Ref<Engine::Node> booth;
    std::vector<Engine::Ref<Engine::ParticleSystem>> confetti;

    std::shared_ptr<LevelSettings> settings;
    int level = 1;
    int goal = 0;
    int caught = 0;
    int mistakes = 0;
    float secondsToNext = 0;
    bool isKeyFound = false;
    bool isOver = false;
};

}  // namespace Kit
