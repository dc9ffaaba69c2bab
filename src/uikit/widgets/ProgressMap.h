#pragma once

#include <functional>

#include "engine/animation/Tweens.h"
#include "engine/storage/SettingsAsset.h"
#include "engine/ui/UiImage.h"

namespace Modules::UiKit::ProgressMap {

// A marker of one level. It pops in.
class ProgressMapItem final : public Engine::Component {
public:
    void Initialize(Engine::Sprite* icon, float delay);

    void OnDestroyed() override { Engine::Tweens::Kill(&Owner()); }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(iconImage); }

private:
    Engine::Ref<Engine::UiImage> iconImage;  // may be missing
};

// How a kind of level looks on the map: to come, now, and done.
struct ProgressMapData {
    std::string StateAlias = "New State";
    Engine::Ref<Engine::Sprite> StateIcon;
    Engine::Ref<Engine::Node> IncompleteState;
    Engine::Ref<Engine::Node> CurrentState;
    Engine::Ref<Engine::Node> CompleteState;

    void Fields(Engine::FieldVisitor& visit) {
        FIELDS(StateAlias, StateIcon, IncompleteState, CurrentState, CompleteState);
    }
};

class IProgressMapDelegate {
public:
    virtual ~IProgressMapDelegate() = default;
    // Both counted from 0.
    virtual int StartLevelIndex() const = 0;
    virtual int CurrentLevelIndex() const = 0;
    virtual int GetKindByLevelIndex(int levelIndex) const = 0;
    virtual const ProgressMapData* GetMapDataByKind(int kind) const = 0;
};

// The kinds of levels come in a loop.
class ProgressMapDataDelegate final : public Engine::SettingsAsset, public IProgressMapDelegate {
public:
    int StartLevelIndex() const override { return startLevelIndex; }
    int CurrentLevelIndex() const override;
    int GetKindByLevelIndex(int levelIndex) const override;
    const ProgressMapData* GetMapDataByKind(int kind) const override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(levelKindsLoop, levelKindsData, startLevelIndex); }

private:
    std::vector<int> levelKindsLoop;
    std::vector<ProgressMapData> levelKindsData;
    int startLevelIndex = 0;
};

// The levels around the player's own one, a page at a time.
class ProgressMap final : public Engine::Component {
public:
    // For a map without an authored one.
    void Init(std::shared_ptr<IProgressMapDelegate> dataDelegate) { this->dataDelegate = std::move(dataDelegate); }
    const IProgressMapDelegate* Delegate() const;
    void Play();

    void OnStart() override;
    void OnDestroyed() override { Engine::Tweens::Kill(&Owner()); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void OnAnimationComplete();
    void AddItem(const IProgressMapDelegate& source, int levelIndex, float delay);

    Engine::Ref<Engine::UiImage> background;
    Engine::Ref<Engine::Node> container;
    int visibleItemsCount = 10;
    float itemAppearDelay = 0.025f;
    Engine::Ref<ProgressMapDataDelegate> dataDelegateAsset;
    bool isAutoplayOn = true;
    std::shared_ptr<IProgressMapDelegate> dataDelegate;
};

}  // namespace Modules::UiKit::ProgressMap
