#pragma once

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "game/content/SettingsAssetData.h"
#include "game/player/CurrencyType.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// Rises from where something was won, for the boards and maps of events.
class CommonAnnouncer : public Engine::Component {
public:
    struct Data {
        VectorAnimation moveAnimation;  // its ends are set by each play
        std::optional<FactorAnimation> alphaAnimation;
        std::optional<VectorAnimation> scaleAnimation;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(moveAnimation, alphaAnimation, scaleAnimation); }
    };

    void SetupData(Data value) { data = std::move(value); }
    void SetupData(const VectorAnimation& move, std::optional<FactorAnimation> alpha,
                   std::optional<VectorAnimation> scale) {
        data = {move, std::move(alpha), std::move(scale)};
    }
    // The play before is at its end first.
    void PlayLocal(Engine::Vector3 beginPosition, Engine::Vector3 offset);
    bool IsTweenActive() const { return Engine::Tweens::IsRunning(this); }
    void Deinitialize() { Engine::Tweens::Kill(this); }

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(canvasGroup); }

private:
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Data data;
};

// Shows what was won on the board, where it was won.
class MonopolyCurrencyAnnouncer final : public CommonAnnouncer {
public:
    void SetupValues(Engine::Sprite* sprite, const std::string& targetText);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::UiImage> iconImage;
    Engine::Ref<Engine::UiText> text;
};

struct CurrencyAnnouncerData : Levels::SettingsAssetBaseData<CurrencyType> {
    Engine::Ref<Engine::Sprite> sprite;

    void Fields(Engine::FieldVisitor& visit) {
        SettingsAssetBaseData::Fields(visit);
        FIELDS(sprite);
    }
};

class CurrencyAnnouncerSettings final : public Levels::SettingsAssetData<CurrencyAnnouncerData> {
public:
    using Data = CurrencyAnnouncerData;

    Engine::Vector3 announcerOffsetMove;
    VectorAnimation announcerMoveAnimation;
    FactorAnimation announcerAlphaAnimation;
    VectorAnimation announcerScaleAnimation;

    // Nothing for a currency without a record.
    Engine::Sprite* FindSprite(CurrencyType type) const {
        const Data* found = FindData(type);
        return found ? found->sprite.Get() : nullptr;
    }
    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
