#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/UiImage.h"

namespace UaMenu::V2 {

// Each has a picture of its name in lower case.
enum class TabIcon {
    Cart = 0,
    Cross = 1,
    Dice = 2,
    Flask = 3,
    Gear = 4,
    Home = 5,
    Image = 6,
    Images = 7,
    Palette = 8,
    Wrench = 9
};
ENUM_NAMES(TabIcon, Cart, Cross, Dice, Flask, Gear, Home, Image, Images, Palette, Wrench)

namespace Tabs {

// The head of a tab: a button with an icon.
class Tab final : public Engine::Component {
public:
    Engine::Event<Tab*> OnTabClicked;

    void SetActiveTab(bool isSelected);
    // Nothing leaves the pictures as they are.
    void SetIcon(Engine::Sprite* icon);
    void OnClick() { OnTabClicked.Raise(this); }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(activeState, inactiveState, icons); }

private:
    Engine::Ref<Engine::Node> activeState, inactiveState;
    std::vector<Engine::Ref<Engine::UiImage>> icons;
    bool selected = false;
};

// What a tab shows: a column of widgets.
class TabPanel final : public Engine::Component {
public:
    Engine::Node& Container() const { return *container; }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(container); }

private:
    Engine::Ref<Engine::Node> container;
};

// A row of tabs, of which one shows its panel.
class TabsWidget final : public Engine::Component {
public:
    // A tab was selected, the same one again, too.
    Engine::Event<int> OnTabChanged;

    // Each gives the index of the new tab, and selects the first one. An icon that isn't there leaves the usual one.
    int AddTab(TabIcon icon);
    int AddTab(std::string_view spriteName);
    int AddTab(int tabIconIndex = -1);
    int AddTab(Engine::Sprite* tabImage);
    // That of the first tab for an index outside. There is always a first one: it is added when it is needed.
    Engine::Node& GetTabContainer(int index);
    int SelectedTab() const { return selectedTab; }
    // Nothing changes for an index outside.
    void SetSelectedTab(int index);

    void Fields(Engine::FieldVisitor& visit) override;

private:
    bool CheckIndexBounds(int index) const { return index >= 0 && index < static_cast<int>(tabs.size()); }
    void OnTabChange(Tab* tab);

    Engine::Ref<Engine::Node> tabBlueprint, container;
    Engine::Ref<Engine::Node> tabHeaderBlueprint, tabsContainer;
    std::vector<Engine::Ref<Engine::Sprite>> icons;
    std::vector<Engine::Ref<Tab>> tabs;
    std::vector<Engine::Ref<TabPanel>> tabsContainers;
    int selectedTab = -1;
};

}  // namespace Tabs

}  // namespace UaMenu::V2
