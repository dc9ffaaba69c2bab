#pragma once

#include <filesystem>
#include <functional>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

// The tables of looks are kept in a shared spreadsheet, a sheet for each, and brought into the content by hand.

// Fetches sheets as lines of cells.
struct CSVDownloader {
    // The address of the service that has the documents.
    std::string host;

    // The whole sheet; throws when it does not come.
    void ReadDataAsync(const std::string& documentId, int sheetId,
                       const std::function<void(const std::string&)>& completed) const;
    // Into a file, which stays as it was when the sheet does not come.
    void DownloadDataAsync(const std::string& documentId, const std::filesystem::path& file, int sheetId,
                           const std::function<void()>& completed) const;
};

// A cell holds no comma, and a list of values has slashes between them.
struct CSVParseUtility {
    static std::vector<std::string> ParseRowsToArray(const std::string& line);
    static std::vector<std::string> ParseToArray(const std::string& cell);
    // Throws at what is no number.
    static std::vector<int> ParseToIntArray(const std::string& cell);
};

struct FileUtility {
    // Throws when the file cannot be opened.
    static void ReadFileByLines(const std::function<void(const std::string&)>& callback,
                                const std::filesystem::path& path, int linesToSkip);
};

// A table of looks within the project's sources. Whatever goes wrong throws, and leaves all files as they were.
class SkinSheet {
public:
    explicit SkinSheet(std::filesystem::path project) : project(std::move(project)) {}
    virtual ~SkinSheet() = default;

    // Adds the members that the enumeration lacks. Players have saved the others by number, so they stay as they are.
    void RefreshFromMenuItem(const std::string& text) { WriteAll({FillSkinsTypeEnum(text)}); }
    // Fills the table anew from the sheet.
    void ReimportContent(const std::string& text);

protected:
    using Json = nlohmann::ordered_json;
    using Cells = std::vector<std::string>;
    struct File {
        std::filesystem::path path;
        std::string text;
    };
    struct Row {
        Json data;
        Json visual;
    };

    virtual const char* EnumName() const = 0;
    virtual const char* SettingsName() const = 0;
    virtual const char* DataField() const = 0;
    virtual const char* Kind() const = 0;
    virtual bool FillsEnum() const { return true; }
    virtual Row ReadRow(const Cells& cells) const = 0;
    virtual void AddData(Json& data, Json row) const { data.push_back(std::move(row)); }

    File FillSkinsTypeEnum(const std::string& text) const;
    File ParseDataFromString(const std::string& text, const std::string& enumSource) const;

    // The name of an asset with that name in a folder of the content; empty when there is none.
    std::string FindAsset(const std::string& folder, const std::string& name, const char* ending) const;
    void SetSprite(Json& record, const char* field, const std::string& folder, const std::string& name) const;

private:
    std::filesystem::path EnumFile() const { return project / "src/game/types/SkinTypes.h"; }
    static void WriteAll(const std::vector<File>& files);

    std::filesystem::path project;
};

class ShooterSkinsSheet final : public SkinSheet {
public:
    using SkinSheet::SkinSheet;

private:
    const char* EnumName() const override { return "ShooterSkinType"; }
    const char* SettingsName() const override { return "ShooterSkinsSettings"; }
    const char* DataField() const override { return "skinsData"; }
    const char* Kind() const override { return "shooter skin"; }
    Row ReadRow(const Cells& cells) const override;
};

class WeaponSkinsSheet final : public SkinSheet {
public:
    using SkinSheet::SkinSheet;

private:
    const char* EnumName() const override { return "WeaponSkinType"; }
    const char* SettingsName() const override { return "WeaponSkinSettings"; }
    const char* DataField() const override { return "data"; }
    const char* Kind() const override { return "weaponskin"; }
    bool FillsEnum() const override { return false; }
    Row ReadRow(const Cells& cells) const override;
    // The last row of a look counts.
    void AddData(Json& data, Json row) const override;
};

class PetSkinsSheet final : public SkinSheet {
public:
    using SkinSheet::SkinSheet;

private:
    const char* EnumName() const override { return "PetSkinType"; }
    const char* SettingsName() const override { return "PetSkinsSettings"; }
    const char* DataField() const override { return "skinsData"; }
    const char* Kind() const override { return "pet skin"; }
    Row ReadRow(const Cells& cells) const override;
};
