#pragma once

#include "engine/animation/Animator.h"
#include "engine/animation/skeleton/SkeletonData.h"
#include "engine/storage/SettingsAsset.h"
#include "presentation/tutorials/TutorialManager.h"

namespace Trazzle {

// A card that explains a mode.
struct GameTutorialData {
    TutorialType type = TutorialType::None;
    GameMode mode = GameMode::None;
    Engine::Ref<Engine::SkeletonData> animationDataAsset;
    std::string startAnimation;
    float buttonEnableDelay = 0;  // seconds

    void Fields(Engine::FieldVisitor& visit);
};

// A finger that shows what to do.
struct FingersTutorialData {
    TutorialType type = TutorialType::None;
    Engine::Ref<Engine::Animator> fingerAnimator;

    void Fields(Engine::FieldVisitor& visit);
};

// What helps with one level. Levels and sublevels count from 1.
struct LevelFingersTutorialData {
    TutorialType type = TutorialType::None;
    int levelId = 0;
    int subLevelId = 0;
    Engine::Ref<Engine::Node> obj;

    void Fields(Engine::FieldVisitor& visit);
};

// What the tutorials consist of.
class TutorialSettings final : public Engine::SettingsAsset {
public:
    // None for a mode without a card.
    TutorialType FindModeTutorialType(GameMode mode) const;
    // These give nothing, after a line in the log, where there is no record.
    const GameTutorialData* FindGameData(TutorialType type) const;
    const FingersTutorialData* FindFingerTutorialData(TutorialType type) const;
    const LevelFingersTutorialData* FindLevelFingerTutorialData(TutorialType type, int levelId, int subLevelId) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::vector<GameTutorialData> data;
    std::vector<FingersTutorialData> fingerData;
    std::vector<LevelFingersTutorialData> levelFingerData;
};

}  // namespace Trazzle
