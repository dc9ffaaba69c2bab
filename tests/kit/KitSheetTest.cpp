#include "KitPlay.h"
#include "engine/text/Localization.h"
#include "screens/sheet/EveryWindow.h"

using Modules::UiKit::FlowKit::FlowSequencer;

namespace {

// The kit's screens, beside those of the game.
class KitSheet : public EveryWindow<KitPlay> {
protected:
    KitSheet() : EveryWindow(&FirstRun) {}

    void SetUp() override {
        ASSERT_TRUE(WaitForState("main"));
        Engine::Localization::SetLanguage(GetParam());
        Play(1);
    }

private:
    // The second one begins in the menu.
    static void FirstRun(const std::string& folder) {
        RunBefore([&folder] {
            Start(folder);
            Open();
            _exit(WaitForState("gameplay") ? 0 : 1);
        });
    }
};
IN_EVERY_LANGUAGE(KitSheet);

}  // namespace

TEST_P(KitSheet, Kit) {
    Look("menu");
    PressTwice("Settings");
    Play(0.5);
    Look("settings");
    PressTwice("Okay");
    Play(0.5);
    for (const char* state : {"collection", "roulette", "builder_free_look", "item_store", "powermeter", "single_chest",
                              "nine_chest", "gameplay"}) {
        auto& flow = FlowSequencer::Instance();
        flow.SetState(flow.GetState(state));
        ASSERT_TRUE(WaitForState(state)) << state;
        Play(2);
        Look(state);
    }
}
