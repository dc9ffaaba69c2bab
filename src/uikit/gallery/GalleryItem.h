#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/ui/UiImage.h"
#include "uikit/gallery/GalleryData.h"
#include "uikit/sounds/UiSounds.h"

namespace Modules::UiKit {

// A cell of the gallery. Once its item is there, a tap selects it.
class GalleryItem final : public Engine::Component, public Engine::IPointerClickHandler {
public:
    using Selected = Engine::Action<GalleryItem&>;

    bool IsAvailable() const { return isAvailable; }
    // The picture is for items that are not there yet; without one the cell shows its own.
    void Initialize(std::shared_ptr<GalleryItemData> itsData, Selected onSelectedCallback,
                    Engine::Sprite* closedSprite = nullptr);
    // Tells of it when it becomes selected.
    void SetSelected(bool value);
    void Open();
    void ShowNewIndicator() { newItemIndicator->SetActive(true); }
    // Asks the item for its picture, also when it has changed.
    void LoadIcon();

    void OnPointerClick(Engine::PointerEventData&) override;
    void OnCreated() override;
    void OnDestroyed() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void ShowIcon(Engine::Sprite* picture);
    void ShowAvailable() const;

    Engine::Ref<Engine::UiImage> icon;
    Engine::Ref<Engine::Node> loadingIndicator;  // may be missing
    Engine::Ref<Engine::Node> closedBackground;
    Engine::Ref<Engine::Node> openedBackground;
    Engine::Ref<Engine::Node> selectedBorder;
    Engine::Ref<Engine::Node> newItemIndicator;
    Engine::Ref<UiSoundPlayer> unlockSoundPlayer;
    Engine::Ref<UiSoundPlayer> selectedSoundPlayer;
    float scaleAnimationTime = 0.3f;
    Engine::Ref<Engine::ParticleSystem> confettiFX;

    bool isAvailable = false;
    Selected onSelected;
    std::shared_ptr<GalleryItemData> data;
    Engine::Ref<Engine::UiImage> closedBackgroundImage;
    Engine::Ref<Engine::Sprite> originClosedSprite;
};

}  // namespace Modules::UiKit
