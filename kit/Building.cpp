#include "Building.h"

#include "Player.h"
#include "engine/ui/Canvas.h"
#include "presentation/sounds/AudioKeys.h"
#include "uikit/FlowKitBuilder.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/builder/scene/BuilderController.h"

using namespace Modules::UiKit;
using Builder::BuilderEvents;
using Builder::BuilderService;
using Sounds = Trazzle::AudioKeys::Ui;

namespace Kit {

static const Engine::ComponentClass<HammersCounter> counter("HammersCounter");
static const Engine::ComponentClass<NextBuilding> next("NextBuilding");
static const Engine::ComponentClass<LookLesson> lesson("LookLesson");

void AddBuilder(FlowKit::ISequencer& flow) {
    Engine::Node& place = Engine::Node::Create("World");
    place.SetPosition({6000, 0, 0});
    place.KeepAlive();
    auto& world = place.Add<World>();
    const auto settings = std::make_shared<Builder::BuilderSettings>();
    settings->Root = &place;
    settings->IsEnoughCurrency = [](int price) { return Player::Hammers() >= price; };
    settings->SpendMoney = [](int price) { Player::AddHammers(-price); };
    settings->BuildingPreviewSoundKey = Sounds::SWAP_SCREENS;
    settings->BuildingUnlockSoundKey = Sounds::SKIN_NEW_OPEN;
    settings->DecorUnlockSoundKey = Sounds::BUYITEM;
    for (const char* alias : {FlowKit::State::BuilderFreeLook, FlowKit::State::BuilderUnlock}) {
        FlowKit::ISequencerState& state = *flow.GetState(alias);
        state.Settings = settings;
        state.OnEnterEvent.Add(&world, &World::Open);
    }
}

void World::Open() {
    BuilderEvents& events = BuilderService::Service()->Events();
    listening.To(events.ItemUnlocked, this, [](const auto&) { GiveTrophies(); });
    listening.To(events.TrophyAppeared, this, [] { UiSound{.sound = Sounds::POPUP_LEVEL_COMPLETE}.Play(); });
    listening.To(events.LocationVisualUnlockStarted, this,
                 [](const auto&) { UiSound{.sound = Sounds::LIVEOPS_MAP_UNLOCK}.Play(); });
    // The menu has a mark when there is something new to decorate.
    listening.To(events.BuilderShowed, this, [] {
        auto& decorations = BuilderService::Service()->DecorService();
        decorations.StartListeningSubscriptionRequests();
        decorations.SetIsNewObjects();
    });
    GiveTrophies();
}

void World::GiveTrophies() {
    const auto builder = BuilderService::Service();
    const auto isBuilt = [&](const std::string& id) {
        return !builder->UnlockService().GetUnlockedVariantId(id).empty();
    };
    const auto built = std::ranges::count_if(Builder::BuilderData::Instance().GetAllItemIds(), isBuilt);
    const auto give = [&](const char* type, int64_t done, std::initializer_list<int> steps) {
        const auto level = std::ranges::count_if(steps, [&](int step) { return done >= step; });
        for (auto has = builder->TrophiesService().GetLevelTrophy(type); has < level; ++has)
            builder->TrophiesService().IncrementLevelTrophy(type);
    };
    give("hunter", Player::Level() - 1, {4, 12, 30});
    give("mason", built, {3, 6, 10});
}

void HammersCounter::OnEnabled() {
    Get<MoneyWidget>()->SetMoneyCount(Player::Hammers());
    listening.To(BuilderService::Service()->Events().ItemUnlocked, this,
                 [this](const auto&) { Get<MoneyWidget>()->SetValueWithBounce(Player::Hammers()); });
}

void NextBuilding::OnEnabled() {
    const int price = BuilderService::Service()->UnlockService().GetNextUnlockPrice();
    label->SetText(Engine::Format("{0}/{1}", Player::Hammers(), price));
    Owner().SetLocalScale(price > 0 ? Engine::Vector3(1, 1, 1) : Engine::Vector3());
}

void LookLesson::OnEnabled() {
    isFree = BuilderService::Service()->Mode() == Builder::BuilderMode::FreeLook;
    BuilderEvents& events = BuilderService::Service()->Events();
    listening.To(events.FreeLookTutorialRequested, this, [this](Engine::Node& shown) { target = &shown; });
    listening.To(events.CameraFreeLookSetActive, this, [this](bool isActive) { isFree = isActive; });
    listening.To(events.CameraZoomedIn, this, [this] { target = nullptr; });
    listening.To(events.CameraZoomedOut, this, [this] { isFree = true; });
    listening.To(BuilderService::Service()->DecorEvents().ItemOpened, this, [this](const auto&) { isFree = false; });
}

void LookLesson::OnLateUpdate() {
    const bool isShown = isFree && target;
    hand->SetActive(isShown);
    if (!isShown) return;
    const auto* camera = Builder::BuilderController::Instance()->BuilderCamera();
    const Engine::Vector3 place = camera->WorldToScreen(target->Position());
    hand->SetPosition(Engine::Canvas::Of(*hand)->ScreenToWorld({place.x, place.y}));
}

}  // namespace Kit
