#include "devmenu/menu/DevContent.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "devmenu/controls/MenuWindow.h"
#include "devmenu/menu/AbTestWidget.h"
#include "devmenu/menu/Buttons.h"
#include "devmenu/menu/CameraUtilitiesWidget.h"
#include "devmenu/menu/Choices.h"
#include "devmenu/menu/ColorSchemeWidget.h"
#include "devmenu/menu/Compounds.h"
#include "devmenu/menu/WidgetGroup.h"
#include "engine/Application.h"
#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentMethods.h"
#include "engine/scene/Template.h"
#include "engine/storage/DataFolder.h"
#include "engine/storage/JsonReader.h"
#include "engine/storage/JsonWriter.h"
#include "engine/storage/WholeFile.h"
#include "engine/text/Localization.h"
#include "engine/ui/EventSystem.h"

namespace UaMenu::V2 {

using Engine::Log;

static const Engine::ComponentClass<DevContent> devContent("DevContent");
static const Engine::ComponentMethods<DevContent> close{{"Close", &DevContent::Close}};
static const Engine::ComponentClass<CameraUtilitiesView> cameraUtilities("CameraUtilitiesView");
static const Engine::ComponentClass<Popup> popupClass("Popup");
static const Engine::ComponentMethods<Popup> hide{{"Hide", &Popup::Hide}};
static const Engine::ComponentClass<Question> questionClass("Question");
static const Engine::ComponentMethods<Question> answers{{"Yes", &Question::Yes}, {"No", &Question::No}};

// Views

WidgetsConfigStorage& WidgetsConfigStorage::Instance() {
    static WidgetsConfigStorage storage;
    return storage;
}

WidgetsConfigStorage::WidgetsConfigStorage() {
    RegisterWidget<AbTestModel>(LoadBlueprint("AbTestWidget"));
    RegisterWidget<ButtonModel>(LoadBlueprint("ButtonWidget"));
    RegisterWidget<CameraUtilitiesModel>(LoadBlueprint("CameraUtilsWidget"));
    RegisterWidget<ColorSchemeModel>(LoadBlueprint("ColorSchemeWidget"));
    RegisterWidget<ColorModel>(LoadBlueprint("ColorWidget"));
    RegisterWidget<DropdownModel>(LoadBlueprint("DropdownWidget"));
    RegisterWidget<DoubleButtonModel>(LoadBlueprint("DoubleButtonWidget"));
    RegisterWidget<FloatInputModel>(LoadBlueprint("InputWidget"));
    RegisterWidget<InputModel>(LoadBlueprint("InputWidget"));
    RegisterWidget<IntInputModel>(LoadBlueprint("InputWidget"));
    RegisterWidget<RadioModel>(LoadBlueprint("RadioWidget"));
    RegisterWidget<SeparatorModel>(LoadBlueprint("SeparatorWidget"));
    RegisterWidget<SliderModel>(LoadBlueprint("SliderWidget"));
    RegisterWidget<SwitchModel>(LoadBlueprint("SwitchWidget"));
    RegisterWidget<TransformModel>(LoadBlueprint("TransformWidget"));
    RegisterWidget<TumblerModel>(LoadBlueprint("TumblerWidget"));
    RegisterWidget<Vector2Model>(LoadBlueprint("Vector2Widget"));
    RegisterWidget<Vector3Model>(LoadBlueprint("Vector3Widget"));
    RegisterWidget<WidgetGroupModel>(LoadBlueprint("WidgetGroup"));
}

WidgetView* WidgetsConfigStorage::LoadBlueprint(const std::string& path) {
    const auto* blueprint = Engine::Assets::Load<Engine::Node>("devmenu/" + path);
    return blueprint ? blueprint->Get<WidgetView>() : nullptr;
}

// The menu

DevContent& DevContent::Instance() {
    if (!instance) {
        instance =
            Engine::Instantiate(Engine::Assets::Load<Engine::Template>("devmenu/DevMenu")->Root()).Get<DevContent>();
        instance->Owner().KeepAlive();
        DevMenu::EnsureEventSystem(instance->eventSystemBlueprint.Get());
    }
    return *instance;
}

bool DevContent::Add(const std::shared_ptr<WidgetModel>& widget, const WidgetView* blueprint, Engine::Node& container) {
    if (!blueprint) return false;
    auto& view = Engine::Instantiate(*blueprint, &container);
    if (widget->id.empty()) widget->id = GenerateWidgetId();
    widget->widgetInstance = &view;
    view.Init(*widget);
    views.emplace_back(&view);
    widgets.push_back(widget);
    if (widget->ShouldBeSerialized() && isSerializationEnabled) PopulateWidget(*widget);
    return true;
}

void DevContent::SetActive(bool state) {
    if (state == IsActive()) return;
    menuObject->Owner().SetActive(state);
    OnActiveStateChanged.Raise(state);
    if (!state && isSerializationEnabled) SaveUaData();
}

void DevContent::OnEnabled() {
    listening.To(Engine::Application::OnFocus, this, &DevContent::Application_OnFocus);
    listening.To(Engine::Localization::OnLanguageChanged, this, [this] {
        for (WidgetView* view : Owner().GetAllBelow<WidgetView>(true)) view->RefreshLabel();
    });
}

void DevContent::OnLateUpdate() {
    if (Engine::Input::IsDown(Engine::KeyCode::F1)) {
        if (IsActive()) return SetActive(false);
        isAsked = !isAsked;
    }
    if (Engine::Input::FingersCount() == 4) isAsked = true;
    // While a game shuts out all input nobody could use the menu, and the game that it pauses would never end that.
    if (!isAsked || !Engine::EventSystem::Current()) return;
    isAsked = false;
    SetActive(true);
}

void DevContent::Application_OnFocus(bool hasFocus) const {
    if (!hasFocus && isSerializationEnabled) SaveUaData();
}

void DevContent::AddTransparencySlider(int tabIndex) {
    auto slider = std::make_shared<SliderModel>();
    slider->id = "transparency_slider";
    slider->SetLabel("Прозрачность меню");
    slider->SetValue(1);
    slider->onChange = {this, &DevContent::SetOpacity};
    if (AddWidget(slider, tabIndex)) slider->SetValue(0);
}

void DevContent::SetOpacity(float value) {
    menuObject->SetAlpha(value);
    tabsBackground->SetAlpha(value);
    OnMenuOpacityChanged.Raise(value);
}

void DevContent::AddSaveLoadButtons(int tabIndex) {
    auto buttons = std::make_shared<DoubleButtonModel>();
    buttons->id = "save_button";
    buttons->SetMainButton("Сохранить");
    buttons->onMainButtonClick = {this, &DevContent::SaveData};
    buttons->SetSecondaryButton("Загрузить");
    buttons->onSecondaryButtonClick = {this, &DevContent::LoadData};
    AddWidget(buttons, tabIndex);
}

void DevContent::Fields(Engine::FieldVisitor& visit) {
    FIELDS(menuObject, tabsBackground, tabs, popup, question, eventSystemBlueprint);
}

// Saved values

void DevContent::SetIsSerializationEnabled(bool value) {
    isSerializationEnabled = value;
    if (value) Instance().LoadUaData();
}

std::string DevContent::GetUaDataPath() { return Engine::DataFolder::Path() + "/" + UaDataFilename; }

void DevContent::LoadData() {
    LoadUaData();
    for (const auto& widget : std::vector(widgets)) {
        if (widget->ShouldBeSerialized()) PopulateWidget(*widget);
    }
}

void DevContent::LoadUaData() {
    serializedData.Clear();
    const std::string text = Engine::ReadWholeFile(GetUaDataPath());
    if (text.empty()) return;
    const auto saved = nlohmann::ordered_json::parse(text, nullptr, false);
    if (!saved.is_object()) return Log::Error("UA data is malformed");
    const auto version = saved.find(UaDataVersionKey);
    if (version != saved.end() && *version != Engine::Application::Version()) return;
    for (const auto& [id, widget] : saved.items()) serializedData.Set(id, widget.dump());
}

void DevContent::PopulateWidget(WidgetModel& widget) const {
    const std::string* saved = serializedData.Find(widget.id);
    if (!saved) return;
    try {
        Engine::JsonReader::ReadStrictly(*saved, widget);
        widget.OnDataPopulated();
    } catch (const std::exception& error) {
        Log::Warning(widget.id + ": " + error.what());
    }
}

void DevContent::SaveUaData() const {
    struct Saved {
        const std::vector<std::shared_ptr<WidgetModel>>& widgets;
        void Fields(Engine::FieldVisitor& visit) {
            std::string version = Engine::Application::Version();
            visit(UaDataVersionKey, version);
            for (const auto& widget : widgets) {
                if (widget->ShouldBeSerialized()) visit(widget->id, *widget);
            }
        }
    };
    const std::string path = GetUaDataPath();
    if (!Engine::WriteWholeFile(path, Engine::JsonWriter::Write(Saved{widgets}, true)))
        Log::Error("The file cannot be written: " + path);
}

// The message

void Popup::Show(const std::string& message, Engine::Action<bool> onHidden) {
    WidgetView::Explain(message, *text);
    callback = std::move(onHidden);
    if (!tumblerModel) {
        tumblerModel = std::make_shared<TumblerModel>();
        tumblerModel->SetLabel("Больше не показывать");
        tumblerModel->widgetInstance = dontShowTumbler;
        dontShowTumbler->Init(*tumblerModel);
    }
    tumblerModel->SetValue(false);
    Owner().SetActive(true);
}

void Popup::Hide() {
    Owner().SetActive(false);
    if (tumblerModel) callback(tumblerModel->Value());
}

void Question::Ask(const std::string& question, Engine::Action<bool> onAnswered) {
    Answer(false);
    WidgetView::Explain(question, *text);
    callback = std::move(onAnswered);
    Owner().SetActive(true);
}

void Question::Answer(bool isYes) {
    Owner().SetActive(false);
    std::exchange(callback, nullptr)(isYes);
}

}  // namespace UaMenu::V2
