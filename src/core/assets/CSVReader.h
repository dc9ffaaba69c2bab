#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"

namespace Modules::General {

// Simple tables: a line for each row, commas between the cells. A line with "[@comment]" anywhere is left out.
class CSVReader {
public:
    static constexpr std::string_view COMMENT_KEY = "[@comment]";

    static std::vector<std::string> SplitCsvGridByRows(std::string_view text);
    // A comma right after a double quote belongs to the cell.
    static std::vector<std::string> SplitCsvLine(std::string_view line);
    // By column and then row. One more column and row than there are cells stay empty.
    using Grid = std::vector<std::vector<std::string>>;
    static Grid SplitCsvGrid(std::string_view text);
    // Writes the rows that begin with a text into the log.
    static void DebugOutputGrid(const Grid& grid);
    // Makes a JSON text fit into one cell; SplitCsvLine brings it back.
    static std::string GetJsonStringWithCsvFormat(std::string_view json);
    // Both give false when the file cannot be written.
    static bool SaveCSV(const Engine::OrderedMap<std::string, std::string>& pairs, const std::string& path);
    // For tools that run in the project's folder: adds a line to one of its text tables.
    static bool SaveLineToCSV(const std::string& key, const std::string& value, const std::string& fileName);
};

}  // namespace Modules::General
