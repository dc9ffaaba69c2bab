#pragma once

namespace Trazzle::Ua {

// All screens and popups of the game, and those to which they lead on, such as the menu behind a result.
void CloseScreens();

}  // namespace Trazzle::Ua
