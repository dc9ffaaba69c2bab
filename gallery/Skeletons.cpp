/*
 * Builds the gallery pages for skeleton figures: a scene with walking, aiming and falling figures,
 * two pages of costumes, and a page of all animations for each of three kinds. Most figures are
 * made in one place, which loads the data, sets the skin and starts a looping animation on track
 * 0. The small components then work on top of that: they move the node, or use track 1 for a
 * passing animation and clear it to let track 0 show again. Figures that can fall also carry a
 * Ragdoll.
 */
#include "Gallery.h"
#include "engine/animation/skeleton/BoneFollower.h"
#include "engine/animation/skeleton/Ragdoll.h"
#include "engine/base/Clock.h"
#include "engine/input/Input.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/LineRenderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/SkeletonGraphic.h"

using namespace Engine;

namespace {

SkeletonAnimation& AddFigure(Node& root, const char* kind, const char* skin, Vector2 place, const char* animation) {
    Node& node = Node::Create(skin, &root);
    node.SetLocalPosition(place);
    auto& figure = node.Add<SkeletonAnimation>();
    figure.SetData(Assets::Load<SkeletonData>(std::string("skeletons/") + kind));
    figure.SetInitialSkin(skin);
    // Data and skin are set before this call, and the animation state is used only after it. Keep
    // that order when adding settings.
    figure.Initialize(true);
    figure.State()->SetAnimation(0, animation, true);
    return figure;
}

void AddGround(Node& root, std::vector<Vector3> points) {
    Node& node = Node::Create("ground", &root);
    std::vector<Vector2> edge;
    for (const Vector3& point : points) edge.push_back(point.XY());
    node.Add<EdgeCollider>().SetPoints(edge);
    // The points are lowered only after the collider has taken them, so the lines run 1 below the
    // edge that things touch. That is half the width of the wider line. The list is a copy, so the
    // caller's points don't change.
    for (Vector3& point : points) point.y -= 1;
    for (const auto& [color, width] : {std::pair(Color::Hex(0x20233d), 2.0f), std::pair(Color::Hex(0x6fd04e), 0.8f)}) {
        auto& line = Node::Create("line", &node).Add<LineRenderer>();
        line.SetPoints(points);
        line.SetWidth(width);
        line.SetStartColor(color);
        line.SetEndColor(color);
        line.SetSortingOrder(-1);
    }
}

// Walks to and fro, and turns round at the ends.
class Walker final : public Component {
public:
    void OnUpdate() override {
        Node& node = Owner();
        // Half a turn about y reverses Right(), so the same step below then leads back. The angle
        // is set and not added to, so it does no harm that the test holds for several frames while
        // the figure is still beyond 45.
        if (node.Position().x > 45) node.SetLocalEuler({0, 180, 0});
        if (node.Position().x < -45) node.SetLocalEuler({});
        node.SetPosition(node.Position() + node.Right() * (14 * Clock::DeltaTime()));
    }
};

// Aims at a point that circles, and shoots now and then.
class Marksman final : public Component {
public:
    void OnStart() override {
        figure = Get<SkeletonAnimation>();
        aim = &figure->State()->SetAnimation(0, "aim_bow", false);
        // The aiming animation is used as a dial and not played: with its time scale at 0, it
        // shows whatever track time OnUpdate sets.
        aim->SetTimeScale(0);
    }
    void OnUpdate() override {
        const auto time = static_cast<float>(Clock::Time());
        const float angle = 75 * std::sin(time * 1.3f);
        // Maps the angle to a time between 0 and 1. Level aim, 0 degrees, gives 0.5; the extremes
        // of 75 and -75 give about 0.08 and 0.92.
        aim->SetTrackTime((90 - angle) / 180);
        if (time < nextShot) return;
        nextShot = time + 1.5f;
        // The shot goes on track 1, so the aim on track 0 keeps following the angle. EndShot
        // empties the track when the shot is complete.
        figure->State()->SetAnimation(1, "shot_bow", false).OnComplete.Add(this, &Marksman::EndShot);
    }

private:
    void EndShot(TrackEntry&) { figure->State()->ClearTrack(1); }

    SkeletonAnimation* figure = nullptr;
    Ref<TrackEntry> aim;
    float nextShot = 1.5f;
};

// Falls over when it is touched, and stands up again at the next touch.
class Victim final : public Component {
public:
    // In pictures, where nobody touches it, it falls by itself.
    float fallsAfter = 1e9f;

