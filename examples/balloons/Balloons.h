#pragma once

namespace Balloons {

// Opens the first scene and begins in the menu.
void Open();

}  // namespace Balloons
