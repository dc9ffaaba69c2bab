#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "game/ManagerInterfaces.h"
#include "presentation/ui/AnimationEventsListener.h"

namespace Trazzle {

class SeasonEventProposeController;

// The points of the level that is being filled. What was won since is played level by level, so that each one fills the
// bar once.
class UiSeasonEventBar final : public Engine::Component, public IDeinitializable {
public:
    void Initialize();
    void Deinitialize() override;
    // Holds a running animation where it is.
    void Pause();
    void Resume();

    // The first callback comes when the last of several levels begins, the second one when there is nothing more to
    // fill. At the end of the ladder both come.
    void PlayAnimation(float previousCurrencyValue, float currentCurrencyValue,
                       const Engine::Action<>& onLastLapFilledCallback = nullptr,
                       const Engine::Action<>& onBarWouldNotFillCallback = nullptr);
    void RefreshVisual(int nextLevel);
    void RefreshText(int nextLevel, int point, int maxPoint);

    Engine::RectTransform& LevelBackImage() const { return levelBackImage->Box(); }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    // One level on its way through the bar.
    struct Lap {
        int level = 0;
        int lastLevel = 0;
        int points = 0;     // that the level needs
        int endPoints = 0;  // that it has in the end
    };

    void PlayLap(int level, int lastLevel);
    void FillTo(float value);
    void HandleLapStarted(const Lap& lap);
    void HandleLapFilled(const Lap& lap);
    void HandleShineDone(const Lap& lap);
    void Refresh(const Lap& lap);

    Engine::Ref<Engine::Node> scaleLapsNumberRoot;
    Engine::Ref<Engine::RectTransform> shineRoot;  // moves with the end of the fill
    Engine::Ref<Engine::UiImage> shineImage;
    Engine::Ref<Engine::UiImage> levelBackImage;
    Engine::Ref<Engine::UiText> lapsNumberText;       // may be missing
    Engine::Ref<Engine::UiText> totalKeysNumberText;  // may be missing
    Engine::Ref<Engine::UiImage> barFillImage;
    Engine::Ref<Engine::Animator> animatorBar;
    Engine::Ref<AnimationEventsListener> animationEvents;

    SeasonEventProposeController* controller = nullptr;
    int previousPoints = 0;
    int currentPoints = 0;
    Engine::Action<> onLastLapFilled;
    Engine::Action<> onBarWouldNotFill;
};

}  // namespace Trazzle
