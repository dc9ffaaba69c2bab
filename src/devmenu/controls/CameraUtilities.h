#pragma once

#include "core/init/ScriptableSingleton.h"
#include "engine/render/Camera.h"
#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Slider.h"
#include "engine/ui/UiText.h"

namespace DevMenu {

// A place to look from.
struct CameraPreset {
    Engine::Vector3 position;
    Engine::Vector3 rotation;  // in degrees
    bool isOrthographic = true;
    float cameraSize = 0;  // half the height of the view, or the angle of a perspective camera
    std::string alias;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(position, rotation, isOrthographic, cameraSize, alias); }
};

// The authored ones, and those that were taken since the start.
class StaticCameraPresetsStorage final : public Modules::General::ScriptableSingleton<StaticCameraPresetsStorage> {
public:
    static constexpr const char* SettingsFolder = "devmenu/";

    std::vector<CameraPreset> cameraPresets;

    // "Preset #2" for one without a name.
    std::vector<std::string> Names() const;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(cameraPresets); }
};

// On a camera: takes presets from it.
class StaticCameraPresets final : public Engine::Component {
public:
    std::string aliasEditor;  // for the next one
    Engine::Event<> OnPresetSaved;

    void Save();
    // With a number behind it when there is such a preset already.
    static std::string MakeUniqueNonEmptyAlias(const std::string& alias);
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(aliasEditor); }
};

// Both menus' controls of the cameras in the scene: how much one sees, how far it stands, and what was stored.
class UICameraUtilsWidget final : public Engine::Component {
public:
    void Init();
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void EnumerateCameraPresets();
    void SetCameraControlsVisibility(bool isVisible);
    void UpdateCameraControls();
    void UpdatePresetsVisibility();
    Engine::Camera* SelectedCamera() const;
    static float GetCameraSize(const Engine::Camera& camera);
    static void SetCameraSize(Engine::Camera& camera, float size);

    void OnEnumerateCamerasClick();
    void OnCameraChanged(int index);
    void OnPresetChanged(int index) { selectedPreset = index; }
    void OnApplyPreset();
    void OnCameraSizeChanged(float value);
    void OnCameraDistanceChanged(float value);
    void OnPresetSaved();

    Engine::Ref<Engine::Dropdown> cameraDropdown, presetsDropdown;
    Engine::Ref<Engine::Button> enumerateCamerasButton, applyPresetButton;
    Engine::Ref<Engine::Slider> cameraSizeSlider, cameraDistanceSlider;
    Engine::Ref<Engine::UiText> cameraSizeLabel, cameraDistanceLabel;
    std::vector<Engine::Ref<Engine::Camera>> cameras;
    int selectedCamera = -1;
    int selectedPreset = -1;
    Engine::Vector3 originalPosition;
};

}  // namespace DevMenu
