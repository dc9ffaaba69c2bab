#include "SkinSheets.h"

#include <fstream>
#include <regex>
#include <sstream>
#include <stdexcept>
#include <thread>

#include "engine/base/PercentCode.h"
#include "engine/net/WebRequest.h"
#include "game/types/ShooterAimingType.h"
#include "game/types/SkinTypes.h"
#include "game/types/WeaponType.h"

namespace fs = std::filesystem;
using namespace Trazzle;

namespace {

std::string ReadFile(const fs::path& path) {
    std::ifstream file(path);
    if (!file) throw std::runtime_error("cannot read " + path.string());
    std::ostringstream text;
    text << file.rdbuf();
    return text.str();
}

std::vector<std::string> Split(const std::string& text, char mark) {
    std::vector<std::string> parts;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, mark);) parts.push_back(part);
    if (!text.empty() && text.back() == mark) parts.emplace_back();
    return parts;
}

// The lines below the header, up to the first empty one.
std::vector<std::vector<std::string>> Rows(const std::string& text) {
    std::vector<std::vector<std::string>> rows;
    std::istringstream stream(text);
    std::string line;
    std::getline(stream, line);
    while (std::getline(stream, line)) {
        if (!line.empty() && line.back() == '\r') line.pop_back();
        if (line.empty()) break;
        rows.push_back(CSVParseUtility::ParseRowsToArray(line));
    }
    return rows;
}

template <class E>
std::string Member(const std::string& name) {
    if (Engine::ParseEnum<E>(name)) return name;
    throw std::runtime_error("\"" + name + "\" is no value of its column");
}

// Small records stay on one line.
std::string Print(const nlohmann::ordered_json& value, size_t indent = 0) {
    const std::string flat = value.dump(-1, ' ', false);
    if (!value.is_structured() || indent + flat.size() <= 110) {
        std::string spaced;
        bool isText = false;
        for (size_t i = 0; i < flat.size(); ++i) {
            if (flat[i] == '"' && (i == 0 || flat[i - 1] != '\\')) isText = !isText;
            spaced += flat[i];
            if (!isText && (flat[i] == ',' || flat[i] == ':')) spaced += ' ';
        }
        return spaced;
    }
    const std::string edge(indent + 4, ' ');
    std::string lines;
    for (const auto& [key, each] : value.items()) {
        lines += lines.empty() ? "\n" : ",\n";
        lines += edge + (value.is_object() ? "\"" + key + "\": " : "") + Print(each, indent + 4);
    }
    const char* ends = value.is_object() ? "{}" : "[]";
    return ends[0] + lines + "\n" + std::string(indent, ' ') + ends[1];
}

}  // namespace

// Sheets

void CSVDownloader::ReadDataAsync(const std::string& documentId, int sheetId,
                                  const std::function<void(const std::string&)>& completed) const {
    Engine::WebRequest::Options options;
    options.url = host + "/spreadsheets/d/" + Engine::PercentEncode(documentId) +
                  "/export?format=csv&gid=" + std::to_string(sheetId);
    const auto request = Engine::WebRequest::Send(options);
    while (!request->IsDone()) std::this_thread::sleep_for(std::chrono::milliseconds(10));
    if (!request->IsSuccess())
        throw std::runtime_error("the sheet did not come: " + std::to_string(request->Status()) + request->Error());
    completed(request->Text());
}

void CSVDownloader::DownloadDataAsync(const std::string& documentId, const fs::path& file, int sheetId,
                                      const std::function<void()>& completed) const {
    ReadDataAsync(documentId, sheetId, [&file](const std::string& text) { std::ofstream(file) << text; });
    completed();
}

std::vector<std::string> CSVParseUtility::ParseRowsToArray(const std::string& line) { return Split(line, ','); }
std::vector<std::string> CSVParseUtility::ParseToArray(const std::string& cell) { return Split(cell, '/'); }

std::vector<int> CSVParseUtility::ParseToIntArray(const std::string& cell) {
    std::vector<int> numbers;
    for (const std::string& part : ParseToArray(cell)) {
        size_t end = 0;
        numbers.push_back(std::stoi(part, &end));
        if (end != part.size()) throw std::invalid_argument("\"" + part + "\" is no number");
    }
    return numbers;
}

