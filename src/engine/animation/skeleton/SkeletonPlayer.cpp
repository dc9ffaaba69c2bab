#include "engine/animation/skeleton/SkeletonPlayer.h"

#include "engine/base/Log.h"
#include "engine/storage/ContentCheck.h"

namespace Engine {

static const ContentCheck check([](SkeletonPlayer& player, ContentCheck::Problems& problems) {
    const SkeletonData* data = player.Data();
    if (!data) return;
    if (!player.InitialSkin().empty() && !data->FindSkin(player.InitialSkin()))
        problems.push_back("the skeleton has no skin \"" + player.InitialSkin() + "\"");
    if (!player.InitialAnimation().empty() && !data->FindAnimation(player.InitialAnimation()))
        problems.push_back("the skeleton has no animation \"" + player.InitialAnimation() + "\"");
});

SkeletonPlayer::~SkeletonPlayer() { Drop(); }

void SkeletonPlayer::Initialize(bool overwrites) {
    if (pose && !overwrites) return;
    Drop();
    if (!data) return;
    pose = std::make_unique<Skeleton>(*data);
    state = std::make_unique<AnimationState>(*pose);
    if (!initialSkin.empty() && !pose->SetSkin(initialSkin))
        Log::Once(LogType::Warning, "The skeleton " + data->Path() + " has no skin \"" + initialSkin + "\"");
    if (!initialAnimation.empty()) state->SetAnimation(0, initialAnimation, true);
    OnRebuilt.Raise();
}

// A handler of the state may be what drops it, so both live on until the end of the frame.
void SkeletonPlayer::Drop() {
    if (state) state->Silence();
    Retire(std::move(state));
    Retire(std::move(pose));
}

Skeleton* SkeletonPlayer::Pose() {
    if (!pose) Initialize(false);
    return pose.get();
}

AnimationState* SkeletonPlayer::State() {
    if (!state) Initialize(false);
    return state.get();
}

void SkeletonPlayer::Update(float seconds) {
    if (AnimationState* current = State()) current->Update(seconds * timeScale);
}

Vector3 SkeletonPlayer::BonePosition(std::string_view name) {
    Skeleton* skeleton = Pose();
    const Bone* bone = skeleton ? skeleton->FindBone(name) : nullptr;
    return Space().Point(Vector3(bone ? bone->Place().origin : Vector2()));
}

const SkeletonMesh& SkeletonPlayer::Mesh(const Matrix& space, Color tint, std::span<const size_t> cuts) {
    if (IsValid()) {
        state->PoseIfChanged();
        mesh.Build(*pose, space, tint, cuts);
    }
    return mesh;
}

void SkeletonPlayer::VisitFields(FieldVisitor& visit) {
    visit("skeleton", data);
    visit("skin", initialSkin);
    visit("animation", initialAnimation);
    FIELDS(timeScale);
}

}  // namespace Engine
