#pragma once

namespace Kit {

// Hands the services to the queue that the loader starts.
void AddServices();

}  // namespace Kit
