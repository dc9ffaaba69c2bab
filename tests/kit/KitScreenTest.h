#pragma once

#include <gmock/gmock.h>

#include "EngineTest.h"
#include "Film.h"
#include "core/ioc/Services.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "uikit/content/ContentDatabase.h"
#include "uikit/core/UiManager.h"
#include "uikit/rewards/RewardsPool.h"

// The kit's screens alone, without a flow. What the player gets is noted in the order in which it comes.
class KitScreenTest : public EngineTest {
protected:
    using Services = Modules::General::Services;
    using AdActionResultType = Modules::General::Abstraction::AdActionResultType;

    // Never answers by itself.
    struct Ads final : Modules::UiKit::FakeUiAdsController {
        std::vector<Callback> asked;
        void TryShowNineChestInterstitial(Callback callback) override { asked.push_back(callback); }
    };

    KitScreenTest() {
        using namespace Modules::UiKit;
        Engine::Instantiate(*Engine::Assets::Load<Engine::Node>("templates/sound_manager"));
        manager = Engine::Instantiate(*Engine::Assets::Load<Engine::Node>("kit/ui_manager")).Get<UiManager>();
        Services::CreateServiceSingleton<IUiManager, UiManager>(manager.Get());
        Services::CreateServiceSingleton<IUiAdsController, Ads>(&ads);
        Services::CreateServiceSingleton<IRewardsPool, RewardsPool>(&pool);
        Engine::Assets::Load<DefaultContentDatabase>("kit/items")->Register(Services::Container(), {}, {});
    }

    template <class T>
    T& Show(const char* type, std::shared_ptr<Modules::UiKit::IScreenSettings> settings) {
        return *manager->ScreenManager().HideCurrentAndShow<T>(type, std::move(settings), nullptr);
    }
    static void Press(Engine::Button& button) {
        if (button.IsInteractable() && button.Owner().IsActive()) button.Click();
    }
    static Engine::Button& FindButton(const Engine::Component& screen, const char* path) {
        return *screen.Owner().Find(path)->Get<Engine::Button>();
    }
    void ClosePopup() {
        ASSERT_FALSE(manager->PopupManager().ActiveItems().empty());
        Play(2);
        for (auto* button : manager->PopupManager().ActiveItems().back()->Owner().GetAllBelow<Engine::Button>(false))
            Press(*button);
        Play(1);
    }

    static std::shared_ptr<Modules::UiKit::Reward> Coins(int amount) {
        return Modules::UiKit::Reward::CreateCurrencyReward(amount,
                                                            Engine::Assets::Load<Engine::Sprite>("kit/chests/coins"));
    }
    void Take(const Modules::UiKit::Reward& reward) {
        given.push_back(reward.Id.empty() ? std::to_string(reward.Amount) : reward.Id);
        money += reward.Amount;
    }
    Engine::Action<const Modules::UiKit::Reward&> Taking() {
        return {[this](const Modules::UiKit::Reward& reward) { Take(reward); }};
    }

    Engine::Ref<Modules::UiKit::UiManager> manager;
    Ads ads;
    Modules::UiKit::RewardsPool pool;
    std::vector<std::string> given;
    int money = 0;
};
