#include <cstdio>
#include <fstream>
#include <memory>
#include <sstream>

#include "SkinSheets.h"

// skin_sheets PROJECT shooters|weapons|pets names|table FILE
// skin_sheets PROJECT shooters|weapons|pets names|table HOST DOCUMENT SHEET
// Brings a sheet into the project: new names only, or the whole table.
int main(int count, char** arguments) {
    const std::string kind = count > 2 ? arguments[2] : "";
    std::unique_ptr<SkinSheet> sheet;
    if (kind == "shooters") sheet = std::make_unique<ShooterSkinsSheet>(arguments[1]);
    if (kind == "weapons") sheet = std::make_unique<WeaponSkinsSheet>(arguments[1]);
    if (kind == "pets") sheet = std::make_unique<PetSkinsSheet>(arguments[1]);
    const std::string part = count > 3 ? arguments[3] : "";
    if (!sheet || (part != "names" && part != "table") || (count != 5 && count != 7)) {
        std::fprintf(stderr,
                     "usage: skin_sheets PROJECT shooters|weapons|pets names|table FILE\n"
                     "       skin_sheets PROJECT shooters|weapons|pets names|table HOST DOCUMENT SHEET\n");
        return 2;
    }
    const auto import = [&](const std::string& text) {
        part == "names" ? sheet->RefreshFromMenuItem(text) : sheet->ReimportContent(text);
    };
    try {
        if (count == 7) {
            CSVDownloader{arguments[4]}.ReadDataAsync(arguments[5], std::stoi(arguments[6]), import);
        } else {
            std::string text;
            FileUtility::ReadFileByLines([&text](const std::string& line) { text += line + "\n"; }, arguments[4], 0);
            import(text);
        }
    } catch (const std::exception& error) {
        std::fprintf(stderr, "skin_sheets: %s\nNothing has changed.\n", error.what());
        return 1;
    }
    return 0;
}
