/*
 * Makes the service container on the first call and hands out the same one afterwards.
 */
#include "core/ioc/Services.h"

namespace Modules::General {

Foundation::Ioc::IServiceContainer& Services::Container() {
    static Foundation::Ioc::ServiceContainer& container = *new Foundation::Ioc::ServiceContainer;  // never taken down
    return container;
}

}  // namespace Modules::General
