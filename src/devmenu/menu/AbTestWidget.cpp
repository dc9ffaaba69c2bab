#include "devmenu/menu/AbTestWidget.h"

#include <algorithm>

#include "core/ioc/Services.h"
#include "core/store/CustomPlayerPrefs.h"
#include "devmenu/menu/DevContent.h"
#include "engine/base/Log.h"
#include "services/abtest/AbTestService.h"

namespace UaMenu::V2 {

using AbTest::AbTestService;
using Modules::General::IAbTestService;

static const Engine::ComponentClass<AbTestView> abTest("AbTestView");

static constexpr const char* restartMessage = "Перезапустите приложение, чтобы изменения вступили в силу";
static constexpr const char* wipeQuestion = "Весь прогресс игрока будет удалён. Продолжить?";

IAbTestService& AbTestView::AbTestServiceInstance() {
    if (!abTestInstance) abTestInstance = Modules::General::Services::GetService<IAbTestService>();
    if (!abTestInstance) abTestInstance = Foundation::Ioc::ServiceRef<IAbTestService>(&AbTestService::Instance());
    return *abTestInstance;
}

void AbTestView::Init(WidgetModel& widget) {
    abTestModel = dynamic_cast<AbTestModel*>(&widget);

    testUrlModel = std::make_shared<TumblerModel>();
    testUrlModel->SetLabel("Использовать тестовый URL");
    testUrlModel->widgetInstance = testUrlTumbler;
    testUrlModel->SetValue(AbTestServiceInstance().ShouldUseTestUrl());
    testUrlModel->onChange = {this, &AbTestView::OnTestUrlToggleChanged};
    testUrlTumbler->Init(*testUrlModel);

    groupsModel = std::make_shared<DropdownModel>();
    groupsModel->SetLabel("Группа AB тестов");
    groupsModel->widgetInstance = groupsDropdown;
    groupsModel->SetOptions({AbTestServiceInstance().GetDefaultGroupName()});
    groupsDropdown->Init(*groupsModel);

    resetModel = std::make_shared<ButtonModel>();
    resetModel->SetLabel("Сбросить привязку");
    resetModel->SetButton("Сбросить");
    resetModel->widgetInstance = resetButton;
    resetModel->onClick = {this, &AbTestView::AskBeforeReset};
    resetButton->Init(*resetModel);
}

void AbTestView::InitializeGroups() {
    if (groupsInitialized || !groupsModel) return;
    const AbTest::AbTestManifestModel* manifest = AbTestServiceInstance().RemoteManifestModel();
    if (!manifest || !manifest->AbTest) return;
    groupsInitialized = true;
    std::vector<std::string> names{AbTestServiceInstance().GetDefaultGroupName()};
    for (const auto& [name, data] : manifest->AbTest->Data) names.push_back(name);
    groupsModel->SetOptions(names);
    try {
        SelectStoredGroup(names);
    } catch (const std::exception& error) {
        Engine::Log::Error(error.what());
        Engine::Log::Error("Failed to parse AB Test manifest.");
    }
    currentGroup = groupsModel->Value();
    groupsModel->onIndexChange = {this, &AbTestView::OnTestGroupChanged};
}

void AbTestView::ShowGroup(int index) {
    groupsModel->onIndexChange = nullptr;
    groupsModel->SetValue(index);
    groupsModel->onIndexChange = {this, &AbTestView::OnTestGroupChanged};
}

void AbTestView::SelectStoredGroup(const std::vector<std::string>& names) {
    const AbTest::AbTestServiceData stored = AbTestServiceInstance().LoadServiceData();
    if (stored.ManifestData.empty()) return;
    const AbTest::AbTestManifest info = stored.GetManifestInfo();
    localManifestETag = info.ETag;
    const auto place = std::ranges::find(names, info.AbTestGroupName);
    groupsModel->SetValue(place != names.end() ? static_cast<int>(place - names.begin()) : -1);
}

void AbTestView::OnTestUrlToggleChanged(bool value) {
    AbTestServiceInstance().SetShouldUseTestUrl(value);
    if (dontShowTestUrlNotification) return;
    DevContent::Instance().Popup().Show(restartMessage,
                                        {this, [this](bool isEnough) { dontShowTestUrlNotification = isEnough; }});
}

void AbTestView::OnTestGroupChanged(int index) {
    DevContent::Instance().Question().Ask(
        wipeQuestion, {this, [this, index](bool isYes) { isYes ? ChangeGroup(index) : ShowGroup(currentGroup); }});
}

void AbTestView::ChangeGroup(int index) {
    currentGroup = index;
    IAbTestService& service = AbTestServiceInstance();
    const AbTest::AbTestManifestModel& manifest = *service.RemoteManifestModel();
    const std::string name = groupsModel->Options()[static_cast<size_t>(index)];
    const AbTest::JsonObject* data = index > 0 ? manifest.AbTest->Data.Find(name) : nullptr;
    service.SetManifest(manifest, name, data ? *data : AbTest::JsonObject(), localManifestETag);
    Modules::General::CustomPlayerPrefs::DeleteAll();
    service.SetShouldUseTestUrl(testUrlModel->Value());
    if (abTestModel) abTestModel->onGroupChanged();
    if (dontShowGroupNotification) return;
    DevContent::Instance().Popup().Show(restartMessage,
                                        {this, [this](bool isEnough) { dontShowGroupNotification = isEnough; }});
}

void AbTestView::AskBeforeReset() {
    DevContent::Instance().Question().Ask(wipeQuestion, {this, [this](bool isYes) {
                                                             if (isYes) ResetAbTestData();
                                                         }});
}

void AbTestView::ResetAbTestData() {
    AbTestServiceInstance().ResetAbTestData();
    AbTestServiceInstance().SetShouldUseTestUrl(testUrlModel->Value());
    if (abTestModel) abTestModel->onReset();
    DevContent::Instance().Popup().Show(restartMessage);
}

void AbTestView::Fields(Engine::FieldVisitor& visit) {
    WidgetView::Fields(visit);
    FIELDS(testUrlTumbler, groupsDropdown, resetButton);
}

}  // namespace UaMenu::V2
