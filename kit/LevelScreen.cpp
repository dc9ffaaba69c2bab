#include "LevelScreen.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/text/Localization.h"
#include "presentation/sounds/AudioKeys.h"
#include "uikit/core/UiManager.h"
#include "uikit/popups/StockPopups.h"

using Engine::Tweens;
using Modules::UiKit::UiSound;
using Sounds = Trazzle::AudioKeys::Ingame;

namespace Kit {

static const Engine::ComponentClass<LevelScreen> component("LevelScreen");

namespace {

constexpr int mostStars = 3;
constexpr float secondsToResult = 1.2f;

void Play(const char* sound, Engine::HapticKind touch = Engine::HapticKind::None) { UiSound{"", sound, touch}.Play(); }

}  // namespace

void LevelScreen::Fields(Engine::FieldVisitor& visit) {
    IngameScreenBase::Fields(visit);
    FIELDS(hideouts, levelText, hint, booth, confetti);
}

void LevelScreen::Initialize(Settings screenSettings, StateEvents stateEvents) {
    IngameScreenBase::Initialize(screenSettings, std::move(stateEvents));
    settings = Modules::UiKit::RequireSettings<LevelSettings>(screenSettings);
    level = settings->GetLevel();
    goal = std::min(5 + level, 12);
    caught = mistakes = 0;
    secondsToNext = 0.6f;
    isKeyFound = isOver = false;
    levelText->SetText(Engine::Localization::Text("menu/level", level));
    hint->Owner().SetActive(true);
    hint->SetText(Engine::Localization::Text(level > 1 ? "peekaboo/hint_friends" : "peekaboo/hint"));
    ShowProgress();
    ShowKeys();
}

void LevelScreen::OnEnabled() {
    IngameScreenBase::OnEnabled();
    for (const auto& hideout : hideouts) listening.To(hideout->OnCaught, this, &LevelScreen::Hideout_OnCaught);
}

// Waits while a popup lies over it.
void LevelScreen::OnUpdate() {
    if (isOver || !UiManager()->PopupManager().ActiveItems().empty()) return;
    secondsToNext -= Engine::Clock::DeltaTime();
    if (secondsToNext <= 0) InviteSomebody();
}

void LevelScreen::InviteSomebody() {
    secondsToNext = std::max(0.75f - 0.03f * static_cast<float>(level), 0.45f);
    std::vector<Hideout*> free;
    for (const auto& hideout : hideouts) {
        if (hideout->IsFree()) free.push_back(hideout.Get());
    }
    if (free.empty()) return;
    const int place = Engine::Random::Shared().Range(0, static_cast<int>(free.size()));
    free[static_cast<size_t>(place)]->Invite(ChooseGuest(), std::max(1.9f - 0.05f * static_cast<float>(level), 1.1f));
}

// The key comes in the second half. Friends keep away from the first level.
Guest LevelScreen::ChooseGuest() {
    auto& random = Engine::Random::Shared();
    if (!isKeyFound && caught * 2 >= goal && random.Range(0, 3) == 0) return Guest::Key;
    return level > 1 && random.Range(0, 5) == 0 ? Guest::Friend : Guest::Bandit;
}

void LevelScreen::Hideout_OnCaught(Guest guest) {
    if (isOver) return;
    hint->Owner().SetActive(false);
    switch (guest) {
        case Guest::Bandit:
            Play(std::array{Sounds::HIT_1, Sounds::HIT_2, Sounds::HIT_3}[static_cast<size_t>(caught) % 3],
                 Engine::HapticKind::LightImpact);
            ++caught;
            break;
        case Guest::Key:
            Play(Sounds::LOOT_PICKUP);
            if (!std::exchange(isKeyFound, true)) settings->OnKeyFound();
            return ShowKeys();
        default:
            Play(Sounds::AUDIO_CHARACTER_OUCH, Engine::HapticKind::HeavyImpact);
            Tweens::Shake(*booth, 0.4f, {.strength = {14, 8, 0}});
            ++mistakes;
            caught = std::max(caught - 1, 0);
    }
    ShowProgress();
    if (caught >= goal) Win();
}

void LevelScreen::ShowProgress() { progressBar->SetProgress(static_cast<float>(caught) / static_cast<float>(goal)); }

void LevelScreen::ShowKeys() {
    const auto keys = static_cast<size_t>(settings->GetKeys());
    for (size_t i = 0; i < keyComponents.size(); ++i) keyComponents[i]->SetActive(i < keys);
}

void LevelScreen::Win() {
    isOver = true;
    settings->OnWon(std::max(mostStars - mistakes, 1));
    for (const auto& hideout : hideouts) hideout->SendAway();
    for (const auto& system : confetti) system->Play();
    Play(Trazzle::AudioKeys::Ui::POPUP_LEVEL_COMPLETE, Engine::HapticKind::Success);
    Modules::General::Scheduler::Instance().CallMethodWithDelay(this, {this, [this] { settings->OnFinished(); }},
                                                                secondsToResult);
}

void LevelScreen::HomeButton_OnClick() {
    if (!std::exchange(isOver, true)) settings->OnLeft();
}

}  // namespace Kit
