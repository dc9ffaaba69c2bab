#pragma once

#include "devmenu/controls/CameraUtilities.h"
#include "devmenu/menu/WidgetModel.h"

namespace UaMenu::V2 {

// Moves the cameras of the scene.
class CameraUtilitiesView final : public WidgetView {
public:
    void Init(WidgetModel&) override { controls->Init(); }
    void Fields(Engine::FieldVisitor& visit) override {
        WidgetView::Fields(visit);
        FIELDS(controls);
    }

private:
    Engine::Ref<DevMenu::UICameraUtilsWidget> controls;
};

class CameraUtilitiesModel final : public WidgetModel {
public:
    CameraUtilitiesModel() : WidgetModel(false) {}
};

}  // namespace UaMenu::V2
