#include "engine/animation/Animator.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/FieldCopy.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentMethods.h"
#include "engine/scene/FrameLoop.h"
#include "engine/storage/ContentCheck.h"

namespace Engine {

namespace {

// More in one go is a circle of ways that are all open.
constexpr int mostWaysAtOnce = 32;

// In the order in which they were enabled; gaps close at the end of a pass.
std::vector<Animator*>& Running() {
    static std::vector<Animator*> running;
    return running;
}

void AdvanceAll(float scaled) {
    const float unscaled = Clock::UnscaledDeltaTime();
    for (size_t i = 0, count = Running().size(); i < count; ++i) {
        if (Animator* animator = Running()[i]) animator->Advance(animator->IsUnscaled() ? unscaled : scaled);
    }
    std::erase(Running(), nullptr);
}

size_t PlaceOf(const std::vector<std::string>& names, std::string_view name) {
    return static_cast<size_t>(std::find(names.begin(), names.end(), name) - names.begin());
}

const ComponentClass<Animator> component("Animator");

const ContentCheck check([](Animator& animator, ContentCheck::Problems& problems) {
    if (animator.Controller()) problems = animator.Controller()->ProblemsOn(animator.Owner());
});

}  // namespace

void Animator::Start() { FrameLoop::At(Phase::Animate).Add(&AdvanceAll); }
void Animator::Stop() { FrameLoop::At(Phase::Animate).Remove(&AdvanceAll); }

void Animator::Fields(FieldVisitor& visit) {
    FIELDS(controller);
    visit("unscaled", isUnscaled);
    FIELDS(keepsState);
}

void Animator::SetController(AnimatorController* value) {
    if (value == controller.Get()) return;
    pose.Unbind();
    for (Behaviour& behaviour : behaviours) Retire(std::move(behaviour.object));
    behaviours.clear();
    controller = value;
    triggers.clear();
    bools.clear();
    Restart();
    Await();
}

// Parameters

uint8_t* Animator::FindTrigger(std::string_view name) {
    const size_t count = controller ? controller->Triggers().size() : 0;
    const size_t place = controller ? PlaceOf(controller->Triggers(), name) : 0;
    if (place == count) {
        Log::Once(LogType::Warning, "The animator of " + Name() + " has no trigger \"" + std::string(name) + "\"");
        return nullptr;
    }
    triggers.resize(count);
    return &triggers[place];
}

void Animator::SetTrigger(std::string_view name) {
    uint8_t* trigger = FindTrigger(name);
    if (!trigger) return;
    *trigger = true;
    Await();
}

void Animator::ResetTrigger(std::string_view name) {
    if (uint8_t* trigger = FindTrigger(name)) *trigger = false;
}

void Animator::SetBool(std::string_view name, bool value) {
    const size_t count = controller ? controller->Bools().size() : 0;
    const size_t place = controller ? PlaceOf(controller->Bools(), name) : 0;
    if (place == count) {
        Log::Once(LogType::Warning, "The animator of " + Name() + " has no bool \"" + std::string(name) + "\"");
        return;
    }
    bools.resize(count);
    bools[place] = value;
    Await();
}

bool Animator::GetBool(std::string_view name) const {
    const size_t place = controller ? PlaceOf(controller->Bools(), name) : 0;
    return place < bools.size() && bools[place];
}

std::vector<std::string> Animator::TriggerNames() const {
    return controller ? controller->Triggers() : std::vector<std::string>();
}

bool Animator::IsSet(std::string_view condition) const {
    if (condition.starts_with('!')) return !GetBool(condition.substr(1));
    const size_t place = PlaceOf(controller->Triggers(), condition);
    return place < controller->Triggers().size() ? place < triggers.size() && triggers[place] : GetBool(condition);
}

// States

std::string_view Animator::State() const { return Current() ? std::string_view(Current()->name) : std::string_view(); }

const AnimatorState* Animator::Current() const {
    return controller && state >= 0 ? &controller->States()[static_cast<size_t>(state)] : nullptr;
}

const Clip* Animator::CurrentClip() const { return Current() ? controller->Clips().Find(Current()->clip) : nullptr; }

const std::vector<Animator::Behaviour>& Animator::OwnBehaviours() {
    if (!behaviours.empty() || !controller) return behaviours;
    FieldTape tape;
    for (size_t i = 0; i < controller->States().size(); ++i) {
        for (const auto& authored : controller->States()[i].behaviours) {
            if (!authored) continue;
            std::shared_ptr<StateBehaviour> own =
                Classes<StateBehaviour>::Make(Classes<StateBehaviour>::NameOf(*authored));
            tape.Record(*authored);
            tape.Play(*own);
            behaviours.push_back({static_cast<int>(i), std::move(own)});
        }
    }
    return behaviours;
}

void Animator::Tell(int told, void (StateBehaviour::*what)(Animator&)) {
    OwnBehaviours();
    const Ref<AnimatorController> whose = controller;
    for (size_t i = 0; i < behaviours.size() && controller == whose; ++i) {
        const Behaviour behaviour = behaviours[i];
        if (behaviour.state == told) Guarded("state of an animator", [&] { (behaviour.object.get()->*what)(*this); });
    }
}

void Animator::Play(std::string_view name) {
    const int next = controller ? controller->FindState(name) : -1;
    if (next < 0) {
        Log::Once(LogType::Warning, "The animator of " + Name() + " has no state \"" + std::string(name) + "\"");
        return;
    }
    Enter(next, 0);
    Await();
}

// Callbacks may change the state again, or end this animator. Then theirs is the last word.
void Animator::Enter(int next, float seconds) {
    const int former = std::exchange(state, next);
    const bool wasTold = std::exchange(isEntryTold, false);
    const uint32_t change = ++changes;
    time = 0;
    fade = seconds;
    isStill = false;
    if (wasTold) Tell(former, &StateBehaviour::OnExit);
    if (changes != change) return;
    isEntryTold = true;
    Tell(state, &StateBehaviour::OnEnter);
}

bool Animator::IsOpen(const StateTransition& way, bool isPlayedOut) const {
    const Clip* clip = CurrentClip();
    const float exitTime = clip ? way.ExitTime() * clip->duration : 0;
    if (!isPlayedOut && time < exitTime) return false;
    return std::all_of(way.when.begin(), way.when.end(), [this](const std::string& name) { return IsSet(name); });
}

const StateTransition* Animator::OpenWay(bool isPlayedOut) const {
    for (const auto* ways : {&controller->FromAny(), &Current()->transitions}) {
        for (const StateTransition& way : *ways) {
            if (IsOpen(way, isPlayedOut)) return &way;
        }
    }
    return nullptr;
}

bool Animator::TakeWay(bool isPlayedOut) {
    if (!controller || controller->States().empty()) return false;
    if (state < 0) {
        Enter(0, 0);
        return true;
    }
    for (const std::string& name : Current()->ignores) ResetTrigger(name);
    const StateTransition* way = OpenWay(isPlayedOut);
    const int next = way ? controller->FindState(way->to) : -1;
    if (next < 0) return false;
    // The next clip begins with the pose of this state, even if nobody has seen it.
    if (isPlayedOut || shownChange != changes) ShowPose();
    for (const std::string& name : way->when) {
        const size_t place = PlaceOf(controller->Triggers(), name);
        if (place < triggers.size()) triggers[place] = false;
    }
    Enter(next, way->fade);
    return true;
}

// A callback may have sent the machine back to its beginning, with its node inactive: then it is over for now.
void Animator::TakeWays() {
    for (int i = 0; i < mostWaysAtOnce; ++i) {
        if (!TakeWay(false) || state < 0) return;
    }
    Log::Once(LogType::Error, "The states of " + controller->Path() + " lead in a circle without taking time");
}

// Time

void Animator::Advance(float seconds) {
    if (!controller || isStill) return;
    TakeWays();
    if (seconds > 0) {
        PlayClip(seconds);
        TakeWays();
    }
    ShowPose();
}

void Animator::PlayClip(float seconds) {
    if (!Current()) return;
    const Clip* clip = CurrentClip();
    const float tooLong = clip && clip->isLooping ? clip->duration * 64 : 0;
    if (tooLong > 0 && time > tooLong) time -= tooLong / 2;  // or the steps would get lost in it
    const float before = time;
    time += seconds * Current()->speed;
    if (clip) CallEvents(*clip, before, time);
}

// Those at 0 come with the first time that passes.
void Animator::CallEvents(const Clip& clip, float from, float to) {
    if (clip.events.empty()) return;
    const uint32_t change = changes;
    const float length = clip.isLooping && clip.duration > 0 ? clip.duration : std::numeric_limits<float>::infinity();
    for (int round = static_cast<int>(from / length); round <= static_cast<int>(to / length); ++round) {
        for (const ClipEvent& event : clip.events) {
            const float moment = round == 0 ? event.time : event.time + length * static_cast<float>(round);
            const bool isDue = (moment > from || (moment == 0 && from == 0)) && moment <= to;
            if (isDue) Call(event);
            if (changes != change) return;
        }
    }
}

void Animator::Call(const ClipEvent& event) {
    bool isHeard = false;
    for (size_t i = 0; i < Owner().Components().size(); ++i)
        isHeard |= Methods::Call(*Owner().Components()[i], event.call, event.argument);
    if (!isHeard) Log::Once(LogType::Warning, "Nothing on " + Name() + " has a method \"" + event.call + "\"");
}

void Animator::ShowPose() {
    if (!Current()) return;
    if (!pose.IsBound()) pose.Bind(Owner(), *controller);
    if (std::exchange(shownChange, changes) != changes) pose.Enter(CurrentClip());
    const Clip* clip = CurrentClip();
    const float duration = clip ? clip->duration : 0;
    pose.Show(clip && clip->isLooping && duration > 0 ? std::fmod(time, duration) : time,
              time < fade ? time / fade : 1);
    isStill = IsAtRest();
}

// Whether nothing can happen any more until somebody sets something.
bool Animator::IsAtRest() const {
    const Clip* clip = CurrentClip();
    const float duration = clip ? clip->duration : 0;
    if (time < std::max(duration, fade) || (clip && clip->isLooping)) return false;
    const auto isDecided = [=, this](const StateTransition& way) { return time >= way.ExitTime() * duration; };
    const auto& ways = Current()->transitions;
    return std::all_of(ways.begin(), ways.end(), isDecided);
}

// Coming and going

void Animator::OnEnabled() {
    Running().push_back(this);
    Await();
}

void Animator::OnDisabled() {
    std::replace(Running().begin(), Running().end(), this, static_cast<Animator*>(nullptr));
    const bool isEnding = IsDestroying() || Owner().IsDestroying();
    if (!isEnding && (Owner().IsActive() || keepsState)) return;
    if (!isEnding) PlayOut();
    Restart();
}

void Animator::Await() {
    isStill = false;
    if (isAwaited || Owner().IsPrototype()) return;
    isAwaited = true;
    FrameLoop::BeforeDrawing({this, &Animator::Settle});
}

void Animator::Settle() {
    isAwaited = false;
    if (IsRunning()) {
        Advance(0);
    } else if (IsEnabled() && !Owner().IsActive() && !Owner().IsDestroying()) {
        PlayOut();
    }
}

// Goes on to where it would come to rest. A circle of states has no such place; then one round will do.
void Animator::PlayOut() {
    const bool isAnythingSet = std::find(triggers.begin(), triggers.end(), true) != triggers.end();
    if (!controller || (state < 0 && !isAnythingSet)) return;
    for (size_t i = 0; i < 2 * controller->States().size(); ++i) {
        if (const Clip* clip = CurrentClip()) time = std::max(time, clip->duration);
        if (!TakeWay(true) || state < 0) break;
    }
}

void Animator::Restart() {
    state = -1;
    isEntryTold = false;
    isStill = false;
    ++changes;
    std::fill(triggers.begin(), triggers.end(), false);
}

}  // namespace Engine
