/*
 * Gallery pages for the game's screens, each registered in three window sizes. Before a page
 * builds its content, the picture is resized where no window is seen and the event system and UI
 * camera are set up, because the builders rely on that camera. Some pages open the real screen
 * class and feed it with data. Others only instantiate the authored layout, write sample words
 * into it and switch parts on or off. The UI camera and the content object are made once and kept
 * alive for later pages, while the rest hangs below the page's root.
 */
#include "Gallery.h"
#include "engine/render/Graphics.h"
#include "engine/render/Window.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "game/content/Content.h"
#include "game/player/CurrencyType.h"
#include "meta/rewards/MultipleRewardScreen.h"
#include "meta/rewards/UiRewardReceiveScreen.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/screens/OkayScreen.h"
#include "presentation/screens/TransitionView.h"
#include "presentation/screens/UiCamera.h"
#include "presentation/screens/ViewManager.h"
#include "screens/popups/LoadingScreen.h"
#include "screens/popups/SettingsScreen.h"
#include "uikit/core/UiManager.h"

using namespace Engine;
using namespace Trazzle;

namespace {

// Instantiates a node by its path and returns either the node or its component T. Both the asset
// and the component must exist, as their pointers are followed unchecked.
template <class T = Node>
T& Add(Node& root, const char* path) {
    Node& node = Instantiate(*Assets::Load<Node>(path), &root);
    if constexpr (std::is_same_v<T, Node>) {
        return node;
    } else {
        return *node.Get<T>();
    }
}

void AddCameras(Node& root) {
    root.Add<EventSystem>();
    // Kept alive beyond the page, so the next page finds this instance and does not make a second
    // one.
    if (!UiCamera::HasFoundInstance()) Instantiate(*Assets::Load<Node>("templates/ui_camera")).KeepAlive();
}

// As UiScreenManager does it.
template <class T>
T& Open(Node& root, const char* path) {
    T& screen = Add<T>(root, path);
    // The order counts: the screen is initialized, then made known to the view manager, and only
    // then shown. Pages that pass data to the screen do so after this.
    screen.Initialize();
    ViewManager::Instance()->AddViewInfo(screen);
    screen.Show();
    return screen;
}

// Hides Engine::Window inside this namespace, which is why the engine's class is written with its
// full name below.
struct Window {
    const char* name;
    int width;
    int height;
};
// The suffix is added to the page's name: "okay" becomes screen_okay, screen_okay_tall and
// screen_okay_wide.
constexpr Window windows[] = {{"", 540, 960}, {"_tall", 432, 960}, {"_wide", 960, 540}};

// Every screen in three windows.
struct ScreenPage {
    ScreenPage(const char* name, const char* title, GalleryPage::Build build, double pictureAfter = 1) {
        for (const Window& window : windows) {
            pages.emplace_back(
                std::string("screen_") + name + window.name, title,
                [=](Node& root) {
                    // Comes before the cameras and the screen, so that they are laid out for the
                    // right size from the start. A window that is seen keeps its own size.
                    if (!Engine::Window::IsSeen()) Graphics::Resize(window.width, window.height);
                    AddCameras(root);
                    build(root);
                },
                pictureAfter);
        }
    }
    // One page for each window size, owned here for as long as the global ScreenPage lives.
    std::vector<GalleryPage> pages;
};

const ScreenPage okay("okay", "A message", [](Node& root) {
    auto& screen = Open<Ui::OkayScreen>(root, "screens/okay");
    screen.ChangeHeader("NO VIDEO");
    screen.ChangeText("There is no video right now.\\nPlease try again later.");
});

const ScreenPage exitGame("exit", "The back key asks before the game ends", [](Node& root) {
    // Goes through the UI manager, which finds the screen by its name, and so does not use Open.
    Add<Modules::UiKit::UiManager>(root, "templates/ui_manager").Show("ExitGameScreen", nullptr, nullptr);
});

const ScreenPage cover(
    "cover", "Between two levels",
    [](Node& root) {
        auto& view = Add<TransitionView>(root, "screens/transition");
        // The transition is not opened through the view manager, so the page itself moves it to
        // where the UI camera is.
        view.Owner().SetPosition(UiCamera::Instance()->Owner().Position());
        view.Initialize();
        // The cast picks the Show of AnimatorView that takes a callback. The callback hides the
        // view again, and the picture is taken early, at 0.1, to catch it on the way.
        static_cast<AnimatorView&>(view).Show([](AnimatorView& shown) { shown.Hide(); });
    },
    0.1);
const ScreenPage covered("covered", "Between two levels, covered", [](Node& root) {
    auto& view = Add<TransitionView>(root, "screens/transition");
    view.Owner().SetPosition(UiCamera::Instance()->Owner().Position());
    view.Initialize();
    // No callback here, so nothing on this page hides the view again.
    view.Show();
});

const ScreenPage settings("settings", "Settings",
                          [](Node& root) { Open<Ui::SettingsScreen>(root, "screens/settings"); });

// As it was authored, with words where the running game writes them.
Node& Preview(Node& root, const char* path, const std::vector<std::pair<const char*, const char*>>& texts) {
    // Only the layout is made: no screen class is initialized or shown here, so the words and
    // states come from the page alone.
    Node& screen = Add(root, path);
    screen.Get<Canvas>()->SetViewCamera(UiCamera::Instance()->Camera());
    // Each place is a path below the screen and has to lead to a node with a UiText.
    for (const auto& [place, words] : texts) screen.Find(place)->Get<UiText>()->SetText(words);
    return screen;
}

const ScreenPage menu("menu", "The main menu", [](Node& root) {
    Preview(root, "screens/main_menu",
            {{"Title/Level", "LEVEL 12"}, {"Top/Coins/Amount", "1.25K"}, {"Top/Gems/Amount", "36"}});
});

// With the ways to the looks, which are hidden as long as there are none.
void PreviewLooks(Node& root, const char* layout) {
    const Node& menu =
        Preview(root, "screens/main_menu",
                {{"Title/Level", "LEVEL 123456"}, {"Top/Coins/Amount", "999.9aa"}, {"Top/Gems/Amount", "123.4M"}});
    // Hidden first and then the chosen layout shown, so the same lines serve both cases: for
    // "Combined" it goes off and on again, for "Plain" it stays off.
    menu.Find("Combined")->SetActive(false);
    menu.Find(layout)->SetActive(true);
    menu.Find(layout)->Find("Shop")->SetActive(true);
    for (Node* button : menu.Find(layout)->Find("Row")->Children()) button->SetActive(true);
    // The only part that a layout may lack, hence the check; Shop and Row have to be there.
    if (Node* wardrobe = menu.Find(layout)->Find("Outfits")) wardrobe->SetActive(true);
}
const ScreenPage menuWithLooks("menu_looks", "The main menu with a collection of looks",
                               [](Node& root) { PreviewLooks(root, "Combined"); });
const ScreenPage menuWithSkins("menu_skins", "The main menu with three collections of looks",
                               [](Node& root) { PreviewLooks(root, "Plain"); });

const ScreenPage loading("loading", "The player has to wait",
                         [](Node& root) { Open<Ui::LoadingScreen>(root, "screens/loading"); });

const ScreenPage level("level", "Over a level", [](Node& root) {
    Preview(root, "screens/ingame", {{"Head/Level", "LEVEL 1234"}});
    // Looked up in the whole scene by name, so it works only once the preview above has been
    // built.
    Scene::Find("Announcers")->Find("HostageLevel")->SetActive(true);
});

// One panel of the result screen.
void PreviewResult(Node& root, const char* panel, const std::vector<std::pair<const char*, const char*>>& texts) {
    Preview(root, "screens/result", texts);
    // A string, so that "Header" can be appended. For "Complete" the parts Complete and
    // CompleteHeader stay on and all others under Body go off.
    const std::string shown = panel;
    for (Node* part : Scene::Find("Body")->Children())
        part->SetActive(part->Name() == shown || part->Name() == shown + "Header");
}

const ScreenPage won("won", "After a won level", [](Node& root) {
    PreviewResult(root, "Complete",
                  {{"Body/Complete/Level/Number", "1234"},
                   {"Body/Complete/Info/Skin/Percent", "60%"},
                   {"Body/Complete/Info/Gems/Amount", "+12"},
                   {"Body/Complete/Info/Skulls/Amount", "+1.25K"},
                   {"Body/Complete/Buttons/Multiply/Row/Amount", "+375.5K"},
                   {"Body/Complete/Buttons/Next/Reward/Row/Amount", "+125.2K"}});
    Node& panel = *Scene::Find("Body")->Find("Complete");
    // The bar is set apart from the words, so 0.6 here has to match the "60%" above.
    panel.Find("Info/Skin/Fill")->Get<UiImage>()->SetFillAmount(0.6f);
    // Moves the two entries into the first line. This has to follow the texts, whose paths still
    // lead through Info/Gems and Info/Skulls.
    for (const char* entry : {"Info/Gems", "Info/Skulls"}) panel.Find(entry)->SetParent(panel.Find("Info/Line1"));
    for (const char* hidden : {"Info/Line2", "Info/Line3", "Info/Coins", "Info/Points", "Buttons/Next/Label",
                               "Buttons/Next/Reward/Row/Gem", "Buttons/Multiply/Row/Gem"})
        panel.Find(hidden)->SetActive(false);
});
const ScreenPage lost("lost", "After a lost level", [](Node& root) {
    PreviewResult(root, "Lose", {{"Body/Lose/Level/Number", "12"}});
});
// No texts are replaced here, so the panel shows the words it was authored with.
const ScreenPage pause("pause", "Paused", [](Node& root) { PreviewResult(root, "Pause", {}); });
const ScreenPage skin("skin", "A look that was reached", [](Node& root) { PreviewResult(root, "Skin", {}); });

const ScreenPage reward("reward", "A look that was won", [](Node& root) {
    auto& screen = Open<UiRewardReceiveScreen>(root, "screens/reward");
    // The reward is handed over after the screen has been opened. A single reward can be passed by
    // itself, several go in as a list.
    screen.SetupReward(std::make_shared<ShooterSkinReward>(ShooterSkinType::Boltwingman));
});
const ScreenPage pet("pet", "A pet that was won", [](Node& root) {
    auto& screen = Open<UiRewardReceiveScreen>(root, "screens/reward");
    screen.SetupReward(std::make_shared<PetSkinReward>(PetSkinType::SmallDragon));
});
const ScreenPage rewards("rewards", "A look and currencies that were won", [](Node& root) {
    auto& screen = Open<UiRewardReceiveScreen>(root, "screens/reward");
    screen.SetupReward({std::make_shared<WeaponSkinReward>(WeaponSkinType::ShotgunDefault),
                        std::make_shared<CurrencyReward>(CurrencyType::Simple, 1250.0f),
                        std::make_shared<CurrencyReward>(CurrencyType::Premium, 12.0f)});
});

Rewards ChestRewards(int count) {
    const Rewards all = {std::make_shared<ShooterSkinReward>(ShooterSkinType::Boltwingman),
                         std::make_shared<CurrencyReward>(CurrencyType::Simple, 700.0f),
                         std::make_shared<CurrencyReward>(CurrencyType::Premium, 35.0f),
                         std::make_shared<CurrencyReward>(CurrencyType::MansionHammers, 7.0f),
                         std::make_shared<CurrencyReward>(CurrencyType::RollBones, 7.0f)};
    // Takes the first rewards of the list, so count must lie between 0 and 5; a larger one would
    // run past its end.
    return {all.begin(), all.begin() + count};
}

MultipleRewardScreen& OpenRewards(Node& root, ChestType chest, const Rewards& rewards) {
    // The content and the effect manager are set up before the screen opens. Content is shared by
    // later pages, while the effect manager is made anew below each root.
    if (!Content::HasFoundInstance()) Instantiate(*Assets::Load<Node>("templates/content")).KeepAlive();
    Add(root, "templates/effect_manager").GetOrAdd<Effects::EffectManager>().Initialize();
    auto& screen = Open<MultipleRewardScreen>(root, "screens/multiple_reward");
    screen.ShowReward(chest, rewards);
    return screen;
}

const ScreenPage chest(
    "chest", "A chest that the player opens", [](Node& root) { OpenRewards(root, ChestType::Epic, ChestRewards(5)); },
    2.5);
const ScreenPage openedChest(
    "chest_opened", "What was in it",
    [](Node& root) {
        // Clicks the button in code as soon as the rewards are handed over. The picture is taken
        // later than for the closed chest, at 3.6 and not 2.5.
        OpenRewards(root, ChestType::Violet, ChestRewards(5)).Owner().Find("Body/Open")->Get<Button>()->Click();
    },
    3.6);
const ScreenPage noChest("chest_none", "Several rewards without a chest", [](Node& root) {
    // Brings its own list of two currencies, as no chest is shown to open.
    OpenRewards(root, ChestType::None,
                {std::make_shared<CurrencyReward>(CurrencyType::Simple, 500.0f),
                 std::make_shared<CurrencyReward>(CurrencyType::Premium, 20.0f)});
});

const ScreenPage bonusLevel("bonus_level", "A bonus level is offered", [](Node& root) {
    // The node belongs to the scene, so the reference stays good after this line.
    const Node& body = *Preview(root, "screens/bonus_propose", {}).Find("Body");
    for (const char* hidden : {"Video", "Close"}) body.Find(hidden)->SetActive(false);
});
const ScreenPage rateUs("rate_us", "How many stars?", [](Node& root) {
    const Node& window = *Preview(root, "screens/rate_us_feedback", {}).Find("Body/Window");
    for (const char* star : {"Star0", "Star1", "Star2", "Star3"})
        window.Find(std::string("Stars/") + star + "/Look/Fill")->SetActive(true);
    window.Find("Send")->SetActive(false);
});

const ScreenPage tutorial("tutorial", "How a weapon works", [](Node& root) {
    // Only the card's text is replaced; everything else is as the layout has it.
    Preview(root, "screens/tutorial",
            {{"Body/Card/Text", "Wormholes are joined: what goes into one comes out of the other"}});
});

}  // namespace