    void OnStart() override { ragdoll = Get<Ragdoll>(); }
    void OnUpdate() override {
        // At 1e9 a float is too coarse to lose one frame's time, so the countdown stands still
        // until somebody sets a small value.
        fallsAfter -= Clock::DeltaTime();
        if (fallsAfter < 0) Fall({60, 25});
        for (const Touch& touch : Input::Touches()) {
            const Vector2 point = Camera::All().front()->ScreenToWorld({touch.position}).XY();
            // The vector runs from the touch to the head, so the push is away from the finger. A
            // touch 5 to the left of the head gives a speed of 60 to the right; one more than 14
            // away is ignored.
            const Vector2 way = Get<SkeletonAnimation>()->BonePosition("head").XY() - point;
            if (touch.phase != TouchPhase::Began || way.Length() > 14) continue;
            ragdoll->IsActive() ? StandUp() : Fall(way * 12);
        }
    }

private:
    void Fall(Vector2 push) {
        // Putting the countdown back makes the fall by itself happen once, and a touch that comes
        // earlier cancels it.
        fallsAfter = 1e9f;
        auto& figure = *Get<SkeletonAnimation>();
        const auto worn = figure.Pose()->Skin();
        // The ragdoll has to be applied while the pose wears "boxes". The skin worn before is kept
        // and put back right after, so the figure looks the same as it falls.
        figure.Pose()->SetSkin("boxes");
        ragdoll->Apply();
        figure.Pose()->SetSkin(worn);
        figure.State()->SetAnimation(1, "pain", true);
        // Comes after Apply, because the push goes to the ragdoll's own body for the head.
        ragdoll->BodyOf("head")->SetVelocity(push);
    }
    void StandUp() {
        ragdoll->Remove();
        // Track 0 was left alone by the fall, so the figure's first animation is there again once
        // track 1 is empty.
        Get<SkeletonAnimation>()->State()->ClearTrack(1);
    }

