#pragma once

#include "core/init/ScriptableSingleton.h"

namespace Qe {

// What the publisher's layer needs to know and nobody should build in.
class PublisherSettings final : public Modules::General::ScriptableSingleton<PublisherSettings> {
public:
    // Asked side by side for the date; none: the device's clock serves.
    std::vector<std::string> dateUrls;
    std::vector<std::string> testProjectIds;

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(dateUrls, testProjectIds); }
};

}  // namespace Qe