void FileUtility::ReadFileByLines(const std::function<void(const std::string&)>& callback, const fs::path& path,
                                  int linesToSkip) {
    std::istringstream text(ReadFile(path));
    for (std::string line; std::getline(text, line);) {
        if (linesToSkip-- <= 0) callback(line);
    }
    std::printf("Done import common data from file: %s\n", path.c_str());
}

// Tables

void SkinSheet::ReimportContent(const std::string& text) {
    std::vector<File> files;
    if (FillsEnum()) files.push_back(FillSkinsTypeEnum(text));
    files.push_back(ParseDataFromString(text, FillsEnum() ? files.front().text : ReadFile(EnumFile())));
    WriteAll(files);
    std::printf("<color=green> Reimorted data for %s </color>\n", SettingsName());
}

SkinSheet::File SkinSheet::FillSkinsTypeEnum(const std::string& text) const {
    std::string source = ReadFile(EnumFile());
    const std::string name = EnumName();
    const std::regex body("enum class " + name + " \\{([^}]*)\\}");
    const std::regex list("ENUM_NAMES\\(" + name + ",([^)]*)\\)");
    for (const auto& cells : Rows(text)) {
        static const std::regex identifier("[A-Za-z_][A-Za-z0-9_]*");
        if (cells.empty() || !std::regex_match(cells[0], identifier))
            throw std::runtime_error("\"" + (cells.empty() ? "" : cells[0]) + "\" cannot be the name of a look");
        std::smatch members;
        if (!std::regex_search(source, members, body)) throw std::runtime_error("there is no " + name);
        if (std::regex_search(members[1].first, members[1].second, std::regex("\\b" + cells[0] + " ="))) continue;
        int highest = -1;
        const std::string values = members[1];
        const std::regex number("= (\\d+)");
        for (std::sregex_iterator each(values.begin(), values.end(), number), end; each != end; ++each)
            highest = std::max(highest, std::stoi((*each)[1]));
        const auto append = [&source](const std::regex& place, const std::string& added) {
            std::smatch found;
            if (!std::regex_search(source, found, place)) throw std::runtime_error("the list of names is missing");
            const std::string inside = found[1];
            const size_t last = inside.find_last_not_of(" \n") + 1;
            source.insert(static_cast<size_t>(found.position(1)) + last, added);
        };
        append(body, ",\n    " + cells[0] + " = " + std::to_string(highest + 1));
        append(list, ",\n           " + cells[0]);
    }
    return {EnumFile(), source};
}

SkinSheet::File SkinSheet::ParseDataFromString(const std::string& text, const std::string& enumSource) const {
    const fs::path path = project / "content/settings" / (std::string(SettingsName()) + ".settings.json");
    Json table = Json::parse(ReadFile(path));
    std::smatch members;
    if (!std::regex_search(enumSource, members, std::regex("enum class " + std::string(EnumName()) + " \\{([^}]*)\\}")))
        throw std::runtime_error("there is no " + std::string(EnumName()));
    const std::string known = members[1];
    Json data = Json::array();
    Json visuals = Json::array();
    for (const Cells& cells : Rows(text)) {
        if (known.find(" " + cells[0] + " =") == std::string::npos) {
            std::fprintf(stderr,
                         "<color=red>Parse error. Can't find %s type %sAre you forget to add skin type? </color>\n",
                         Kind(), cells[0].c_str());
            continue;
        }
        try {
            Row row = ReadRow(cells);
            AddData(data, std::move(row.data));
            visuals.push_back(std::move(row.visual));
        } catch (const std::exception& error) {
            throw std::runtime_error("row " + cells[0] + ": " + error.what());
        }
    }
    if (data.empty()) throw std::runtime_error("the sheet has no looks");
    table[DataField()] = std::move(data);
    table["visualInfo"] = std::move(visuals);
    return {path, Print(table) + "\n"};
}

std::string SkinSheet::FindAsset(const std::string& folder, const std::string& name, const char* ending) const {
    if (name.empty() || name.find("..") != std::string::npos) return {};
    return fs::exists(project / "content" / folder / (name + ending)) ? folder + "/" + name : std::string();
}

