/*
 * Opens decorations piece by piece and keeps the answer to whether there are new ones to look at.
 * DecorObject::OpenItem finds the next closed piece, has BuilderDecorService save it, starts its
 * animation, renews its own status and then raises the events. Whether a piece is open is read
 * from the saved flags, but Status is a stored value that holds until UpdateStatus runs again. The
 * counts of the service rest on that Status, so it must be renewed before they are taken.
 */
#include "uikit/builder/DecorService.h"

#include <algorithm>

#include "core/store/CustomPlayerPrefs.h"
#include "engine/animation/Tweens.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/builder/scene/BuilderFreeLookCameraController.h"
#include "uikit/sounds/UiSounds.h"

namespace Modules::UiKit::Builder {

using Engine::Tweens;
using General::CustomPlayerPrefs;

static const Engine::ComponentClass<DecorItem> item("DecorItem");
static const Engine::ComponentClass<DecorObject> object("DecorObject");

// One piece

void DecorItem::Fields(Engine::FieldVisitor& visit) { FIELDS(root, showVfx); }

void DecorItem::Open() {
    constexpr float delay = 0.6f;
    constexpr float growth = 0.3f;
    const Engine::Vector3 scale = root->LocalScale();
    // Flattened before the wait, so the piece has no height when it is switched on. Width and
    // depth stay as they are.
    root->SetLocalScale({scale.x, 0, scale.z});
    const auto appear = [this] {
        SetActive(true);
        for (const auto& system : showVfx) system->Play();
    };
    // The piece appears after 0.6 seconds and has its full height at 0.9. It grows to a height of
    // 1, whatever its height was before. The id lets OnDestroyed end the sequence, whose call uses
    // this object.
    Tweens::Sequence().Unscaled().Id(this).Wait(delay).Call(this, appear).Append(Tweens::ScaleY(*root, 1, growth));
}

void DecorItem::OnDestroyed() { Tweens::Kill(this); }

// A decoration

void DecorObject::Fields(Engine::FieldVisitor& visit) { FIELDS(icon, decorItems); }

const std::vector<Engine::Ref<DecorItem>>& DecorObject::DecorItems() {
    // Filled on first use if the fields named no pieces. If none are found below either, every
    // call searches again.
    if (decorItems.empty()) {
        for (DecorItem* found : Owner().GetAllBelow<DecorItem>(true)) decorItems.push_back(found);
    }
    return decorItems;
}

bool DecorObject::IsOpen(const DecorItem& decorItem) const {
    return BuilderService::Service()->DecorService().IsItemCompleted(LocationId, decorItem);
}

int DecorObject::ItemCompletedCount() {
    // Asks the saved flag of each piece, so the count is right even before UpdateDecorItems has
    // shown them.
    return static_cast<int>(std::ranges::count_if(DecorItems(), [this](const auto& each) { return IsOpen(*each); }));
}

BuilderFreeLookTarget* DecorObject::Target() const { return Get<BuilderFreeLookTarget>(); }

void DecorObject::Initialize(const std::string& locationId) {
    // Set first, because the flags and the status are both looked up by this id.
    LocationId = locationId;
    UpdateStatus();
    UpdateDecorItems();
}

void DecorObject::UpdateStatus() {
    using enum DecorObjectStatus;
    const bool isReachable = BuilderService::Service()->UnlockService().IsLocationUnlocked(LocationId);
    // Locked wins even when every piece is open. In an open location 2 of 3 pieces give
    // Incomplete, and an object without pieces is Complete, since 0 equals 0.
    Status = !isReachable ? Locked : IsObjectCompleted() ? Complete : Incomplete;
}

void DecorObject::UpdateDecorItems() {
    for (const auto& each : DecorItems()) each->SetActive(IsOpen(*each));
}

void DecorObject::OpenItem(const std::string& placement) {
    const auto& all = DecorItems();
    // The order of the list decides: with the first and third piece open, the second is next.
    const auto next = std::ranges::find_if_not(all, [this](const auto& each) { return IsOpen(*each); });
    if (next == all.end()) return;
    const auto service = BuilderService::Service();
    UiSound{.sound = service->Settings().DecorUnlockSoundKey}.Play();
    // Saved before UpdateStatus, which counts the saved flags. The other way round, the last piece
    // would leave the object Incomplete.
    service->DecorService().UnlockItem(LocationId, **next);
    (*next)->Open();
    UpdateStatus();
    // Taken before the events, so the second one does not depend on what handlers of the first do
    // with the piece.
    const std::string name = (*next)->GetName();
    service->DecorEvents().OpenItem(*this);
    service->DecorEvents().SucceedRewardedVideo({placement, name});
}

// All of them

void BuilderDecorService::SetObjects(const std::vector<DecorObject*>& objects) {
    for (DecorObject* added : objects) {
        // Passing the same object again adds nothing, so the list can be given repeatedly. The
        // event below is raised in either case.
        if (std::ranges::find(decorObjects, added) == decorObjects.end()) decorObjects.push_back(added);
    }
    BuilderService::Service()->DecorEvents().UpdateDecorObjects(DecorObjects());
}

std::vector<DecorObject*> BuilderDecorService::DecorObjects() const {
    std::vector<DecorObject*> all;
    for (const auto& each : decorObjects) {
        // Leaves out references whose object is gone. They stay in decorObjects but reach no
        // caller.
        if (each) all.push_back(each.Get());
    }
    return all;
}

std::string BuilderDecorService::GetPrefKey(const std::string& locationId, const DecorItem& decorItem) const {
    // Location "Park" and a piece whose node is "Lamp" give "park_decor_lamp". Pieces of one
    // location whose names differ only in the case of A to Z share one flag.
    std::string key = locationId + "_" + decorItem.GetName();
    for (char& letter : key) {
        if (letter >= 'A' && letter <= 'Z') letter = static_cast<char>(letter - 'A' + 'a');
    }
    return key;
}

bool BuilderDecorService::IsItemCompleted(const std::string& locationId, const DecorItem& decorItem) const {
    return CustomPlayerPrefs::GetBool(GetPrefKey(locationId, decorItem));
}

void BuilderDecorService::UnlockItem(const std::string& locationId, const DecorItem& decorItem) const {
    CustomPlayerPrefs::SetBool(GetPrefKey(locationId, decorItem), true);
    // Asks for the save itself, so callers need not.
    Engine::PreferenceStore::SaveSoon();
}

int BuilderDecorService::GetQuantityUnlockedObjects() const {
    // Counts objects that are reachable and still have closed pieces. Locked, Complete and not yet
    // initialized ones are left out.
    return static_cast<int>(std::ranges::count(DecorObjects(), DecorObjectStatus::Incomplete, &DecorObject::Status));
}

bool BuilderDecorService::IsNewObjects() const { return CustomPlayerPrefs::GetBool(PrefsKeys::Decor::IsNewObjects); }

void BuilderDecorService::SetIsNewObjects() const {
    const int known = CustomPlayerPrefs::GetInt(PrefsKeys::Decor::QuantityUnlocked);
    // With 2 known and 3 at present the answer is yes; with 3 and 3, or with fewer than before, it
    // is no.
    CustomPlayerPrefs::SetBool(PrefsKeys::Decor::IsNewObjects, known < GetQuantityUnlockedObjects());
}

void BuilderDecorService::StartListeningSubscriptionRequests() {
    const auto service = BuilderService::Service();
    // The location's id is not used, as the statuses of all objects are renewed.
    listening.To(service->Events().LocationVisualUnlockFinished, this,
                 [this](const std::string&) { Events_OnLocationVisualUnlockFinished(); });
    listening.To(service->Events().BuilderShowed, this, [this] { SetIsNewObjects(); });
    listening.To(service->DecorEvents().DecorScrollRequest, this,
                 &BuilderDecorService::DecorEvents_OnDecorScrollRequest);
}

void BuilderDecorService::Events_OnLocationVisualUnlockFinished() {
    // Must come before SetIsNewObjects, which would otherwise count the objects of the opened
    // location as still Locked.
    for (DecorObject* each : DecorObjects()) each->UpdateStatus();
    SetIsNewObjects();
}

void BuilderDecorService::DecorEvents_OnDecorScrollRequest() {
    // Makes the present count the known one, so the comparison in the next step comes out equal
    // and the mark goes.
    CustomPlayerPrefs::SetInt(PrefsKeys::Decor::QuantityUnlocked, GetQuantityUnlockedObjects());
    SetIsNewObjects();
}

}  // namespace Modules::UiKit::Builder
