/*
 * Fades in an image over the screen and gives each chosen node a canvas with its own sorting
 * order. StopTutorial plays the fade once more and removes the added components at its end, while
 * Deinitialize removes them at once. The objects have to be set before PlayTutorial, which reads
 * the list only then.
 */
#include "presentation/ui/UiOverlayTutorialHelper.h"

namespace Trazzle {

void UiOverlayTutorialHelper::PlayTutorial() {
    fadeImage->Owner().SetActive(true);
    // Keeps the image from showing at its last alpha before the fade begins.
    fadeImage->SetAlpha(0);
    fadeAnimation.Play({fadeImage.Get(), &Engine::UiImage::SetAlpha}, this);
    for (const IUiOverlayTutorialObject* lifted : overlayedObjects) {
        Engine::Node& node = *lifted->OverlayTutorialObject();
        auto& canvas = node.Add<Engine::Canvas>();
        canvas.SetOverridesSorting(true);
        canvas.SetSortingLayer(Engine::Layers::FindSorting("UI"));
        canvas.SetSortingOrder(proposeSortingOrder);
        tutorialCanvases.emplace_back(&canvas);
        if (shouldAddGraphicRaycast) tutorialGraphicRaycasters.emplace_back(&node.Add<Engine::GraphicRaycaster>());
    }
}

void UiOverlayTutorialHelper::StopTutorial(const Engine::Action<>& callback) {
    const auto finish = [this, callback] {
        // Only now, so that the elements stay lifted for as long as the darkness is visible.
        DestroyAdded();
        fadeImage->Owner().SetActive(false);
        callback();
    };
    fadeAnimation.Play({fadeImage.Get(), &Engine::UiImage::SetAlpha}, this, {this, finish}, true);
}

void UiOverlayTutorialHelper::Deinitialize() {
    DestroyAdded();
    fadeImage->Owner().SetActive(false);
    Engine::Tweens::Kill(this);
}

// A raycaster needs its canvas.
void UiOverlayTutorialHelper::DestroyAdded() {
    for (const auto& raycaster : tutorialGraphicRaycasters) {
        if (raycaster) raycaster->DestroyNow();
    }
    for (const auto& canvas : tutorialCanvases) {
        if (canvas) canvas->DestroyNow();
    }
    tutorialGraphicRaycasters.clear();
    tutorialCanvases.clear();
}

}  // namespace Trazzle
