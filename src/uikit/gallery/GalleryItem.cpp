#include "uikit/gallery/GalleryItem.h"

#include "engine/animation/Tweens.h"
#include "uikit/content/ContentDatabase.h"

namespace Modules::UiKit {

using Engine::Tweens;

static const Engine::ComponentClass<GalleryItem> component("GalleryItem");

void GalleryItemDataWithLink::GetIcon(IconCallback callback) {
    if (icon) return callback(icon.Get());
    ExtensionMethods::GetSpriteAsync(iconLink,
                                     Engine::Action<Engine::Sprite*>([this, callback](Engine::Sprite* loaded) {
                                         icon = loaded;
                                         callback(loaded);
                                     }));
}

void GalleryItem::Fields(Engine::FieldVisitor& visit) {
    FIELDS(icon, loadingIndicator, closedBackground, openedBackground, selectedBorder, newItemIndicator,
           unlockSoundPlayer, selectedSoundPlayer, scaleAnimationTime, confettiFX);
}

void GalleryItem::OnCreated() {
    closedBackgroundImage = closedBackground->Get<Engine::UiImage>();
    if (closedBackgroundImage) originClosedSprite = closedBackgroundImage->Picture();
}

void GalleryItem::OnDestroyed() { Tweens::Kill(&Owner()); }

void GalleryItem::Initialize(std::shared_ptr<GalleryItemData> itsData, Selected onSelectedCallback,
                             Engine::Sprite* closedSprite) {
    data = std::move(itsData);
    onSelected = std::move(onSelectedCallback);
    isAvailable = data->isOpened;
    icon->Owner().SetActive(false);
    newItemIndicator->SetActive(false);
    if (isAvailable) LoadIcon();
    if (closedBackgroundImage)
        closedBackgroundImage->SetPicture(closedSprite ? closedSprite : originClosedSprite.Get());
    ShowAvailable();
    selectedBorder->SetActive(data->isSelected);
}

void GalleryItem::ShowAvailable() const {
    closedBackground->SetActive(!isAvailable);
    openedBackground->SetActive(isAvailable);
}

void GalleryItem::SetSelected(bool value) {
    selectedBorder->SetActive(value);
    if (value) onSelected(*this);
}

void GalleryItem::Open() {
    isAvailable = true;
    ShowAvailable();
    unlockSoundPlayer->Play();
    confettiFX->Play();
    SetSelected(true);
    LoadIcon();
    ShowNewIndicator();
}

void GalleryItem::OnPointerClick(Engine::PointerEventData&) {
    if (!isAvailable || !data->isClikable) return;
    SetSelected(true);
    Tweens::Kill(&Owner());
    Owner().SetLocalScale({});
    Tweens::Scale(Owner(), 1, scaleAnimationTime).Unscaled().Ease(Engine::Ease::OutBounce);
    selectedSoundPlayer->Play();
    newItemIndicator->SetActive(false);
}

// The cell may show another item by the time the picture is there.
void GalleryItem::LoadIcon() {
    icon->Owner().SetActive(false);
    if (loadingIndicator) loadingIndicator->SetActive(true);
    data->GetIcon({this, [this, asked = data](Engine::Sprite* picture) {
                       if (asked == data) ShowIcon(picture);
                   }});
}

void GalleryItem::ShowIcon(Engine::Sprite* picture) {
    if (loadingIndicator) loadingIndicator->SetActive(false);
    icon->SetPicture(picture);
    icon->Owner().SetActive(true);
}

}  // namespace Modules::UiKit
