#include "KitScreenTest.h"
#include "uikit/popups/StockPopups.h"

using namespace Modules::UiKit;

TEST_F(KitScreenTest, WhatAPopupOpensAsItClosesStaysOpen) {
    const auto unlock = std::make_shared<PopupUnlockSettings>();
    unlock->OnScreenHide = {manager.Get(), [this] {
                                manager->PopupManager().Show<UiPopup>(
                                    UiPopupType::Message, std::make_shared<PopupMessageSettings>(), nullptr);
                            }};
    manager->PopupManager().Show<UiPopup>(UiPopupType::Unlock, unlock, nullptr);
    ClosePopup();
    const auto& open = manager->PopupManager().ActiveItems();
    ASSERT_EQ(open.size(), 1u);
    EXPECT_EQ(open[0]->ItemType().name, UiPopupType::Message);
    const auto* next = manager->PopupManager().Show<UiPopup>(UiPopupType::NoInternet, nullptr, nullptr);
    EXPECT_GT(next->SortingOrder(), open[0]->SortingOrder());
    ClosePopup();
    ClosePopup();
    EXPECT_TRUE(open.empty());
}

TEST_F(KitScreenTest, ANewItemLeavesNothingForTheNextOne) {
    const auto unlock = std::make_shared<PopupUnlockSettings>();
    unlock->RewardObject = Engine::Assets::Load<Engine::Node>("kit/coin");
    const auto* popup = manager->PopupManager().Show<UiPopup>(UiPopupType::Unlock, unlock, nullptr);
    const Engine::Node& root = *popup->Owner().Find("Body/Root");
    manager->PopupManager().HideAll();
    unlock->RewardObject = nullptr;
    manager->PopupManager().Show<UiPopup>(UiPopupType::Unlock, unlock, nullptr);
    Frames(1);
    EXPECT_EQ(root.ChildCount(), 0u);
}
