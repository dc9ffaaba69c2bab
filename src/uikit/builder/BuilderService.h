/*
 * Declares the builder's service, as an interface for the rest of the application and as the
 * engine component that implements it. Other code calls TryShowUnlock or StartFreeLook to open the
 * builder, and the screen, the scene and the steps then talk to each other through the shared
 * event objects held here. The mode, the scene and the running sequence are kept together in the
 * component, and Exit is the common way out.
 */
#pragma once

#include "core/ioc/IRegisterable.h"
#include "uikit/builder/BuilderEvents.h"
#include "uikit/builder/BuilderSequence.h"
#include "uikit/builder/BuilderSettings.h"
#include "uikit/builder/BuilderUnlockService.h"
#include "uikit/builder/DecorService.h"

namespace Modules::UiKit::Builder {

class BuilderController;

// None is the only mode from which a free look may start, and Exit returns to it before it opens
// anything further.
enum class BuilderMode { None = 0, NewUnlock = 1, FreeLook = 2 };

// The base that the player builds up: presents what is new, and lets him look around.
class IBuilderService {
public:
    virtual ~IBuilderService() = default;
    virtual const BuilderSettings& Settings() const = 0;
    virtual BuilderEvents& Events() = 0;
    virtual const Builder::TrophiesService& TrophiesService() const = 0;
    virtual BuilderDecorEvents& DecorEvents() = 0;
    // Ask for it anew each time: making the scene puts another object in its place.
    virtual BuilderDecorService& DecorService() = 0;
    virtual const BuilderUnlockService& UnlockService() const = 0;
    virtual BuilderMode Mode() const = 0;

    // Before everything else. Without settings nothing can be bought.
    virtual void Initialize(std::shared_ptr<BuilderSettings> settings) = 0;
    // Presents the next thing that is new: a trophy, a location, or an item that can be paid for. False when there is
    // none.
    virtual bool TryShowUnlock() = 0;
    // Throws std::logic_error while the builder is open.
    virtual void StartFreeLook(bool keepCameraPosition) = 0;
    // Takes the same path as a click on continue or close, so a presentation may be followed by
    // the next one.
    virtual void HideBuilder() = 0;
};

class BuilderService : public Engine::Component, public IBuilderService, public General::IRegisterable {
public:
    // The registered one, or nothing.
    static Foundation::Ioc::ServiceRef<IBuilderService> Service();

    // Not null even before Initialize, as the member starts with default settings.
    const BuilderSettings& Settings() const override { return *settings; }
    BuilderEvents& Events() override { return events; }
    const Builder::TrophiesService& TrophiesService() const override { return trophiesService; }
    BuilderDecorEvents& DecorEvents() override { return decorEvents; }
    BuilderDecorService& DecorService() override { return *decorService; }
    const BuilderUnlockService& UnlockService() const override { return unlockService; }
    BuilderMode Mode() const override { return startMode; }

    void Initialize(std::shared_ptr<BuilderSettings> value) override;
    bool TryShowUnlock() override;
    void StartFreeLook(bool keepCameraPosition) override;
    void HideBuilder() override { Exit(); }

    int Order() const override { return 999; }
    int ServiceId() const override { return 999; }
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<General::IRegisterable&, General::InitializationStatus> onErrorCallback) override;

    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override;

protected:
    using Sequence = std::shared_ptr<BuilderSequence>;

    // An override has to return the scene inactive, with its locations set up, and replace the
    // decor service first.
    virtual Builder::BuilderController& CreateBuilder();
    virtual LocationController& GetFirstLocation();
    // Each of these three either starts a sequence and returns true, or returns false and leaves
    // the scene as it is.
    virtual bool TryShowNewLocationUnlock();
    virtual bool TryShowNewItemUnlock();
    virtual bool TryShowNewTrophyUnlock();
    // Making a sequence is not free of effects: it activates the scene, may snap the camera and
    // may unlock a location. Call these only for a sequence that runs at once.
    virtual Sequence CreateShowNewItemSequence(const std::string& itemId);
    virtual Sequence CreateShowNewLocationSequence(const std::string& locationId);
    virtual Sequence CreateShowNewTrophySequence(const std::string& trophyType);
    virtual void DisposeActiveSequence();
    virtual bool IsBuilderActive() const;
    virtual void RunFreeLookAndWaitForContinue();
    virtual void ActivateFreeLookModeAndWaitForExit();
    virtual void Exit();
    virtual void AssertNoneStartMode() const;
    virtual void ShowFreeLookTutorialIfNeeded(const std::string& locationId);

    // Made when it is first needed.
    Builder::BuilderController& BuilderController();

private:
    void RunSequence(Sequence sequence);
    void ShowScreen() const;
    void SnapCameraTo(const Engine::Node& anchor);

    void Events_OnBuilderShowed();
    void Events_OnHidePreparing();
    void Events_OnItemUnlocked();
    void Events_OnCameraZoomedIn();

    // Declared before the sequence and so destroyed after it, which lets steps drop their
    // listeners while the events still exist.
    BuilderEvents events;
    Builder::TrophiesService trophiesService;
    BuilderDecorEvents decorEvents;
    std::shared_ptr<BuilderDecorService> decorService = std::make_shared<BuilderDecorService>();
    BuilderUnlockService unlockService;

    Engine::Ref<Builder::BuilderController> builderBlueprint;
    // Empty until BuilderController() is first called, and then kept while the builder is closed.
    Engine::Ref<Builder::BuilderController> activeBuilder;
    // Stays set after its last step, through the free look, until DisposeActiveSequence takes it.
    Sequence builderSequence;
    // Not the same as IsBuilderActive: a sequence activates the scene before TryShowUnlock sets
    // the mode.
    BuilderMode startMode = BuilderMode::None;
    std::shared_ptr<BuilderSettings> settings = std::make_shared<BuilderSettings>();
};

}  // namespace Modules::UiKit::Builder
