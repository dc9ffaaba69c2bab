/*
 * Builds tabs from a head and a panel each, kept in two lists in which one index means the same
 * tab. The ways to add a tab all end in the overload that takes a picture, which makes both parts
 * from blueprints. A clicked head hands itself over, is looked up in the list and goes as an index
 * to SetSelectedTab, which switches heads and panels together and then tells the listeners.
 */
#include "devmenu/menu/Tabs.h"

#include <algorithm>

#include "engine/scene/ComponentMethods.h"
#include "engine/scene/Template.h"

namespace UaMenu::V2::Tabs {

static const Engine::ComponentClass<Tab> tab("Tab");
static const Engine::ComponentMethods<Tab> click{{"OnClick", &Tab::OnClick}};
static const Engine::ComponentClass<TabPanel> panel("TabPanel");
static const Engine::ComponentClass<TabsWidget> tabsWidget("TabsWidget");

void Tab::SetActiveTab(bool isSelected) {
    selected = isSelected;
    activeState->SetActive(selected);
    inactiveState->SetActive(!selected);
}

void Tab::SetIcon(Engine::Sprite* icon) {
    if (!icon) return;
    for (const auto& image : icons) image->SetPicture(icon);
}

int TabsWidget::AddTab(TabIcon icon) {
    std::string name = Engine::NameOf(icon);
    // The pictures are looked up by lower-case name, so Cart becomes cart: 'C' - 'A' + 'a' is 'c'.
    name.front() = static_cast<char>(name.front() - 'A' + 'a');
    return AddTab(std::string_view(name));
}

int TabsWidget::AddTab(std::string_view spriteName) {
    const auto found =
        std::ranges::find_if(icons, [&](const auto& icon) { return icon && icon->Name() == spriteName; });
    return AddTab(found != icons.end() ? found->Get() : nullptr);
}

int TabsWidget::AddTab(int tabIconIndex) {
    // The default of -1 turns into a huge number here, so the one comparison below sorts out
    // negative and too large indices alike.
    const auto place = static_cast<size_t>(tabIconIndex);
    return AddTab(place < icons.size() ? icons[place].Get() : nullptr);
}

int TabsWidget::AddTab(Engine::Sprite* tabImage) {
    Tab& header = *Engine::Instantiate(*tabHeaderBlueprint, tabsContainer.Get()).Get<Tab>();
    header.OnTabClicked.Add(this, &TabsWidget::OnTabChange);
    header.SetIcon(tabImage);
    tabs.emplace_back(&header);
    Engine::Node& panel = Engine::Instantiate(*tabBlueprint, container.Get());
    panel.SetActive(false);
    tabsContainers.emplace_back(panel.Get<TabPanel>());
    // Both lists must have grown by now, as this walks them side by side. It also leaves the tab
    // that was open: a fourth tab returns 3, but tab 0 is shown.
    SetSelectedTab(0);
    return static_cast<int>(tabs.size()) - 1;
}

Engine::Node& TabsWidget::GetTabContainer(int index) {
    // Guarantees an entry 0 for the fallback below.
    if (tabs.empty()) AddTab();
    return tabsContainers[CheckIndexBounds(index) ? static_cast<size_t>(index) : 0]->Container();
}

void TabsWidget::SetSelectedTab(int index) {
    if (!CheckIndexBounds(index)) return;
    for (size_t i = 0; i < tabs.size(); ++i) {
        const bool isSelected = i == static_cast<size_t>(index);
        tabsContainers[i]->Owner().SetActive(isSelected);
        tabs[i]->SetActiveTab(isSelected);
    }
    // Set before the event, so that a listener who asks SelectedTab gets the new index.
    selectedTab = index;
    OnTabChanged.Raise(selectedTab);
}

void TabsWidget::OnTabChange(Tab* clicked) {
    const auto place = std::ranges::find(tabs, clicked, [](const auto& known) { return known.Get(); });
    if (place != tabs.end()) SetSelectedTab(static_cast<int>(place - tabs.begin()));
}

void TabsWidget::Fields(Engine::FieldVisitor& visit) {
    FIELDS(tabBlueprint, container, tabHeaderBlueprint, tabsContainer, icons);
}

}  // namespace UaMenu::V2::Tabs
