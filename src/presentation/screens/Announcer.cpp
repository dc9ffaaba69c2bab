#include "presentation/screens/Announcer.h"

#include "presentation/effects/EffectManager.h"

namespace Trazzle::Announcer {

void Announcer::Show() {
    animatedObject->SetActive(true);
    FindPlace(*animatedObject, animation.endValue.x);
    if (!fxKey.empty()) EffectManager::Instance()->PlaySystemOnce(fxKey, animatedObject->Position());
    animation.Play({animatedObject.Get(), &Engine::Node::SetLocalScale}, this, {this, [this] { Hide(false); }});
}

void Announcer::Hide(bool) {
    Engine::Tweens::Kill(this);
    animatedObject->SetLocalScale(animation.beginValue);
    animatedObject->SetActive(false);
}

void AnnouncerHandler::Initialize() {
    for (const auto& announcer : announcers) {
        listening.To(announcer->OnReady, this, &AnnouncerHandler::Announcer_OnReady);
        announcer->Hide(true);
    }
}

void AnnouncerHandler::Deinitialize() {
    StopListening();
    for (const auto& announcer : announcers) announcer->Deinitialize();
}

void AnnouncerHandler::Announcer_OnReady(Announcer& readyAnnouncer) {
    for (const auto& announcer : announcers) announcer->Hide(true);
    readyAnnouncer.Show();
}

}  // namespace Trazzle::Announcer
