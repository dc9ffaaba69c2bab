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
    // Rows of cells.
    static std::vector<std::vector<std::string>> SplitCsvGrid(std::string_view text);
    // Makes a JSON text fit into one cell; SplitCsvLine brings it back.
    static std::string GetJsonStringWithCsvFormat(std::string_view json);
    // False when the file cannot be written.
    static bool SaveCSV(const Engine::OrderedMap<std::string, std::string>& pairs, const std::string& path);
};

}  // namespace Modules::General
