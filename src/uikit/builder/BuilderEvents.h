#pragma once

#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/scene/Node.h"

namespace Modules::UiKit::Builder {

class DecorObject;

// Where the logic of the builder and what is seen of it meet: neither knows the other. Every event has an operation
// that raises it.
class BuilderEvents {
public:
    // A place of the camera in the world.
    struct CameraAnchorInfo {
        Engine::Vector3 position;
        Engine::Quaternion rotation;

        static CameraAnchorInfo CreateWithTransform(const Engine::Node& node) {
            return {node.Position(), node.Rotation()};
        }
        void ApplyToTransform(Engine::Node& node) const {
            node.SetPosition(position);
            node.SetRotation(rotation);
        }
    };
    struct CameraMoveStartInfo {
        CameraAnchorInfo target;

        explicit CameraMoveStartInfo(CameraAnchorInfo target) : target(target) {}
        explicit CameraMoveStartInfo(const Engine::Node& target)
            : target(CameraAnchorInfo::CreateWithTransform(target)) {}
    };
    struct ItemUnlockInfo {
        std::string itemId;
        std::string variantId;
    };
    struct ItemVariantPreviewInfo {
        std::string itemId;
        std::string variantId;
    };
    struct ItemUnlockForRewardedVideoInfo {
        std::string adPlacement;
        std::string rewardName;
    };

    Engine::Event<> BuilderShowed;
    void ShowBuilder() { BuilderShowed.Raise(); }

    // The camera flies there, and tells when it has arrived; or it is there at once.
    Engine::Event<const CameraMoveStartInfo&> CameraMoveStarted;
    void StartCameraMove(const CameraMoveStartInfo& info) { CameraMoveStarted.Raise(info); }
    Engine::Event<> CameraMoveFinished;
    void FinishCameraMove() { CameraMoveFinished.Raise(); }
    Engine::Event<const CameraAnchorInfo&> CameraMovedImmediately;
    void ImmediateCameraMove(const CameraAnchorInfo& info) { CameraMovedImmediately.Raise(info); }
    Engine::Event<bool> CameraFreeLookSetActive;
    void SetCameraFreeLookActive(bool isActive) { CameraFreeLookSetActive.Raise(isActive); }

    // What the screen is to show.
    Engine::Event<> ContinueButtonRequested;
    void RequestContinueButton() { ContinueButtonRequested.Raise(); }
    Engine::Event<> CloseButtonRequested;
    void RequestCloseButton() { CloseButtonRequested.Raise(); }
    Engine::Event<const std::string&> ItemUnlockPanelRequested;
    void RequestItemUnlockPanel(const std::string& itemId) { ItemUnlockPanelRequested.Raise(itemId); }

    // The location with this id reveals itself, and answers.
    Engine::Event<const std::string&> LocationVisualUnlockStarted;
    void StartUnlockLocationVisual(const std::string& locationId) { LocationVisualUnlockStarted.Raise(locationId); }
    Engine::Event<const std::string&> LocationVisualUnlockFinished;
    void FinishUnlockLocationVisual(const std::string& locationId) { LocationVisualUnlockFinished.Raise(locationId); }

    Engine::Event<const std::string&> ItemPreviewStarted;
    void StartItemPreview(const std::string& itemId) { ItemPreviewStarted.Raise(itemId); }
    Engine::Event<const ItemVariantPreviewInfo&> ItemVariantPreviewed;
    void PreviewItemVariant(const ItemVariantPreviewInfo& info) { ItemVariantPreviewed.Raise(info); }
    Engine::Event<const ItemUnlockInfo&> ItemUnlocked;
    void UnlockItem(const ItemUnlockInfo& info) { ItemUnlocked.Raise(info); }
    Engine::Event<const ItemUnlockForRewardedVideoInfo&> ItemUnlockedForRewardedVideo;
    void UnlockItemForRewardedVideo(const ItemUnlockForRewardedVideoInfo& info) {
        ItemUnlockedForRewardedVideo.Raise(info);
    }

    // What the player does on the screen.
    Engine::Event<> ContinueClicked;
    void ClickContinue() { ContinueClicked.Raise(); }
    Engine::Event<> CloseClicked;
    void ClickClose() { CloseClicked.Raise(); }
    Engine::Event<> TouchBegan;
    void BeginTouch() { TouchBegan.Raise(); }
    Engine::Event<> TouchEnded;
    void EndTouch() { TouchEnded.Raise(); }

    // The screen begins to hide.
    Engine::Event<> HidePreparing;
    void PrepareHide() { HidePreparing.Raise(); }
    // Everything was presented, and the builder closes.
    Engine::Event<> NewUnlockShowFinished;
    void FinishNewUnlockShow() { NewUnlockShowFinished.Raise(); }
    Engine::Event<> OnExit;
    void Exit() { OnExit.Raise(); }

    Engine::Event<> CameraZoomedIn;
    void ZoomCameraIn() { CameraZoomedIn.Raise(); }
    Engine::Event<> CameraZoomedOut;
    void ZoomCameraOut() { CameraZoomedOut.Raise(); }

    Engine::Event<> TrophyAppeared;
    void AppearTrophy() { TrophyAppeared.Raise(); }
    // The player has not yet looked at anything from near; this would be worth it.
    Engine::Event<Engine::Node&> FreeLookTutorialRequested;
    void RequestFreeLookTutorial(Engine::Node& target) { FreeLookTutorialRequested.Raise(target); }
};

// The same for decorations.
class BuilderDecorEvents {
public:
    struct RewardedVideoSucceededInfo {
        std::string adPlacement;  // empty for a piece that was free
        std::string rewardName;
    };

    Engine::Event<const std::vector<DecorObject*>&> OnUpdateDecorObjects;
    void UpdateDecorObjects(const std::vector<DecorObject*>& objects) { OnUpdateDecorObjects.Raise(objects); }
    // The player is free to decorate.
    Engine::Event<> DecorScrollRequest;
    void RequestDecorScroll() { DecorScrollRequest.Raise(); }
    Engine::Event<DecorObject&> ItemOpened;
    void OpenItem(DecorObject& decorObject) { ItemOpened.Raise(decorObject); }
    Engine::Event<const RewardedVideoSucceededInfo&> RewardedVideoSucceeded;
    void SucceedRewardedVideo(const RewardedVideoSucceededInfo& info) { RewardedVideoSucceeded.Raise(info); }
};

}  // namespace Modules::UiKit::Builder
