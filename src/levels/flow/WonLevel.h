#pragma once

namespace Trazzle {

// A level counts from the moment in which it is won: until it is finished a note on the disk says so, in case the
// program never gets there.
struct WonLevel {
    // The loaded one is won, with all that it has brought so far.
    static void Note();
    // Its last enemy has fallen, but its end has not come yet, which pays for it.
    static bool IsCelebrated();
    // The loaded game between two levels has paid: who comes back later goes on behind it, and isn't paid again. A game
    // that is itself a prize has its own way of being played once.
    static void NotePaidGame();
    // It is being finished.
    static void Forget();
    // Counts what an earlier run has won and could not finish. No level may be loaded.
    static void CatchUp();
};

}  // namespace Trazzle
