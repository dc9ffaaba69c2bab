#pragma once

#include "core/init/ScriptableSingleton.h"

namespace Trazzle {

// Where the game asks for the time.
class TimeServerSettings final : public Modules::General::ScriptableSingleton<TimeServerSettings> {
public:
    // Empty while there is no server.
    std::string RequestAddress() const;

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(baseAddress); }

private:
    std::string baseAddress;
};

}  // namespace Trazzle
