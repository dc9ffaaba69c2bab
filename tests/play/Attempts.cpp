#include "Attempts.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <set>
#include <stdexcept>

#include "engine/storage/JsonReader.h"

namespace {

template <class T>
const T& Find(const std::vector<T>& all, const std::string& level) {
    const auto found = std::ranges::find(all, level, &T::level);
    if (found == all.end()) throw std::out_of_range("nobody knows how to win " + level);
    return *found;
}

Attempts ReadAll() {
    std::set<std::filesystem::path> files;
    for (const auto& file : std::filesystem::directory_iterator(TRAZZLE_SOLUTIONS)) files.insert(file.path());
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

}  // namespace

const Attempts& Attempts::All() {
    static const Attempts all = ReadAll();
    return all;
}

const Attempt& Attempts::Solution(const std::string& level) { return Find(All().solutions, level); }
const Fight& Attempts::FightOf(const std::string& level) { return Find(All().fights, level); }
