#include "devmenu/controls/CameraUtilities.h"

#include <algorithm>

#include "devmenu/controls/ParseNumber.h"
#include "engine/scene/Scene.h"

namespace DevMenu {

static const Engine::SettingsClass<StaticCameraPresetsStorage> storage("StaticCameraPresetsStorage");
static const Engine::ComponentClass<StaticCameraPresets> presets("StaticCameraPresets");
static const Engine::ComponentClass<UICameraUtilsWidget> widget("UICameraUtilsWidget");

std::vector<std::string> StaticCameraPresetsStorage::Names() const {
    std::vector<std::string> names;
    for (const CameraPreset& preset : cameraPresets)
        names.push_back(preset.alias.empty() ? Engine::Format("Preset #{0}", names.size() + 1) : preset.alias);
    return names;
}

// Taking presets

void StaticCameraPresets::Save() {
    const auto* camera = Get<Engine::Camera>();
    if (!camera) return;
    const bool isOrthographic = camera->IsOrthographic();
    StaticCameraPresetsStorage::Instance().cameraPresets.push_back(
        {Owner().Position(), Owner().Euler(), isOrthographic, isOrthographic ? camera->Size() : camera->FieldOfView(),
         MakeUniqueNonEmptyAlias(aliasEditor)});
    OnPresetSaved.Raise();
}

std::string StaticCameraPresets::MakeUniqueNonEmptyAlias(const std::string& alias) {
    if (alias.empty()) return alias;
    std::string candidate = alias;
    for (const CameraPreset& preset : StaticCameraPresetsStorage::Instance().cameraPresets) {
        if (preset.alias != candidate) continue;
        // The whole number at its end: after "Top 10" comes "Top 11".
        const size_t digits = preset.alias.find_last_not_of("0123456789") + 1;
        const int number = ParseNumber<int>(std::string_view(preset.alias).substr(digits)).value_or(0);
        candidate = Engine::Format("{0} {1}", alias, number + 1);
    }
    return candidate;
}

// The controls

void UICameraUtilsWidget::Init() {
    enumerateCamerasButton->OnClick.Add(this, &UICameraUtilsWidget::OnEnumerateCamerasClick);
    cameraDropdown->OnValueChanged.Add(this, &UICameraUtilsWidget::OnCameraChanged);
    cameraSizeSlider->OnValueChanged.Add(this, &UICameraUtilsWidget::OnCameraSizeChanged);
    cameraDistanceSlider->OnValueChanged.Add(this, &UICameraUtilsWidget::OnCameraDistanceChanged);
    applyPresetButton->OnClick.Add(this, &UICameraUtilsWidget::OnApplyPreset);
    presetsDropdown->OnValueChanged.Add(this, &UICameraUtilsWidget::OnPresetChanged);
    EnumerateCameraPresets();
    SetCameraControlsVisibility(false);
}

void UICameraUtilsWidget::EnumerateCameraPresets() {
    const std::vector<std::string> names = StaticCameraPresetsStorage::Instance().Names();
    if (!names.empty()) presetsDropdown->SetOptions(names);
}

void UICameraUtilsWidget::SetCameraControlsVisibility(bool isVisible) {
    const Engine::Component* controls[] = {presetsDropdown.Get(),  applyPresetButton.Get(),
                                           cameraSizeSlider.Get(), cameraDistanceSlider.Get(),
                                           cameraSizeLabel.Get(),  cameraDistanceLabel.Get()};
    for (const Engine::Component* control : controls) control->Owner().SetActive(isVisible);
}

void UICameraUtilsWidget::UpdatePresetsVisibility() {
    const bool isAny = !StaticCameraPresetsStorage::Instance().cameraPresets.empty();
    presetsDropdown->Owner().SetActive(isAny);
    applyPresetButton->Owner().SetActive(isAny);
}

Engine::Camera* UICameraUtilsWidget::SelectedCamera() const {
    const auto place = static_cast<size_t>(selectedCamera);
    return place < cameras.size() ? cameras[place].Get() : nullptr;
}

float UICameraUtilsWidget::GetCameraSize(const Engine::Camera& camera) {
    return camera.IsOrthographic() ? camera.Size() : camera.FieldOfView();
}

void UICameraUtilsWidget::SetCameraSize(Engine::Camera& camera, float size) {
    camera.IsOrthographic() ? camera.SetSize(size) : camera.SetFieldOfView(size);
}

void UICameraUtilsWidget::OnEnumerateCamerasClick() {
    cameras.clear();
    std::vector<std::string> names;
    for (Engine::Camera* camera : Engine::Scene::FindAll<Engine::Camera>()) {
        cameras.emplace_back(camera);
        names.push_back(camera->Owner().Name());
        auto* taker = camera->Get<StaticCameraPresets>();
        if (!taker) continue;
        taker->OnPresetSaved.Remove(this, &UICameraUtilsWidget::OnPresetSaved);
        taker->OnPresetSaved.Add(this, &UICameraUtilsWidget::OnPresetSaved);
    }
    cameraDropdown->Owner().SetActive(!cameras.empty());
    if (cameras.empty()) return;
    cameraDropdown->SetOptions(names);
    cameraDropdown->SetValue(0);
    OnCameraChanged(0);
}

void UICameraUtilsWidget::OnCameraChanged(int index) {
    selectedCamera = index;
    const Engine::Camera* camera = SelectedCamera();
    if (!camera) return;
    originalPosition = camera->Owner().Position();
    SetCameraControlsVisibility(true);
    EnumerateCameraPresets();
    UpdateCameraControls();
    UpdatePresetsVisibility();
}

void UICameraUtilsWidget::UpdateCameraControls() {
    const float size = GetCameraSize(*SelectedCamera());
    cameraSizeSlider->SetMin(std::min(cameraSizeSlider->Min(), size));
    cameraSizeSlider->SetMax(std::max(cameraSizeSlider->Max(), size));
    cameraSizeSlider->SetValue(size);
    cameraSizeLabel->SetText(Engine::Format("{0:F1}", size));
    cameraDistanceSlider->SetValue(0);
    cameraDistanceLabel->SetText("0");
}

void UICameraUtilsWidget::OnCameraSizeChanged(float value) {
    cameraSizeLabel->SetText(Engine::Format("{0:F1}", value));
    if (Engine::Camera* camera = SelectedCamera()) SetCameraSize(*camera, value);
}

void UICameraUtilsWidget::OnCameraDistanceChanged(float value) {
    cameraDistanceLabel->SetText(Engine::Format("{0:F1}", value));
    if (Engine::Camera* camera = SelectedCamera())
        camera->Owner().SetPosition(originalPosition + camera->Owner().Forward() * value);
}

// The list shows the first preset until another one is chosen.
void UICameraUtilsWidget::OnApplyPreset() {
    const std::vector<CameraPreset>& stored = StaticCameraPresetsStorage::Instance().cameraPresets;
    const auto place = static_cast<size_t>(std::max(selectedPreset, 0));
    Engine::Camera* camera = SelectedCamera();
    if (!camera || place >= stored.size()) return;
    const CameraPreset& preset = stored[place];
    camera->SetOrthographic(preset.isOrthographic);
    SetCameraSize(*camera, preset.cameraSize);
    camera->Owner().SetPosition(preset.position);
    camera->Owner().SetEuler(preset.rotation);
}

void UICameraUtilsWidget::OnPresetSaved() {
    EnumerateCameraPresets();
    UpdatePresetsVisibility();
}

void UICameraUtilsWidget::Fields(Engine::FieldVisitor& visit) {
    FIELDS(cameraDropdown, enumerateCamerasButton, presetsDropdown, applyPresetButton, cameraSizeSlider,
           cameraDistanceSlider, cameraSizeLabel, cameraDistanceLabel);
}

}  // namespace DevMenu
