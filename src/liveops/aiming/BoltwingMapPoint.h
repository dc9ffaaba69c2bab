#pragma once

#include "engine/ui/UiText.h"
#include "liveops/aiming/BoltwingVisualSettings.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/ui/BlendImage.h"

namespace Trazzle {

class BoltwingProposeController;

// A point of the event's map: it lies behind the player, is the player's, or is still closed.
class BoltwingMapPoint final : public Engine::Component {
public:
    using MapPointType = Trazzle::MapPointType;

    // Points count from 0, in the order of the way.
    void Initialize(int pointIndex, MapPointType pointType);
    void Deinitialize();

    // The player has finished it.
    void PlayCompletedAnimation();
    // The player comes to it next.
    void PlayUnlockedAnimation();

    void Fields(Engine::FieldVisitor& visit) override;

private:
    enum class State { Passed, Current, Locked };

    const BoltwingVisualSettings& Settings() const;
    State CurrentState() const;
    void ShowIcon(Engine::Sprite* sprite);
    void Blend(Engine::Sprite* from, Engine::Sprite* to);
    void SetupText();
    void SetTextColor(bool isDisabled, bool isImmediately);

    Effects::EffectLoan PlayLoopedFx(const std::string& key) const;
    void PlayIdleFx() { idleEffectHandler = PlayLoopedFx(Settings().FindMapPointFxKey(type)); }
    void PlayActiveIdleFx() { idleActiveEffectHandler = PlayLoopedFx(Settings().FindMapPointActiveFxKey(type)); }
    static void StopFx(Effects::EffectLoan& handler);
    void Bounce();
    void HandleBounced();

    Engine::Ref<Engine::UiImage> shadowIcon;
    Engine::Ref<Engine::UiText> textInfo;
    bool forestPosition = false;  // or in the canyon
    Engine::Ref<BlendImage> icon;
    Engine::Ref<Engine::Node> idleFxRoot;

    const BoltwingProposeController* controller = nullptr;
    int index = 0;
    MapPointType type = MapPointType::Level;
    Effects::EffectLoan idleActiveEffectHandler;
    Effects::EffectLoan idleEffectHandler;
    VectorAnimation activePointBounceAnimation;
};

}  // namespace Trazzle
