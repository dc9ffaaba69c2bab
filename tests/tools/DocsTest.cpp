#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <sstream>
#include <string>

namespace {

namespace fs = std::filesystem;

// The lines without their indentation, since a page shows less of it.
std::string Dedent(std::istream& text) {
    std::string lines;
    for (std::string line; std::getline(text, line);)
        lines += line.substr(std::min(line.find_first_not_of(' '), line.size())) + "\n";
    return lines;
}

// What a page shows of a file: pieces of it in their order, with lines of "..." between them.
void ExpectPieces(const std::string& shown, const std::string& file, const std::string& page) {
    std::ifstream stream(fs::path(TRAZZLE_SOURCE) / file);
    ASSERT_TRUE(stream) << page << " shows " << file << ", which is not there";
    const std::string whole = "\n" + Dedent(stream);
    size_t place = 0;
    for (size_t begin = 0; begin < shown.size();) {
        const size_t end = std::min(shown.find("\n...\n", begin), shown.size() - 1) + 1;
        const std::string piece = "\n" + shown.substr(begin, end - begin);
        const size_t found = whole.find(piece, place);
        ASSERT_NE(found, std::string::npos)
            << page << " shows lines that " << file << " does not have (any more):" << piece;
        place = found + piece.size() - 1;
        begin = end + 4;
    }
}

}  // namespace

// A block of a page that begins with ```cpp FILE shows lines of that file.
TEST(Docs, ShowTheLinesThatTheExamplesHave) {
    int blocks = 0;
    for (const auto& entry : fs::directory_iterator(fs::path(TRAZZLE_SOURCE) / "docs")) {
        if (entry.path().extension() != ".md") continue;
        std::ifstream page(entry.path());
        for (std::string line; std::getline(page, line);) {
            const size_t space = line.find(' ');
            if (!line.starts_with("```") || space == std::string::npos) continue;
            std::stringstream block;
            for (std::string shown; std::getline(page, shown) && shown != "```";) block << shown << "\n";
            ExpectPieces(Dedent(block), line.substr(space + 1), entry.path().filename());
            ++blocks;
        }
    }
    EXPECT_GT(blocks, 0);
}
