#pragma once

#include <vector>

#include "engine/ui/Canvas.h"
#include "engine/ui/GraphicRaycaster.h"
#include "engine/ui/UiImage.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// Can be lifted out of a darkened screen.
class IUiOverlayTutorialObject {
public:
    virtual ~IUiOverlayTutorialObject() = default;
    virtual Engine::Node* OverlayTutorialObject() const = 0;
};

// Darkens a screen and lifts chosen elements above the darkness.
class UiOverlayTutorialHelper final : public Engine::Tracked {
public:
    using Overlayed = std::vector<const IUiOverlayTutorialObject*>;

    static constexpr int proposeSortingOrder = 16;

    // The lifted elements can be touched only when they get a raycaster.
    UiOverlayTutorialHelper(Engine::UiImage* fadeImage, const FactorAnimation& fadeAnimation,
                            bool shouldAddGraphicRaycast)
        : fadeImage(fadeImage), fadeAnimation(fadeAnimation), shouldAddGraphicRaycast(shouldAddGraphicRaycast) {}

    void SetupOverlayedObjects(Overlayed objects) { overlayedObjects = std::move(objects); }
    void Initialize() {}
    void Deinitialize();
    void PlayTutorial();
    void StopTutorial(const Engine::Action<>& callback);

private:
    void DestroyAdded();

    Engine::Ref<Engine::UiImage> fadeImage;
    FactorAnimation fadeAnimation;
    bool shouldAddGraphicRaycast;
    Overlayed overlayedObjects;
    std::vector<Engine::Ref<Engine::Canvas>> tutorialCanvases;
    std::vector<Engine::Ref<Engine::GraphicRaycaster>> tutorialGraphicRaycasters;
};

}  // namespace Trazzle
