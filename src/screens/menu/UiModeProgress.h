#pragma once

#include "engine/ui/UiImage.h"
#include "game/modes/GameMode.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle::Ui {

// Marks for the levels up to the next special one, and how far the player has come; beside them, where he is and where
// he goes.
class UiModeProgress final : public Engine::Component {
public:
    enum class State { None = 0, Completed = 1, Current = 2, NotOpened = 3 };

    void Refresh(GameMode gameMode);
    void Deinitialize() { Engine::Tweens::Kill(this); }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct StateInfo {
        State state = State::None;
        Engine::Color color;

        void Fields(Engine::FieldVisitor& visit);
    };

    void ShowMark(Engine::UiImage& mark, State state);
    void ShowBackgrounds();

    Engine::Ref<Engine::UiImage> currentBackgroundIcon;
    Engine::Ref<Engine::UiImage> nextBackgroundIcon;
    Engine::Ref<Engine::Sprite> surprise;  // for a chapter that is still to be drawn by lot
    std::vector<StateInfo> stateInfo;
    ColorAnimation currentColorAnimation;
    VectorAnimation currentScaleAnimation;
    std::vector<Engine::Ref<Engine::UiImage>> stages;
    // One of the two ends the row.
    Engine::Ref<Engine::UiImage> bossStageImage;
    Engine::Ref<Engine::UiImage> bonusStageImage;
    std::vector<Engine::Ref<Engine::UiImage>> stageImageList;
};
ENUM_NAMES(UiModeProgress::State, None, Completed, Current, NotOpened)

}  // namespace Trazzle::Ui
