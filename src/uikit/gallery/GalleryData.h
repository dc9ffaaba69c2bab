#pragma once

#include <any>
#include <functional>
#include <memory>
#include <vector>

#include "core/assets/AssetLink.h"
#include "engine/render/Sprite.h"
#include "uikit/core/ScreenSettings.h"

namespace Modules::UiKit {

enum class GalleryScrollDirection { Default = 0, Horizontal = 1, Vertical = 2 };
ENUM_NAMES(GalleryScrollDirection, Default, Horizontal, Vertical)

// How a tab is filled up with empty places: by a count, up to a count, or to the end of the page.
enum class GalleryFillMode { None = 0, AddCount = 1, MatchCount = 2, Fit = 3 };

// Something that can be collected. It belongs to whoever opens the gallery, and the gallery writes into it.
struct GalleryItemData {
    using IconCallback = Engine::Action<Engine::Sprite*>;

    Engine::Ref<Engine::Sprite> icon;
    int rewardAmount = 0;
    Engine::Ref<Engine::Node> rewardObject;  // shown in place of the picture when it is new
    bool isOpened = false;
    bool isSelected = false;
    std::any customData;      // comes back in the callbacks
    bool isTemporal = false;  // an empty place
    bool isClikable = true;

    virtual ~GalleryItemData() = default;
    // At once, or when it has been loaded.
    virtual void GetIcon(IconCallback callback) { callback(icon.Get()); }
};

// Loads its picture when it is shown for the first time.
struct GalleryItemDataWithLink final : GalleryItemData {
    General::AssetLink iconLink;

    void GetIcon(IconCallback callback) override;
};

struct GalleryTabData {
    Engine::Ref<Engine::Sprite> icon;
    // The gallery sorts them, and adds the empty places.
    std::vector<std::shared_ptr<GalleryItemData>> itemsData;
    int randomUnlockPrice = 0;
    GalleryFillMode fillMode = GalleryFillMode::None;
    int fillCount = 0;
    bool isButtonsVisible = true;
    bool isItemsClikable = true;
};

// What a gallery shows, and the player's money, which the gallery itself does not keep.
struct GallerySettings final : IScreenSettings {
    // The tab, the item's place in it, and its own data.
    using ItemCallback = std::function<void(int, int, const std::any&)>;

    std::vector<GalleryTabData> Data;
    // Gives an item, at the moment in which it is bought.
    ItemCallback OnItemOpened;
    ItemCallback OnItemSelected;
    int Reward = 0;     // for a video
    int RowsCount = 0;  // above 0: how many items stand side by side
    GalleryScrollDirection ScrollDirection = GalleryScrollDirection::Default;
    std::string Title;
    int SelectedTab = 0;
    std::function<void(const std::string& placement, int amount)> AdvertisingRewardCallback;
    Engine::Action<int> AddCurrency;  // or takes it; without this one items cost nothing
    std::function<int()> GetCurrency;

    REQUIRED_FUNCTIONS(GetCurrency)
};

}  // namespace Modules::UiKit
