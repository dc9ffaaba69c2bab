#pragma once

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <set>
#include <sstream>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/base/Math.h"
#include "engine/storage/JsonReader.h"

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

    static const Attempts& All() {
        static const Attempts all = ReadAll();
        return all;
    }
    static const Attempt& Solution(const std::string& level) { return Find(All().solutions, level); }
    static const Fight& FightOf(const std::string& level) { return Find(All().fights, level); }

    void Fields(Engine::FieldVisitor& visit) { FIELDS(solutions, carelessness, fights); }

private:
    template <class T>
    static const T& Find(const std::vector<T>& all, const std::string& level) {
        const auto found = std::ranges::find(all, level, &T::level);
        if (found == all.end()) throw std::out_of_range("nobody knows how to win " + level);
        return *found;
    }
    static Attempts ReadAll() {
        std::set<std::filesystem::path> files;
        for (const auto& file : std::filesystem::directory_iterator(TRAZZLE_SOURCE "/tests/play/solutions"))
            files.insert(file.path());
        Attempts all;
        for (const auto& file : files) {
            std::ifstream stream(file);
            Attempts chapter;
            if (!Engine::JsonReader::ReadStrictly(std::string(std::istreambuf_iterator(stream), {}), chapter))
                throw std::runtime_error(file.string() + " cannot be read");
            std::ranges::move(chapter.solutions, std::back_inserter(all.solutions));
            std::ranges::move(chapter.carelessness, std::back_inserter(all.carelessness));
            std::ranges::move(chapter.fights, std::back_inserter(all.fights));
        }
        return all;
    }
};
