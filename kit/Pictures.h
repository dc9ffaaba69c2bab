#pragma once

#include "core/ioc/IRegisterable.h"

namespace Kit {

// Brings the pictures of the first screens to the graphics card while the loader moves, one a frame.
class Pictures final : public Engine::Tracked, public Modules::General::IRegisterable {
public:
    int Order() const override { return 1000; }
    int ServiceId() const override { return 1000; }
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<IRegisterable&, Modules::General::InitializationStatus> onErrorCallback) override;

private:
    void BringNext();

    Engine::Action<> onComplete;
    size_t brought = 0;
};

}  // namespace Kit
