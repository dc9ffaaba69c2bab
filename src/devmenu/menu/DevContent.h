#pragma once

#include <typeindex>
#include <unordered_map>

#include "devmenu/menu/Tabs.h"
#include "devmenu/menu/Values.h"
#include "game/DevContentBase.h"

namespace UaMenu::V2 {

// Which view each kind of model gets.
class WidgetsConfigStorage {
public:
    static WidgetsConfigStorage& Instance();

    template <class T>
    void RegisterWidget(WidgetView* blueprint) {
        blueprints[typeid(T)] = blueprint;
    }
    // Throws for a kind without a view.
    template <class T>
    WidgetView* GetBlueprint() const {
        return blueprints.at(typeid(T)).Get();
    }
    static WidgetView* LoadBlueprint(const std::string& path);

private:
    WidgetsConfigStorage();

    std::unordered_map<std::type_index, Engine::Ref<WidgetView>> blueprints;
};

// A message over the menu, with the question whether to show it again.
class Popup final : public Engine::Component {
public:
    // Hiding calls back with the answer: true when it is not to be shown again.
    void Show(const std::string& message, Engine::Action<bool> onHidden = nullptr);
    void Hide();
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(text, dontShowTumbler); }

private:
    Engine::Ref<Engine::UiText> text;
    Engine::Ref<TumblerView> dontShowTumbler;
    std::shared_ptr<TumblerModel> tumblerModel;
    Engine::Action<bool> callback;
};

// Asks before something that cannot be undone.
class Question final : public Engine::Component {
public:
    // Told once. A new question takes the place of one that is open, which counts as refused.
    void Ask(const std::string& question, Engine::Action<bool> onAnswered);
    void Answer(bool isYes);
    void Yes() { Answer(true); }
    void No() { Answer(false); }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(text); }

private:
    Engine::Ref<Engine::UiText> text;
    Engine::Action<bool> callback;
};

// The developer menu: tabs full of widgets, over whatever runs. Four fingers open it, or F1, which also closes it.
// Touches beside it don't reach the game, which stands still meanwhile.
// Whoever has pages for it adds tabs and widgets. With saving switched on, the values of the widgets outlast the run.
class DevContent final : public Engine::Component, public Trazzle::DevContentBase {
public:
    static constexpr const char* UaDataFilename = "ua_data.json";
    static constexpr const char* UaDataVersionKey = "appVersion";
    static inline Engine::Event<float> OnMenuOpacityChanged;

    // Made when it is first asked for.
    static DevContent& Instance();

    static bool IsSerializationEnabled() { return isSerializationEnabled; }
    // Widgets that are added from then on get their saved values.
    static void SetIsSerializationEnabled(bool value);

    // Below zero stands for the default tab. Gives the widget back, or nothing when its view cannot be made.
    template <class T>
    std::shared_ptr<T> AddWidget(std::shared_ptr<T> widget, int tabIndex = -1) {
        return AddWidget(std::move(widget), tabs->GetTabContainer(tabIndex < 0 ? defaultTabIndex : tabIndex));
    }
    template <class T>
    std::shared_ptr<T> AddWidget(std::shared_ptr<T> widget, Engine::Node& container) {
        return Add(widget, WidgetsConfigStorage::Instance().GetBlueprint<T>(), container) ? widget : nullptr;
    }
    void SetDefaultTabIndex(int tabIndex) { defaultTabIndex = tabIndex; }
    void SetActive(bool state);
    void Close() { SetActive(false); }
    void AddTransparencySlider(int tabIndex = -1);
    void AddSaveLoadButtons(int tabIndex = -1);
    void SaveData() { SaveUaData(); }
    void LoadData();
    // Pages live as long as the menu.
    void Keep(std::shared_ptr<Engine::Tracked> content) { contents.push_back(std::move(content)); }

    bool IsActive() const { return menuObject->Owner().IsActiveSelf(); }
    Tabs::TabsWidget& Tabs() const { return *tabs; }
    V2::Popup& Popup() const { return *popup; }
    V2::Question& Question() const { return *question; }
    const std::vector<std::shared_ptr<WidgetModel>>& Widgets() const { return widgets; }

    void OnEnabled() override;
    void OnLateUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    bool Add(const std::shared_ptr<WidgetModel>& widget, const WidgetView* blueprint, Engine::Node& container);
    std::string GenerateWidgetId() { return "widget_" + std::to_string(++nextIndexForId); }
    void SetOpacity(float value);
    void LoadUaData();
    void SaveUaData() const;
    void PopulateWidget(WidgetModel& widget) const;
    void Application_OnFocus(bool hasFocus) const;
    static std::string GetUaDataPath();

    static inline Engine::Ref<DevContent> instance;
    static inline bool isSerializationEnabled = false;

    Engine::Ref<Engine::UiImage> menuObject, tabsBackground;
    Engine::Ref<Tabs::TabsWidget> tabs;
    Engine::Ref<V2::Popup> popup;
    Engine::Ref<V2::Question> question;
    Engine::Ref<Engine::Node> eventSystemBlueprint;
    std::vector<Engine::Ref<WidgetView>> views;
    std::vector<std::shared_ptr<WidgetModel>> widgets;  // in the order in which they are saved
    std::vector<std::shared_ptr<Engine::Tracked>> contents;
    int defaultTabIndex = 0;
    int nextIndexForId = 0;
    bool isAsked = false;  // to open as soon as there is input
    Engine::OrderedMap<std::string, std::string> serializedData;  // the saved text of each widget
};

}  // namespace UaMenu::V2
