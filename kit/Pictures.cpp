#include "Pictures.h"

#include "core/init/Scheduler.h"
#include "engine/render/Texture.h"

using Modules::General::Scheduler;

namespace Kit {

namespace {

constexpr std::array pages{"art/ui/page0",     "art/characters/page0", "art/wheel/page0",
                           "art/market/page0", "art/particles/page0",  "kit/chests/page0"};

}  // namespace

void Pictures::Register(Foundation::Ioc::IServiceContainer&, Engine::Action<> onCompleteCallback,
                        Engine::Action<IRegisterable&, Modules::General::InitializationStatus>) {
    onComplete = std::move(onCompleteCallback);
    Scheduler::Instance().ScheduleMethod(this, {this, &Pictures::BringNext});
}

void Pictures::BringNext() {
    if (const auto* page = Engine::Assets::Load<Engine::Texture>(pages[brought])) page->Handle();
    if (++brought < pages.size()) return;
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    onComplete();
}

}  // namespace Kit
