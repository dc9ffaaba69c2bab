#pragma once

#include "engine/base/Listening.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/Sprite.h"

namespace Modules::UiKit::Builder {

class BuilderFreeLookTarget;

// One piece of a decoration, named by its node.
class DecorItem final : public Engine::Component {
public:
    std::string GetName() const { return "decor_" + Name(); }
    void SetActive(bool value) { root->SetActive(value); }
    // It grows out of the ground when the camera has come.
    void Open();

    void OnDestroyed() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::Node> root;
    std::vector<Engine::Ref<Engine::ParticleSystem>> showVfx;
};

enum class DecorObjectStatus { None = 0, Incomplete = 1, Complete = 2, Locked = 3 };

// A decoration of a location, opened piece by piece.
class DecorObject final : public Engine::Component {
public:
    DecorObjectStatus Status = DecorObjectStatus::None;
    std::string LocationId;

    Engine::Sprite* Icon() const { return icon.Get(); }
    // Those below it, in their order.
    const std::vector<Engine::Ref<DecorItem>>& DecorItems();
    int ItemCount() { return static_cast<int>(DecorItems().size()); }
    int ItemCompletedCount();
    bool IsObjectCompleted() { return ItemCompletedCount() == ItemCount(); }
    // What the camera looks at from near; may be missing.
    BuilderFreeLookTarget* Target() const;

    void Initialize(const std::string& locationId);
    void UpdateStatus();
    // Shows those that are open.
    void UpdateDecorItems();
    // The next one that is closed. The placement is that of the video, or empty.
    void OpenItem(const std::string& placement);

    void Fields(Engine::FieldVisitor& visit) override;

private:
    bool IsOpen(const DecorItem& item) const;

    Engine::Ref<Engine::Sprite> icon;
    std::vector<Engine::Ref<DecorItem>> decorItems;
};

// The decorations of the builder's present scene, and what of them is open.
class BuilderDecorService : public Engine::Tracked {
public:
    // Adds those that are new.
    void SetObjects(const std::vector<DecorObject*>& objects);
    std::vector<DecorObject*> DecorObjects() const;
    bool IsItemCompleted(const std::string& locationId, const DecorItem& decorItem) const;
    void UnlockItem(const std::string& locationId, const DecorItem& decorItem) const;
    // How many can be completed at present.
    virtual int GetQuantityUnlockedObjects() const;
    bool HaveAvailableToUnlock() const { return GetQuantityUnlockedObjects() > 0; }

    // Whether there are more of them than when the player last looked around.
    bool IsNewObjects() const;
    virtual void SetIsNewObjects() const;
    // Keeps that answer up to date. For the application, whenever there is a new scene.
    void StartListeningSubscriptionRequests();

protected:
    virtual std::string GetPrefKey(const std::string& locationId, const DecorItem& decorItem) const;

private:
    void Events_OnLocationVisualUnlockFinished();
    void DecorEvents_OnDecorScrollRequest();

    std::vector<Engine::Ref<DecorObject>> decorObjects;
    Engine::Listening listening;
};

}  // namespace Modules::UiKit::Builder
