#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Event.h"

namespace Foundation::Ioc {
class IServiceContainer;
}

namespace Modules::General {

enum class InitializationStatus { None = 0, Success = 1, Failed = 2, Warning = 3 };
ENUM_NAMES(InitializationStatus, None, Success, Failed, Warning)

// A module service that the initialization queue brings into being.
class IRegisterable {
public:
    virtual ~IRegisterable() = default;
    // Lower ones register earlier.
    virtual int Order() const = 0;
    virtual int ServiceId() const = 0;
    // Calls exactly one of the two, now or later.
    virtual void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                          Engine::Action<IRegisterable&, InitializationStatus> onErrorCallback) = 0;
};

}  // namespace Modules::General
