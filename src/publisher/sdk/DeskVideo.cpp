/*
 * Plays the desk's short film in place of a rewarded video. Show builds a node from the template,
 * and Play turns on one child of spots and fills the bar in unscaled time. When the bar is full,
 * the node is destroyed and the caller told.
 */
#include "publisher/sdk/DeskVideo.h"

#include "engine/animation/Tweens.h"
#include "engine/base/Random.h"
#include "engine/scene/Template.h"

namespace Vq {

static const Engine::ComponentClass<DeskVideo> deskVideo("DeskVideo");

void DeskVideo::Show(Engine::Action<> onEnded) {
    const auto* blueprint = Engine::Assets::Load<Engine::Node>("templates/desk_video");
    // Without the template the film counts as ended at once, so nobody waits in vain.
    if (!blueprint) return onEnded();
    Engine::Node& node = Engine::Instantiate(*blueprint);
    node.KeepAlive();
    node.Get<DeskVideo>()->Play(std::move(onEnded));
}

void DeskVideo::Play(Engine::Action<> onEnded) {
    // Never the same one twice in a row.
    static int last = -1;
    const int count = static_cast<int>(spots->ChildCount());
    // The step runs from 1 to count - 1 and so never leads back to the same child: with four, last
    // 3 and step 2 give 5 % 4 = 1.
    last =
        last < 0 ? Engine::Random::Shared().Range(0, count) : (last + Engine::Random::Shared().Range(1, count)) % count;
    spots->Children()[static_cast<size_t>(last)]->SetActive(true);
    Engine::Tweens::Fill(*bar, 1, Seconds).Ease(Engine::Ease::Linear).Unscaled().OnComplete(this, [this, onEnded] {
        Owner().Destroy();
        onEnded();
    });
}

}  // namespace Vq
