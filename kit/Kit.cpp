#include "Kit.h"

#include "Building.h"
#include "Game.h"
#include "Offers.h"
#include "Player.h"
#include "Prizes.h"
#include "Services.h"
#include "engine/input/Input.h"
#include "engine/scene/Template.h"
#include "engine/storage/PreferenceStore.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "uikit/FlowKitBuilder.h"

using namespace Modules::UiKit::FlowKit;

namespace Kit {

namespace {

void PlayMusic(ISequencerState& state) {
    using Music = Trazzle::AudioKeys::Music;
    static std::string playing;
    const std::string wanted = state.StateAlias == State::Game ? Music::MUSIC_BONUSGAME_01 : Music::MUSIC_MENU;
    if (std::exchange(playing, wanted) != wanted) Trazzle::SoundManager::Instance()->PlaySound(wanted, 1, true);
}

}  // namespace

void Open(const std::string& firstState) {
    // 1. What every scene needs: something that hears touches, of one finger, and the game's sounds.
    Engine::Input::SetMultiTouch(false);
    for (const char* path : {"ui/event_system", "templates/sound_manager"})
        Engine::Instantiate(*Engine::Assets::Load<Engine::Node>(path)).KeepAlive();
    // 2. The services that the screens ask for. They start behind the loader.
    AddServices();
    // 3. The way from screen to screen.
    auto& flow = FlowSequencer::Instance();
    FlowKitBuilder::BuildFernwhirl(flow);
    flow.GetState(State::Loader)->BlueprintAlias = "games/kit/loader";
    // 4. What the screens want to know of this game.
    AddGame(flow);
    AddPrizes(flow);
    AddOffers(flow);
    AddBuilder(flow);

    flow.OnEnterState.Add(&PlayMusic);
    // Stars that fill an item while nobody looks, such as those of an unlock that was interrupted, count at once.
    flow.GetState(State::Loader)->OnExitEvent.Add([] { Player::AddStars(0); });
    // What was changed on the way, such as a switch of the settings, is there after any end.
    flow.OnExitState.Add([](ISequencerState&) { Engine::PreferenceStore::SaveSoon(); });
    // After the loader comes "rc", which counts the runs. Nobody needs to be led to these two.
    ISequencerState* first = firstState == State::Loader || firstState == "rc" ? nullptr : flow.GetState(firstState);
    if (first) {
        // A way right to the screen would be closed while no video is offered there, so a state of its own leads to it.
        auto& look = flow.CreateState("look");
        look.OnEnterEvent.Add([&flow, first] { flow.SetState(first); });
        flow.GetState("rc")->GoesTo(look, TransitionPriority::High);
        // Whoever usually goes back to the menu has no way of his own.
        if (first->Transitions()->empty()) first->GoesTo(*flow.GetState(State::Main));
    }
    flow.SetState(State::Loader);
}

}  // namespace Kit
