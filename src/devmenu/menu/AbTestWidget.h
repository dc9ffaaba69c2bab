#pragma once

#include "core/ioc/ServiceRef.h"
#include "devmenu/menu/Buttons.h"
#include "devmenu/menu/Choices.h"
#include "devmenu/menu/Values.h"

namespace Modules::General {
class IAbTestService;
}

namespace UaMenu::V2 {

class AbTestModel final : public WidgetModel {
public:
    Engine::Action<> onGroupChanged;
    Engine::Action<> onReset;

    AbTestModel() : WidgetModel(false) {}
};

// Puts the player into another group of the remote tests. Everything that the game remembers goes with a change of the
// group, after a question; what is new counts from the next start, as a message says.
class AbTestView final : public WidgetView {
public:
    void Init(WidgetModel& widget) override;
    void OnEnabled() override { InitializeGroups(); }
    void OnUpdate() override { InitializeGroups(); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Modules::General::IAbTestService& AbTestServiceInstance();
    // As soon as the remote tests are known.
    void InitializeGroups();
    void SelectStoredGroup(const std::vector<std::string>& names);
    void OnTestUrlToggleChanged(bool value);
    void OnTestGroupChanged(int index);
    void ChangeGroup(int index);
    // Without taking it for a choice.
    void ShowGroup(int index);
    void AskBeforeReset();
    void ResetAbTestData();

    Engine::Ref<TumblerView> testUrlTumbler;
    Engine::Ref<DropdownView> groupsDropdown;
    Engine::Ref<ButtonView> resetButton;
    std::shared_ptr<TumblerModel> testUrlModel;
    std::shared_ptr<DropdownModel> groupsModel;
    std::shared_ptr<ButtonModel> resetModel;
    Engine::Ref<AbTestModel> abTestModel;
    Foundation::Ioc::ServiceRef<Modules::General::IAbTestService> abTestInstance;
    bool groupsInitialized = false;
    int currentGroup = 0;
    std::string localManifestETag;
    bool dontShowTestUrlNotification = false;
    bool dontShowGroupNotification = false;
};

}  // namespace UaMenu::V2
