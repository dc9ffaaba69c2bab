#pragma once

#include "core/ioc/EventAggregator.h"
#include "core/ioc/FluentDescriptor.h"

// A host has a container and an event hub of its own, of the same make as those that the modules share.
namespace Modules::Vantor::Ioc {

using namespace Foundation::Ioc;

// Here an event reaches only those who asked for exactly its class, and nobody may come or go while it is published.
class EventAggregator final : public Foundation::Ioc::EventAggregator {
public:
    EventAggregator()
        : Foundation::Ioc::EventAggregator({.SendsDerivedEvents = false, .AllowsChangesWhilePublishing = false}) {}
};

}  // namespace Modules::Vantor::Ioc
