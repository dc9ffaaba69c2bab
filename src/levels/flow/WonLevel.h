#pragma once

namespace Trazzle {
enum class LevelResult;

// A level counts from the moment in which it is won: until it is finished a note on the disk says so, in case the
// program never gets there.
struct WonLevel {
    // The loaded one has just been won.
    static void Note();
    // A game between levels has paid: it will not be played again.
    static void Note(LevelResult result);
    // It is being finished.
    static void Forget();
    // Counts what an earlier run has won and could not finish. No level may be loaded.
    static void CatchUp();
};

}  // namespace Trazzle
