#pragma once

namespace Trazzle {

// A level counts from the moment in which it is won: until it is finished a note on the disk says so, in case the
// program never gets there.
struct WonLevel {
    // The last enemy of the loaded one has fallen. It is paid at its end, or when an earlier run is caught up with.
    static void NoteVictory();
    // That end has not come yet.
    static bool IsCelebrated();
    // The loaded one has just been won.
    static void Note();
    // The loaded game between two levels has paid: who comes back later goes on behind it, and isn't paid again. A game
    // that is itself a prize has its own way of being played once.
    static void NotePaidGame();
    // It is being finished.
    static void Forget();
    // Counts what an earlier run has won and could not finish. No level may be loaded.
    static void CatchUp();
};

}  // namespace Trazzle
