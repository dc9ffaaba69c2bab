#pragma once

#include "engine/base/Enum.h"

namespace Engine {

// Keys by what is written on them. Those that write a character have its number; content goes by the names.
// clang-format off
enum class KeyCode {
    None = 0, RightMouse = 2, Backspace = 8, Tab = 9, Return = 13, Space = ' ', BackQuote = '`', Delete = 127,
    Escape = 27,  // also the back key
    Alpha0 = '0', Alpha1, Alpha2, Alpha3, Alpha4, Alpha5, Alpha6, Alpha7, Alpha8, Alpha9,
    A = 'a', B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    F1 = 0x4000003a, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Home = 0x4000004a, End = 0x4000004d, RightArrow = 0x4000004f, LeftArrow, DownArrow, UpArrow
};
// clang-format on
ENUM_NAMES(KeyCode, None, RightMouse, Backspace, Tab, Return, Escape, Space, Alpha0, Alpha1, Alpha2, Alpha3, Alpha4,
           Alpha5, Alpha6, Alpha7, Alpha8, Alpha9, BackQuote, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S,
           T, U, V, W, X, Y, Z, Delete, F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12, Home, End, RightArrow,
           LeftArrow, DownArrow, UpArrow)

}  // namespace Engine
