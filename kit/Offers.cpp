#include "Offers.h"

#include "Player.h"
#include "uikit/FlowKitBuilder.h"
#include "uikit/core/UiItemTypes.h"
#include "uikit/gallery/GalleryData.h"
#include "uikit/meter/PowerMeterSettings.h"
#include "uikit/shop/ThreeItemShopSettings.h"

using namespace Modules::UiKit;
using Modules::General::Services;

namespace Kit {

namespace {

using Names = std::vector<std::string>;

// Scenes in space lie far from the canvases, each before a camera of its own.
Engine::Node& AddStage(const char* name, float place) {
    Engine::Node& stage = Engine::Node::Create(name);
    stage.SetPosition({place, 0, 0});
    stage.KeepAlive();
    return stage;
}

template <class T>
std::shared_ptr<T> Meter() {
    const auto settings = std::make_shared<T>();
    settings->CurrencyReward = Player::Coins(30);
    settings->GetRewardPoolListsSlot = [](int slot) { return Names{slot == 0 ? "weapons" : "costumes"}; };
    settings->GetRewardForSlot = [](int hit) { return Player::Coins(60 * hit); };
    settings->OnRewardGet = Player::Take;
    settings->GetMoney = Player::Money;
    return settings;
}

std::shared_ptr<PowerMeter3DSettings> MeterInSpace() {
    const auto settings = Meter<PowerMeter3DSettings>();
    settings->PowerMeterRoot = &AddStage("PowerMeterStage", -3000);
    return settings;
}

std::shared_ptr<ThreeItemShopScreenSettings> Shop() {
    const auto settings = std::make_shared<ThreeItemShopScreenSettings>();
    settings->RewardInfos = {{.price = 50}, {.price = 80}, {}};
    settings->Root = &AddStage("ShopStage", -6000);
    settings->GetRewardsPoolListsSlot = [](int slot) { return Names{slot == 1 ? "weapons" : "pets", "costumes"}; };
    settings->GetRewardForSlot = [](int slot) { return Player::Coins(40 + 20 * slot); };
    settings->GetMoney = Player::Money;
    settings->SpendMoney = [](int amount) { Player::AddMoney(-amount); };
    settings->OnOpen = Player::Take;
    return settings;
}

// The gallery shows what there is in the pool, a tab for each list. What is chosen there is worn from then on.
constexpr const char* tabs[][2] = {
    {"costumes", "art/ui/icon_shirt"}, {"weapons", "art/ui/icon_bow"}, {"pets", "art/ui/icon_paw"}};

void FillGallery(GallerySettings& settings) {
    const auto pool = RewardsPool::Service();
    const auto database = Services::GetRequiredService<IContentDatabase>();
    settings.Data.clear();
    for (const auto& [list, icon] : tabs) {
        GalleryTabData& tab = settings.Data.emplace_back();
        tab.icon = Engine::Assets::Load<Engine::Sprite>(icon);
        tab.randomUnlockPrice = 100;
        tab.fillMode = GalleryFillMode::Fit;
        IContentItem* worn = Player::Worn(list);
        for (const RewardInfo& reward : *pool->Rewards().Find(list)) {
            IContentItem& content = *database->Get(reward.Id());
            const auto item = std::make_shared<GalleryItemData>();
            item->icon = content.GetIcon();
            item->rewardObject = content.GetPreviewObject();
            item->isOpened = pool->IsReceived(reward.Id());
            item->isSelected = item->isOpened && &content == worn;
            item->customData = reward.Id();
            tab.itemsData.push_back(item);
        }
    }
}

std::shared_ptr<GallerySettings> Gallery() {
    const auto settings = std::make_shared<GallerySettings>();
    settings->Reward = 50;
    settings->ScrollDirection = GalleryScrollDirection::Horizontal;
    settings->GetCurrency = Player::Money;
    settings->AddCurrency = Player::AddMoney;
    settings->OnItemOpened = [](int, int, const std::any& id) {
        RewardsPool::Service()->MarkAsReceived(std::any_cast<std::string>(id));
    };
    settings->OnItemSelected = [](int tab, int, const std::any& id) {
        Player::Wear(tabs[tab][0], std::any_cast<std::string>(id));
    };
    return settings;
}

}  // namespace

void AddOffers(FlowKit::ISequencer& flow) {
    using FlowKit::State;
    flow.GetState(State::ItemStore)->Settings = Shop();

    // Every other time the strength meter stands in space.
    FlowKit::ISequencerState& meter = *flow.GetState(State::PowerMeter);
    const std::shared_ptr<IScreenSettings> flat = Meter<PowerMeterSettings>();
    const std::shared_ptr<IScreenSettings> inSpace = MeterInSpace();
    meter.Settings = inSpace;
    meter.OnEnterEvent.Add([&meter, flat, inSpace] {
        const bool isFlat = meter.Settings == inSpace;
        meter.Settings = isFlat ? flat : inSpace;
        meter.BlueprintAlias = isFlat ? UiScreenType::PowerMeter : UiScreenType::PowerMeter3D;
    });

    FlowKit::ISequencerState& gallery = *flow.GetState(State::Collection);
    const auto collection = Gallery();
    gallery.Settings = collection;
    gallery.OnEnterEvent.Add([collection] { FillGallery(*collection); });
}

}  // namespace Kit
