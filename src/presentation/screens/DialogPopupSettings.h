#pragma once

#include <string>
#include <vector>

#include "engine/render/Sprite.h"
#include "engine/storage/SettingsAsset.h"
#include "game/player/CurrencyType.h"

namespace Trazzle::Ui {

enum class OkPopupType {
    None = 0,
    NotEnoughCurrency = 1,
    NoInternet = 2,
    NoVideo = 3,
    SomethingWentWrong = 4,
    NotEnoughGems = 7,
    NotEnoughKeys = 8,
    NotEnoughHammers = 9,
    NotCompleteVideo = 10,
    Privacy = 11,
    Terms = 12
};
ENUM_NAMES(OkPopupType, None, NotEnoughCurrency, NoInternet, NoVideo, SomethingWentWrong, NotEnoughGems, NotEnoughKeys,
           NotEnoughHammers, NotCompleteVideo, Privacy, Terms)

// Texts go by their terms.
struct DialogSettingsContainer {
    OkPopupType dialogPopupType = OkPopupType::None;
    std::string headerText;
    std::string contentText;  // "\n" in it, written out, breaks the line
    // Who says it is the player's figure: what it does, and the bubble above it.
    std::string animation;
    Engine::Ref<Engine::Sprite> bubble;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(dialogPopupType, headerText, contentText, animation, bubble); }
};

// What the game's messages say.
class DialogPopupSettings final : public Engine::SettingsAsset {
public:
    // Nothing for a type without texts.
    const DialogSettingsContainer* GetSettings(OkPopupType type) const;
    // False, with a line in the log, for a currency that has no message of its own.
    static bool TryGetNotEnoughPopupType(CurrencyType currencyType, OkPopupType& popupType);

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(dialogSettings); }

private:
    std::vector<DialogSettingsContainer> dialogSettings;
};

}  // namespace Trazzle::Ui
