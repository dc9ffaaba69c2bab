#pragma once

#include <memory>
#include <string>

#include "engine/animation/skeleton/AnimationState.h"
#include "engine/animation/skeleton/SkeletonMesh.h"
#include "engine/base/Event.h"

namespace Engine {

// An authored skeleton brought to life: what the component in the world and the one in a canvas share.
class SkeletonPlayer {
public:
    // Raised after Initialize has made a new skeleton and a new animation state.
    Event<> OnRebuilt;

    virtual ~SkeletonPlayer();

    SkeletonData* Data() const { return data.Get(); }
    // Both take effect with the next Initialize. Without an initial skin only the base one is worn.
    void SetData(SkeletonData* value) { data = value; }
    void SetInitialSkin(std::string name) { initialSkin = std::move(name); }
    const std::string& InitialSkin() const { return initialSkin; }
    // Plays over and over from the start; empty: nothing.
    const std::string& InitialAnimation() const { return initialAnimation; }

    // Makes skeleton and state anew: tracks, handlers and everything written to bones and slots are gone. Without
    // overwriting it does nothing when they are there already.
    void Initialize(bool overwrites);
    // Nothing without data; otherwise made on first use.
    Skeleton* Pose();
    AnimationState* State();
    bool IsValid() { return Pose() != nullptr; }
    bool HasAnimation(const std::string& name) const { return data && data->FindAnimation(name); }

    // Multiplies all time; outlives Initialize.
    float TimeScale() const { return timeScale; }
    void SetTimeScale(float value) { timeScale = value; }
    // Moves time on and applies the animations. 0 seconds apply the present state at once.
    void Update(float seconds);

    // From the skeleton's own space into the world.
    virtual Matrix Space() const = 0;
    // The skeleton's origin for a bone that it does not have.
    Vector3 BonePosition(std::string_view bone);

protected:
    // The present pose in triangles, good until the next call.
    const SkeletonMesh& Mesh(const Matrix& space, Color tint, std::span<const size_t> cuts = {});
    void VisitFields(FieldVisitor& visit);

private:
    void Drop();

    Ref<SkeletonData> data;
    std::string initialSkin;
    std::string initialAnimation;
    float timeScale = 1;
    std::unique_ptr<Skeleton> pose;
    std::unique_ptr<AnimationState> state;
    SkeletonMesh mesh;
};

}  // namespace Engine
