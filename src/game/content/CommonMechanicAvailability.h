#pragma once

#include <string>

#include "core/store/CustomPlayerPrefs.h"

namespace Trazzle {

class IUaAbTestMechanic {
public:
    virtual ~IUaAbTestMechanic() = default;
    virtual bool IsMechanicAvailable() const = 0;
    virtual bool WasAvailabilityChanged() const = 0;
    virtual void ChangeMechanicAvailability(bool isAvailable) = 0;
    virtual void ResetAvailability() = 0;
};

// What a developer said of one mechanic. Features ask here first, and take their remote value when nothing was said.
class CommonMechanicAvailability final : public IUaAbTestMechanic {
public:
    explicit CommonMechanicAvailability(std::string key) : key(std::move(key)) {}

    bool IsMechanicAvailable() const override { return Prefs::GetBool(key); }
    bool WasAvailabilityChanged() const override { return Prefs::HasKey(key); }
    void ChangeMechanicAvailability(bool isAvailable) override { Prefs::SetBool(key, isAvailable); }
    void ResetAvailability() override { Prefs::DeleteKey(key); }

    bool IsAvailable(bool remoteValue) const { return WasAvailabilityChanged() ? IsMechanicAvailable() : remoteValue; }

private:
    using Prefs = Modules::General::CustomPlayerPrefs;
    std::string key;
};

}  // namespace Trazzle
