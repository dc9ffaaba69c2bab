#pragma once

#include "uikit/builder/BuilderEvents.h"

namespace Modules::UiKit::Builder {

class ItemGroup;
class LocationController;
class NewTrophyUnlockPanel;
class TrophyAnimator;
class TrophyRoots;

// One thing that a presentation does or waits for.
class BuilderSequenceStepBase : public Engine::Listener {
public:
    Engine::Event<BuilderSequenceStepBase&> Completed;

    virtual void Run() = 0;
    // Whether it ran, runs or never will: what it was to bring about is brought about at once.
    virtual void Dispose() { StopListening(); }

protected:
    void FireCompletedEvent() { Completed.Raise(*this); }
};

// A presentation: steps that run one after the other.
class BuilderSequence final : public Engine::Listener {
public:
    // Throw std::logic_error once it has run.
    void AddStep(std::shared_ptr<BuilderSequenceStepBase> step);
    void AddStep(Engine::Action<> action);
    void Run();
    // Ends it wherever it is.
    void Dispose();

private:
    void AssertNotRunning() const;
    void RunStep();
    void Step_OnCompleted(BuilderSequenceStepBase& step);

    std::vector<std::shared_ptr<BuilderSequenceStepBase>> steps;
    size_t stepIndex = 0;
    bool hasRunStarted = false;
};

class ActionSequenceStep final : public BuilderSequenceStepBase {
public:
    explicit ActionSequenceStep(Engine::Action<> action) : action(std::move(action)) {}
    void Run() override;

private:
    Engine::Action<> action;
};

class MoveCameraSequenceStep final : public BuilderSequenceStepBase {
public:
    // To where the node is now.
    explicit MoveCameraSequenceStep(const Engine::Node& target) : cameraMoveStartInfo(target) {}
    explicit MoveCameraSequenceStep(BuilderEvents::CameraAnchorInfo target) : cameraMoveStartInfo(target) {}
    explicit MoveCameraSequenceStep(BuilderEvents::CameraMoveStartInfo info) : cameraMoveStartInfo(info) {}
    void Run() override;

private:
    void Events_OnCameraMoveFinished();

    BuilderEvents::CameraMoveStartInfo cameraMoveStartInfo;
};

// Flies to a location that was opened, and shows how it opens.
class ShowNewLocationSequenceStep final : public BuilderSequenceStepBase {
public:
    explicit ShowNewLocationSequenceStep(LocationController& newLocation);
    void Run() override;
    void Dispose() override;

private:
    void Events_OnCameraMoveFinished();
    void ShowLocation();
    void Events_OnLocationVisualUnlockFinished();

    Engine::Ref<LocationController> newLocation;
    bool isShown = false;
};

// Puts a new trophy on its stand. It counts as presented from then on.
class PlaceNewTrophySequenceStep final : public BuilderSequenceStepBase {
public:
    PlaceNewTrophySequenceStep(TrophyRoots& trophyRoots, std::string trophyType);
    void Run() override;
    void Dispose() override;

private:
    void Place();
    void NewTrophyAnimator_OnAppearanceExit();

    Engine::Ref<TrophyRoots> trophyRoots;
    std::string trophyType;
    Engine::Ref<TrophyAnimator> newTrophyAnimator;
};

// Tells of it, until the player goes on.
class TrophyUnlockPanelSequenceStep final : public BuilderSequenceStepBase {
public:
    explicit TrophyUnlockPanelSequenceStep(std::string trophyType) : trophyType(std::move(trophyType)) {}
    void Run() override;
    void Dispose() override { DisposePanel(); }

private:
    void Panel_OnContinue();
    void DisposePanel();

    std::string trophyType;
    Engine::Ref<NewTrophyUnlockPanel> panel;
};

class WaitForItemUnlockSequenceStep final : public BuilderSequenceStepBase {
public:
    void Run() override;

private:
    void Events_OnItemUnlocked();
};

class WaitForTimeSequenceStep final : public BuilderSequenceStepBase {
public:
    explicit WaitForTimeSequenceStep(float timeToWaitFor) : timeToWaitFor(timeToWaitFor) {}
    void Run() override;
    void Dispose() override;

private:
    float timeToWaitFor;
};

// Takes away what stands in the place of a building.
class DestroyZeroBuildingSequenceStep final : public BuilderSequenceStepBase {
public:
    explicit DestroyZeroBuildingSequenceStep(ItemGroup& itemGroup);
    void Run() override;
    void Dispose() override;

private:
    Engine::Ref<ItemGroup> itemGroup;
};

}  // namespace Modules::UiKit::Builder
