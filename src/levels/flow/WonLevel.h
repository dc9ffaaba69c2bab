#pragma once

namespace Trazzle {

// A level counts from the moment in which it is won: until it is finished a note on the disk says so, in case the
// program never gets there.
struct WonLevel {
    // The loaded one has just been won.
    static void Note();
    // It is being finished.
    static void Forget();
    // Counts what an earlier run has won and could not finish. No level may be loaded.
    static void CatchUp();
};

}  // namespace Trazzle
