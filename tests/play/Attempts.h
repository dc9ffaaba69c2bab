#pragma once

#include <cstdio>
#include <sstream>
#include <stdexcept>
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

    // Throws when it is written otherwise.
    static std::vector<DrawnLine> Read(const std::string& drawings) {
        std::vector<DrawnLine> strokes(1);
        std::istringstream text(drawings);
        for (std::string word; text >> word;) {
            const bool isLast = word.back() == ';';
            if (isLast) word.pop_back();
            Engine::Vector2 point;
            char more;
            if (std::sscanf(word.c_str(), "%f,%f%c", &point.x, &point.y, &more) == 2) {
                strokes.back().points.push_back(point);
            } else if (std::sscanf(word.c_str(), "@%lf%c", &strokes.back().rest, &more) != 1) {
                throw std::invalid_argument("\"" + word +
                                            "\" is neither a point, such as 0,10, nor a rest, such as @1.5");
            }
            if (isLast) strokes.emplace_back();
        }
        for (const DrawnLine& stroke : strokes) {
            if (stroke.points.empty()) throw std::invalid_argument("a line has no points");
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
