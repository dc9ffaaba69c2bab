#pragma once

#include "core/init/ScriptableSingleton.h"
#include "engine/render/Gradient.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Template.h"

namespace Modules::UiKit::Builder {

// What a variant of an item costs: the currency, or a video on top of it.
enum class ItemUnlockType { None = 0, Hammers = 1, RewardedVideo = 2 };
ENUM_NAMES(ItemUnlockType, None, Hammers, RewardedVideo)

struct ItemVariant {
    std::string variantId;
    ItemUnlockType unlockType = ItemUnlockType::None;
    Engine::Ref<Engine::Sprite> sprite;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(variantId, unlockType, sprite); }
};

// Something that is built once, as one of its variants.
struct ItemData {
    std::string id;
    int price = 0;
    std::vector<ItemVariant> variants;

    // Whether there are some, and no two share an id.
    static bool ValidateVariants(const std::vector<ItemVariant>& variants);

    void Fields(Engine::FieldVisitor& visit) { FIELDS(id, price, variants); }
};

struct TrophyData {
    std::string title;
    std::vector<Engine::Ref<Engine::Node>> levels;  // what stands there at level 1, 2, ...

    void Fields(Engine::FieldVisitor& visit) { FIELDS(title, levels); }
};

// How the view follows a finger: units of the world for the width of the screen, how much of a fling's speed is left
// after a second, and the speed at which it ends, in screens a second.
struct BuilderScrollData {
    float widthSensitivity = 0;
    float inertia = 0;
    float inertiaStopSpeed = 0;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(widthSensitivity, inertia, inertiaStopSpeed); }
};

// What there is to build. Every id stands for something in the builder's scene, too.
class BuilderData final : public General::ScriptableSingleton<BuilderData> {
public:
    static constexpr const char* SettingsFolder = "kit/builder/";

    std::vector<ItemData> itemsUnlockOrder;
    std::vector<std::string> locationIds;
    std::vector<std::string> locationIdsUnlockedByDefault;  // the first one is where a visit begins
    Engine::OrderedMap<std::string, TrophyData> trophiesTypes;
    std::string trophiesLocationId;
    bool tryShowDecorAfterBuilding = false;  // stay to decorate when everything was presented
    BuilderScrollData scrollData;
    Engine::Gradient builderBackgroundGradient;

    std::vector<std::string> GetAllItemIds() const;
    std::vector<std::string> TrophyTypes() const;

    // Throws std::logic_error unless there is exactly one.
    const ItemData& GetItemData(const std::string& itemId) const;
    // Nothing for an unknown type.
    const TrophyData* GetTrophyData(const std::string& type) const;
    // Nothing for a level without one.
    Engine::Node* GetTrophyBlueprint(const std::string& type, int level) const;

    // Whether every id stands there once.
    static bool CheckItemsOrderDuplicates(const std::vector<ItemData>& order);
    static bool CheckForDuplicates(std::vector<std::string> ids);

    void Fields(Engine::FieldVisitor& visit) override;
};

// What plays around an item: as long as it waits to be built, when another variant is looked at, and when it is built.
enum class ItemGroupVfxType { None = 0, Spot = 1, Switch = 2, Get = 3 };
ENUM_NAMES(ItemGroupVfxType, None, Spot, Switch, Get)

struct ItemGroupVfxAnchor;

class BuilderVfxData final : public General::ScriptableSingleton<BuilderVfxData> {
public:
    static constexpr const char* SettingsFolder = "kit/builder/";

    // By the shape of the item.
    Engine::OrderedMap<std::string, Engine::OrderedMap<ItemGroupVfxType, Engine::Ref<Engine::Node>>> vfx;

    std::vector<std::string> VfxKeys() const;
    // These give nothing when there is none.
    Engine::Node* Get(const std::string& shape, ItemGroupVfxType type) const;
    Engine::Node* GetInstantiated(const ItemGroupVfxAnchor& anchor, ItemGroupVfxType type) const;
    // Takes an effect away after so many seconds, also while the game's time stands still.
    static void EndAfter(Engine::Node& effect, float seconds);

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(vfx); }
};

}  // namespace Modules::UiKit::Builder
