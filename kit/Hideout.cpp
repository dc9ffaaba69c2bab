#include "Hideout.h"

#include "engine/base/Random.h"

using Engine::Tweens;

namespace Kit {

static const Engine::ComponentClass<Hideout> component("Hideout");

namespace {

constexpr Engine::Vector2 hidden{0, -330};

}  // namespace

void Hideout::Fields(Engine::FieldVisitor& visit) { FIELDS(body, bandit, hostage, key, stars); }

void Hideout::Act(const Engine::Ref<Engine::SkeletonGraphic>& figure, const char* animation) {
    figure->State()->SetAnimation(0, animation, true);
}

void Hideout::Invite(Guest who, float patience) {
    guest = who;
    isCaught = false;
    bandit->Owner().SetActive(who == Guest::Bandit);
    hostage->Owner().SetActive(who == Guest::Friend);
    key->SetActive(who == Guest::Key);
    auto& random = Engine::Random::Shared();
    if (who == Guest::Bandit) {
        bandit->SetInitialSkin(std::array{"Red", "Green", "Blue"}[static_cast<size_t>(random.Range(0, 3))]);
        bandit->Initialize(true);
        bandit->Pose()->FindSlot("mark")->SetAttachment("");  // there are no teams
        Act(bandit, random.Range(0, 2) == 0 ? "jeer" : "laugh");
    }
    if (who == Guest::Friend) Act(hostage, "idle_call");
    body->SetActive(true);
    Body().SetAnchoredPosition(hidden);
    Tweens::Kill(this);
    Tweens::MoveAnchored(Body(), {}, 0.2f).Id(this).Ease(Engine::Ease::OutBack);
    Leave(patience, 0.2f);
}

void Hideout::Leave(float delay, float seconds) {
    Tweens::MoveAnchored(Body(), hidden, seconds)
        .Id(this)
        .Delay(delay)
        .Ease(Engine::Ease::InBack)
        .OnComplete(this, [this] {
            guest = Guest::Nobody;
            body->SetActive(false);
        });
}

void Hideout::SendAway() {
    if (IsFree() || isCaught) return;
    isCaught = true;
    Tweens::Kill(this);
    Leave(0, 0.15f);
}

void Hideout::OnPointerDown(Engine::PointerEventData&) {
    if (IsFree() || std::exchange(isCaught, true)) return;
    Tweens::Kill(this);
    Body().SetAnchoredPosition({});
    if (guest == Guest::Bandit) Act(bandit, "pain");
    if (guest == Guest::Friend) Act(hostage, "pain");
    if (guest != Guest::Friend) stars->Play();
    Tweens::PunchScale(*body, {0.15f, -0.25f, 0}, 0.3f).Id(this);
    Leave(0.3f, 0.15f);
    OnCaught.Raise(guest);
}

void Hideout::OnDisabled() {
    Tweens::Kill(this);
    guest = Guest::Nobody;
    body->SetActive(false);
}

}  // namespace Kit
