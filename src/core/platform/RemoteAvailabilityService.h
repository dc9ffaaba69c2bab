#pragma once

#include "core/ioc/IRegisterable.h"

namespace Modules::General {

// Says whether the application may run here at all.
class IRemoteAvailability {
public:
    virtual ~IRemoteAvailability() = default;
    virtual bool IsApplicationEnabled() const = 0;
};

// Stops the initialization queue when the remote data forbid the application to run.
class RemoteAvailabilityService final : public Engine::Tracked, public IRegisterable {
public:
    int Order() const override { return 3; }
    int ServiceId() const override { return 101; }
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<IRegisterable&, InitializationStatus> onErrorCallback) override;
};

}  // namespace Modules::General