    Ragdoll* ragdoll = nullptr;
};

Victim& AddVictim(SkeletonAnimation& figure) {
    // Victim::OnStart looks for the Ragdoll on the same node, so the two belong together.
    figure.Owner().Add<Ragdoll>().SetGravityScale(10);
    return figure.Owner().Add<Victim>();
}

const GalleryPage skeletons(
    "skeletons", "Skins, tracks, followers and a ragdoll",
    [](Node& root) {
        // Upright edges at both sides, which keep falling bodies within the page.
        for (float side : {-62.0f, 62.0f}) root.Add<EdgeCollider>().SetPoints({{side, -110}, {side, 110}});
        AddGround(root, {{-62, 60}, {62, 60}});
        AddFigure(root, "shooter", "Archer_Blue", {-20, 60}, "walk").Owner().Add<Walker>();

        AddGround(root, {{-62, 5}, {62, 5}});
        const char* teams[] = {"Red", "Green", "Blue"};
        for (int i = 0; i < 3; ++i) {
            const std::string team = teams[i];
            SkeletonAnimation& archer = AddFigure(root, "shooter", ("Archer_" + team).c_str(),
                                                  {-42.0f + 30 * static_cast<float>(i), 5}, "idle_bow");
            // A pose wears one skin at a time, so the archer and the bow are put together into a
            // new one. Both names must exist in the data for each team, since the results are used
            // unchecked.
            auto both = std::make_shared<SkeletonSkin>("shooter_and_weapon_skins");
            both->Add(*archer.Data()->FindSkin("Archer_" + team));
            both->Add(*archer.Data()->FindSkin("Bow_" + team));
            archer.Pose()->SetSkin(both);
            if (i == 2) archer.Owner().Add<Marksman>();
            if (i != 1) continue;
            // The renderer is given the address of this material, which must therefore outlive the
            // function; a plain local would be gone when the page has been built.
            static Material outline("Outline");
            archer.SetSharedMaterial(&outline);
            archer.OwnMaterial().SetColor("_OutlineColor", Color::Hex(0xffffff));
        }
        SkeletonAnimation& laughing = AddFigure(root, "enemy", "Green", {46, 5}, "laugh");
        laughing.Owner().SetLocalEuler({0, 180, 0});
        AddVictim(laughing);

        AddGround(root, {{-62, -45}, {-25, -45}, {30, -85}, {62, -85}});
        SkeletonAnimation& hostage = AddFigure(root, "hostage", "Default", {50, -85}, "idle");
        hostage.Owner().SetLocalEuler({0, 180, 0});
        AddVictim(hostage);
        // Stands 7 before the edge of the slope. The push of (60, 25) in Victim::OnUpdate sends it
        // to the right, down towards the hostage.
        Victim& first = AddVictim(AddFigure(root, "enemy", "Red", {-32, -45}, "jeer"));
        if (Clock::IsDrivenByHand()) first.fallsAfter = 1.5f;
    },
    3);

// Half of the costumes, in turn in the colours of the teams, dancing in a canvas while the game's time stands still.
void ShowCostumes(Node& root, int half) {
    Clock::SetTimeScale(0);
    Node& canvas = Node::Create("canvas", &root);
    canvas.Add<RectTransform>();
    canvas.Add<Canvas>().SetViewCamera(root.GetBelow<Camera>());
    constexpr std::string_view teams[] = {"_Red", "_Blue", "_Green"};
    constexpr int columns = 6, rows = 6;
    int place = 0;
    for (const char* build : {"shooter", "shooter_thin", "shooter_fat"}) {
        auto* data = Assets::Load<SkeletonData>(std::string("skeletons/") + build);
        // Counts the costumes of one build and starts again for the next, while the place on the
        // page runs on through all builds.
        int costume = -1;
        for (const auto& skin : data->Skins()) {
            if (skin->Entries().size() < 12) continue;  // a weapon
            if (skin->Name().ends_with("_Red")) ++costume;
            // The counter goes up at each red skin, so a costume's red skin must be listed before
            // its other colours. The third costume, for example, has the number 2 and is shown in
            // "_Green".
            if (costume < 0 || !skin->Name().ends_with(teams[costume % 3])) continue;
            // Each half counts all costumes and only then drops those outside its 36 places, so
            // both agree on the numbers. Costume 40 is left out of the first half and gets place 4
            // in the second.
            const int at = place++ - half * columns * rows;
            if (at < 0 || at >= columns * rows) continue;
            Node& node = Node::Create(skin->Name(), &canvas);
            const auto column = static_cast<float>(at % columns), row = static_cast<float>(at / columns);
            node.Add<RectTransform>().SetAnchoredPosition({-500 + 200 * column, 660 - 330 * row});
            node.SetLocalScale({0.65f, 0.65f, 1});
            auto& figure = node.Add<SkeletonGraphic>();
            figure.SetData(data);
            figure.SetInitialSkin(skin->Name());
            figure.Initialize(true);
            constexpr const char* dances[] = {"dance_best_mates", "dance_dab", "dance_floss", "dance_jubilation"};
            // Adding the row shifts the dances from row to row. Down the first column the numbers
            // are 0, 3, 2, 1; without the shift they would only swap between 0 and 2.
            figure.State()->SetAnimation(0, dances[(at + at / columns) % 4], true);
        }
    }
}

const GalleryPage costumes("costumes", "Costumes, first half", [](Node& root) { ShowCostumes(root, 0); });
const GalleryPage moreCostumes("costumes_2", "Costumes, second half", [](Node& root) { ShowCostumes(root, 1); });

// Every animation of a kind, in rows.
void ShowAll(Node& root, const char* kind, const char* skin, std::initializer_list<const char*> weapons) {
    const auto* data = Assets::Load<SkeletonData>(std::string("skeletons/") + kind);
    if (!data) return;
    int place = 0;
    for (const auto& [name, clip] : data->Animations()) {
        // Six in a row: the animation with place 7 stands in the second column of the second row,
        // at (-31, 50).
        const Vector2 at(-51.0f + 20 * static_cast<float>(place % 6), 80 - 30 * static_cast<float>(place / 6));
        SkeletonAnimation& figure = AddFigure(root, kind, skin, at, name.c_str());
        figure.Owner().SetLocalScale({0.7f, 0.7f, 1});
        auto combined = std::make_shared<SkeletonSkin>("combined");
        combined->Add(*data->FindSkin(skin));
        for (const char* weapon : weapons) {
            const bool isGun = std::string_view(weapon) != "Bow_Blue";
            // Adds a weapon only where it suits the clip: the bow when the name has no "gun" in
            // it, any other weapon when it has. With an empty list the figure keeps its bare skin.
            if (isGun == (name.find("gun") != std::string::npos)) combined->Add(*data->FindSkin(weapon));
        }
        figure.Pose()->SetSkin(combined);
        ++place;
    }
}

const GalleryPage shooter("shooter", "Every animation of the shooter", [](Node& root) {
    ShowAll(root, "shooter", "Archer_Blue", {"Bow_Blue", "Gravity_Blue"});
});
const GalleryPage enemy("enemy", "Every animation of the enemies",
                        [](Node& root) { ShowAll(root, "enemy", "Red", {}); });
const GalleryPage hostage("hostage", "Every animation of the hostages",
                          [](Node& root) { ShowAll(root, "hostage", "Default", {}); });

}  // namespace
