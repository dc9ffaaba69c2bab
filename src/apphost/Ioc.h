#pragma once

#include "core/ioc/EventAggregator.h"
#include "core/ioc/FluentDescriptor.h"

// The container and the events of a host: the same that the modules share, and their own objects.
namespace Modules::Vantor::Ioc {

using namespace Foundation::Ioc;

// Here an event reaches only those who asked for exactly its class, and nobody may come or go while it is published.
class EventAggregator final : public Foundation::Ioc::EventAggregator {
public:
    EventAggregator()
        : Foundation::Ioc::EventAggregator({.SendsDerivedEvents = false, .AllowsChangesWhilePublishing = false}) {}
};

}  // namespace Modules::Vantor::Ioc
