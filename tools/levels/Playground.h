#pragma once

#include <functional>
#include <string>

#include "play/Attempts.h"

// The running game, unseen, in which one level after the other is played by hand.
class Playground {
public:
    enum class End { Open, Won, LostFriend, Missed, Broken };
    struct Outcome {
        End end = End::Open;
        float seconds = 0;  // from the first touch to the last foe
    };
    // Called at moments worth a picture.
    using Photographer = std::function<void(const char* moment)>;

    Playground();
    ~Playground();

    // False when there is no such level.
    static bool Load(const std::string& level);
    // Works in copies of this process, of which so many run at a time. Nothing here changes by it.
    static void InCopies(size_t count, int jobs, const std::function<void(size_t number)>& work);
    // Plays the loaded level in copies.
    static std::vector<Outcome> PlayAll(const std::vector<std::vector<DrawnLine>>& attempts, int jobs);
    static Outcome Play(const std::vector<DrawnLine>& strokes, const Photographer& photographer = {});
    static void SavePicture(const std::string& file);
    static void Frames(double seconds);

private:
    static void Draw(const DrawnLine& stroke);
    static bool IsAtRest();

    std::string folder;
};
