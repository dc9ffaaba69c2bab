#pragma once

#include "engine/ui/UiImage.h"

namespace Vq {

// What a desk shows for a rewarded video: three seconds for something that nobody needs. It ends by itself.
class DeskVideo final : public Engine::Component {
public:
    static constexpr float Seconds = 3;

    static void Show(Engine::Action<> onEnded);

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(spots, bar); }

private:
    void Play(Engine::Action<> onEnded);

    Engine::Ref<Engine::Node> spots;  // one of its children is shown
    Engine::Ref<Engine::UiImage> bar;
};

}  // namespace Vq
