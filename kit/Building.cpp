#include "Building.h"

#include "Player.h"
#include "presentation/sounds/AudioKeys.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/flow/FlowKitBuilder.h"

using namespace Modules::UiKit;
using Builder::BuilderService;
using Sounds = Trazzle::AudioKeys::Ui;

namespace Kit {

static const Engine::ComponentClass<HammersCounter> counter("HammersCounter");

void AddBuilder(FlowKit::ISequencer& flow) {
    const auto settings = std::make_shared<Builder::BuilderSettings>();
    settings->Root = &Engine::Node::Create("World");
    settings->Root->SetPosition({6000, 0, 0});
    settings->Root->KeepAlive();
    settings->IsEnoughCurrency = [](int price) { return Player::Hammers() >= price; };
    settings->SpendMoney = [](int price) { Player::AddHammers(-price); };
    settings->BuildingPreviewSoundKey = Sounds::SWAP_SCREENS;
    settings->BuildingUnlockSoundKey = Sounds::SKIN_NEW_OPEN;
    settings->DecorUnlockSoundKey = Sounds::BUYITEM;
    for (const char* state : {FlowKit::State::BuilderFreeLook, FlowKit::State::BuilderUnlock})
        flow.GetState(state)->Settings = settings;
}

void HammersCounter::OnEnabled() {
    Get<MoneyWidget>()->SetMoneyCount(Player::Hammers());
    listening.To(BuilderService::Service()->Events().ItemUnlocked, this,
                 [this](const auto&) { Get<MoneyWidget>()->SetValueWithBounce(Player::Hammers()); });
}

}  // namespace Kit