void SkinSheet::SetSprite(Json& record, const char* field, const std::string& folder, const std::string& name) const {
    if (const std::string found = FindAsset(folder, name, ".svg"); !found.empty()) record[field] = found;
}

// First beside their places, so that a full disk spoils nothing.
void SkinSheet::WriteAll(const std::vector<File>& files) {
    const auto beside = [](const File& file) { return file.path.string() + ".new"; };
    for (const File& file : files) {
        std::ofstream written(beside(file));
        written << file.text;
        if (written.flush()) continue;
        for (const File& each : files) fs::remove(beside(each));
        throw std::runtime_error("cannot write " + file.path.string());
    }
    for (const File& file : files) fs::rename(beside(file), file.path);
}

// Rows

SkinSheet::Row ShooterSkinsSheet::ReadRow(const Cells& cells) const {
    Row row;
    row.data = {{"type", cells.at(0)},
                {"skeletonType", Member<SkinSkeletonType>(cells.at(1))},
                {"genderType", Member<LevelTargetGenderType>(cells.at(3))},
                {"skinsData", Json::array({Json::array({"None", cells.at(4)}), Json::array({"Red", cells.at(4)}),
                                           Json::array({"Blue", cells.at(5)}), Json::array({"Green", cells.at(6)}),
                                           Json::array({"Default", cells.at(7)})})}};
    row.visual = {{"type", cells.at(0)}};
    SetSprite(row.visual, "uiSprite", "art/cards", cells.at(2));
    SetSprite(row.visual, "uiOutlineSprite", "art/stickers", cells.at(8));
    SetSprite(row.visual, "uiOutlineDisabledSprite", "art/stickers", cells.at(9));
    return row;
}

SkinSheet::Row WeaponSkinsSheet::ReadRow(const Cells& cells) const {
    Row row;
    row.data = Json::array({cells.at(0), Member<WeaponType>(cells.at(8)), Member<ShooterAimingType>(cells.at(9)),
                            Member<WeaponAnimationType>(cells.at(10))});
    row.visual = {{"type", cells.at(0)}};
    SetSprite(row.visual, "uiSprite", "art/characters", cells.at(12));  // those that all begin with
    SetSprite(row.visual, "uiSprite", "art/weapons", cells.at(12));
    SetSprite(row.visual, "uiOutlineSprite", "art/outlines", cells.at(21));
    SetSprite(row.visual, "uiOutlineDisabledSprite", "art/outlines", cells.at(22));
    SetSprite(row.visual, "uiResultSprite", "art/outlines", cells.at(23));
    return row;
}

void WeaponSkinsSheet::AddData(Json& data, Json row) const {
    for (Json& each : data) {
        if (each[0] != row[0]) continue;
        each = std::move(row);
        return;
    }
    data.push_back(std::move(row));
}

SkinSheet::Row PetSkinsSheet::ReadRow(const Cells& cells) const {
    // In the order of the columns; the last one also serves where there is no colour.
    static constexpr const char* colors[] = {"Red", "Blue", "Green", "Default"};
    static constexpr size_t effects[] = {19, 7, 11, 15, 23};  // idle, appear, disappear, trail, inception
    Row row;
    row.data = {{"type", cells.at(0)}};
    if (const std::string skeleton = FindAsset("skeletons", cells.at(6), ".skeleton.json"); !skeleton.empty())
        row.data["asset"] = skeleton;
    Json skins = Json::array({Json::array({"None", cells.at(5)})});
    Json looks = Json::array();
    const auto addEffects = [&](const char* color, size_t column) {
        Json keys = Json::array({color});
        for (const size_t first : effects) keys.push_back(cells.at(first + column));
        looks.push_back(keys);
    };
    for (size_t i = 0; i < 4; ++i) {
        skins.push_back(Json::array({colors[i], cells.at(2 + i)}));
        if (i == 3) addEffects("None", i);
        addEffects(colors[i], i);
    }
    row.data["skinsData"] = skins;
    row.data["fxData"] = looks;
    row.visual = {{"type", cells.at(0)}};
    SetSprite(row.visual, "uiSprite", "art/pets", cells.at(1));
    return row;
}
