#pragma once

#include <sstream>
#include <string>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/Math.h"

// One line of the finger, in the world, and the seconds for which it rests before it lifts.
struct DrawnLine {
    std::vector<Engine::Vector2> points;
    double rest = 0;
};

// How somebody has played a level: "-32,-42 0,10 30,8" is a line, "@1.5" behind it a rest, and a semicolon ends it
// before the line of the next shooter.
struct Attempt {
    std::string level;
    std::string idea;
    std::string drawings;

    static std::vector<DrawnLine> Read(const std::string& drawings) {
        std::vector<DrawnLine> strokes(1);
        std::istringstream text(drawings);
        for (std::string word; text >> word;) {
            if (word.front() == '@') {
                strokes.back().rest = std::stod(word.substr(1));
            } else {
                strokes.back().points.push_back({std::stof(word), std::stof(word.substr(word.find(',') + 1))});
            }
            if (word.back() == ';') strokes.emplace_back();
        }
        return strokes;
    }
    std::vector<DrawnLine> Strokes() const { return Read(drawings); }

    void Fields(Engine::FieldVisitor& visit) { FIELDS(level, idea, drawings); }
};

// How a boss is beaten. Each stage takes a shot at him, and for each colour of his rockets one along their lines.
struct Fight {
    std::string level;
    std::vector<std::string> stages;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(level, stages); }
};

// What is known of all levels. It stands in "solutions", a file for each chapter.
struct Attempts {
    std::vector<Attempt> solutions;     // each wins its level
    std::vector<Attempt> carelessness;  // each costs a friend
    std::vector<Fight> fights;

    static const Attempts& All();
    // These throw when nobody knows how the level is won.
    static const Attempt& Solution(const std::string& level);
    static const Fight& FightOf(const std::string& level);

    void Fields(Engine::FieldVisitor& visit) { FIELDS(solutions, carelessness, fights); }
};
