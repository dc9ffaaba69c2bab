#include "Building.h"

#include "Player.h"
#include "engine/ui/Canvas.h"
#include "presentation/sounds/AudioKeys.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/builder/scene/BuilderController.h"
#include "uikit/flow/FlowKitBuilder.h"

using namespace Modules::UiKit;
using Builder::BuilderService;
using Sounds = Trazzle::AudioKeys::Ui;

namespace Kit {

static const Engine::ComponentClass<HammersCounter> counter("HammersCounter");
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
    const auto builder = BuilderService::Service();
    listening.To(builder->Events().ItemUnlocked, this, [](const auto&) { Events_OnItemUnlocked(); });
    // The menu has a mark when there is something new to decorate.
    listening.To(builder->Events().BuilderShowed, this,
                 [] { BuilderService::Service()->DecorService().StartListeningSubscriptionRequests(); });
}

void World::Events_OnItemUnlocked() {
    const auto builder = BuilderService::Service();
    const auto ids = Builder::BuilderData::Instance().GetAllItemIds();
    const auto count = std::ranges::count_if(
        ids, [&](const std::string& id) { return !builder->UnlockService().GetUnlockedVariantId(id).empty(); });
    if (count == 3 || count == 6 || count == 10) builder->TrophiesService().IncrementLevelTrophy("mason");
}

void HammersCounter::OnEnabled() {
    Get<MoneyWidget>()->SetMoneyCount(Player::Hammers());
    listening.To(BuilderService::Service()->Events().ItemUnlocked, this,
                 [this](const auto&) { Get<MoneyWidget>()->SetValueWithBounce(Player::Hammers()); });
}

void LookLesson::OnEnabled() {
    auto& events = BuilderService::Service()->Events();
    listening.To(events.FreeLookTutorialRequested, this, [this](Engine::Node& shown) { target = &shown; });
    listening.To(events.CameraFreeLookSetActive, this, [this](bool isActive) { isFree = isActive; });
    listening.To(events.CameraZoomedIn, this, [this] { target = nullptr; });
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
