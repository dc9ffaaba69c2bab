#pragma once

#include <string>

#include "engine/base/Event.h"

namespace Modules::General {

// Knows the player's consent. This edition registers none.
class IPrivacyManager {
public:
    virtual ~IPrivacyManager() = default;
    // Answers whether there is a page of terms and its address.
    virtual void GetTermsAndPolicyURI(Engine::Action<bool, const std::string&> callback) = 0;
    virtual bool IsPrivacyButtonAvailable() const = 0;
    virtual bool WasPersonalDataDeleted() const = 0;
};

}  // namespace Modules::General
