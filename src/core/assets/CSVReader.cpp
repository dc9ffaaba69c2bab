#include "core/assets/CSVReader.h"

#include <algorithm>
#include <fstream>

#include "core/assets/PathUtils.h"
#include "core/store/CustomDebug.h"

namespace Modules::General {

namespace {

constexpr std::string_view protectedComma = "\",\"";

std::string Replaced(std::string text, std::string_view from, std::string_view to) {
    for (size_t at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size()))
        text.replace(at, from.size(), to);
    return text;
}

}  // namespace

std::vector<std::string> CSVReader::SplitCsvGridByRows(std::string_view text) {
    std::vector<std::string> rows;
    for (size_t from = 0; from <= text.size();) {
        const size_t to = std::min(text.find('\n', from), text.size());
        const std::string_view row = text.substr(from, to - from);
        if (row.find(COMMENT_KEY) == std::string_view::npos) rows.emplace_back(row);
        from = to + 1;
    }
    return rows;
}

std::vector<std::string> CSVReader::SplitCsvLine(std::string_view given) {
    const std::string line = Replaced(std::string(given), "\"\"", "\"");
    std::vector<std::string> cells;
    for (size_t from = 0; from < line.size();) {
        size_t to = from;
        const auto isSeparator = [&line](size_t i) {
            return line[i] == ',' && (i == 0 || line[i - 1] != '"') && i + 1 < line.size();
        };
        while (to < line.size() && !isSeparator(to)) ++to;
        cells.push_back(Replaced(line.substr(from, to - from), protectedComma, ","));
        from = to + 1;
    }
    return cells;
}

CSVReader::Grid CSVReader::SplitCsvGrid(std::string_view text) {
    std::vector<std::vector<std::string>> rows;
    size_t width = 0;
    for (const std::string& row : SplitCsvGridByRows(text))
        width = std::max(width, rows.emplace_back(SplitCsvLine(row)).size());
    Grid grid(width + 1, std::vector<std::string>(rows.size() + 1));
    for (size_t row = 0; row < rows.size(); ++row) {
        for (size_t column = 0; column < rows[row].size(); ++column) grid[column][row] = rows[row][column];
    }
    return grid;
}

void CSVReader::DebugOutputGrid(const Grid& grid) {
    for (size_t row = 0; !grid.empty() && row + 1 < grid[0].size(); ++row) {
        if (grid[0][row].empty()) continue;
        std::string line;
        for (size_t column = 0; column + 1 < grid.size(); ++column) line += grid[column][row] + ", ";
        CustomDebug::Log(line);
    }
}

std::string CSVReader::GetJsonStringWithCsvFormat(std::string_view json) {
    return Replaced(Replaced(std::string(json), "\"", "\"\""), ",", protectedComma);
}

bool CSVReader::SaveCSV(const Engine::OrderedMap<std::string, std::string>& pairs, const std::string& path) {
    std::ofstream file(path);
    for (const auto& [key, value] : pairs) file << key << "," << value << "\n";
    file.close();
    return static_cast<bool>(file);
}

bool CSVReader::SaveLineToCSV(const std::string& key, const std::string& value, const std::string& fileName) {
    std::ofstream file("Assets/Resources/Texts/" + fileName + "." + PathUtils::CSV_EXTENSION, std::ios::app);
    file << key << "," << value << "\n";
    file.close();
    return static_cast<bool>(file);
}

}  // namespace Modules::General
