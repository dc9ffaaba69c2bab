#include <fmt/format.h>
#include <fnmatch.h>
#include <spawn.h>
#include <sys/wait.h>

#include <algorithm>
#include <atomic>
#include <bit>
#include <map>

#include "Build.h"
#include "Outline.h"
#include "Packer.h"
#include "Pixels.h"

extern char** environ;

namespace Content {

namespace {

constexpr int pageSize = 2048;
constexpr int gap = 6;  // between pictures on a page, so that smaller copies of the page stay clean

// What a folder's sprites.json says of the pictures whose names match its patterns; later patterns win.
struct Settings {
    Json pivot = {0.5, 0.5};
    Json edges = {0, 0, 0, 0};  // left, bottom, right, top, in pixels of the drawing
    double scale = 1;           // pixels made for each pixel of the drawing
    bool isAlone = false;       // a texture of its own, untrimmed, which can repeat
    std::string page = "page";  // shared with what is seen at the same time; "*" with equal first words of the names
    std::string wrap = "Clamp";
    double pixelsPerUnit = 10;
};

struct Picture {
    const Source* source;
    Settings settings;
    Pixels pixels;
    Pixels::Area visible{};
    Packer::Place place{};
};

Settings SettingsOf(const Source& picture, const Source* file) {
    Settings settings;
    if (!file) return settings;
    const Json patterns = Parse(*file);
    for (const auto& [pattern, values] : patterns.items()) {
        if (fnmatch(pattern.c_str(), picture.Name().c_str(), 0) != 0) continue;
        for (const auto& [name, value] : values.items()) {
            if (name == "pivot")
                settings.pivot = value;
            else if (name == "edges")
                settings.edges = value;
            else if (name == "scale")
                settings.scale = value;
            else if (name == "alone")
                settings.isAlone = value;
            else if (name == "page")
                settings.page = value;
            else if (name == "wrap")
                settings.wrap = value;
            else if (name == "pixelsPerUnit")
                settings.pixelsPerUnit = value;
            else
                throw Failure(file->path + ": " + pattern + ": unknown setting " + name);
        }
    }
    if (settings.page == "*") settings.page = picture.Name().substr(0, picture.Name().find('_'));
    return settings;
}

void Rasterize(const std::string& drawing, double scale, const fs::path& result) {
    // Two equal drawings at once have the same result, so the files on the way there need names of their own.
    static std::atomic<int> count = 0;
    const std::string own = result.string() + fmt::format(".{}", ++count);
    const fs::path input = own + ".svg";
    Write(input, drawing);
    const fs::path unfinished = own + ".new";
    const std::string zoom = fmt::format("{}", scale);
    const char* arguments[] = {"rsvg-convert",     "--zoom",      zoom.c_str(), "--output",
                               unfinished.c_str(), input.c_str(), nullptr};
    pid_t process = 0;
    int status = -1;
    if (posix_spawnp(&process, arguments[0], nullptr, nullptr, const_cast<char**>(arguments), environ) == 0)
        waitpid(process, &status, 0);
    fs::remove(input);
    if (status != 0) throw Failure("rsvg-convert cannot draw it");
    fs::rename(unfinished, result);
}

// Draws all pictures, several at once; unchanged ones come from the cache.
void Draw(Build& build, std::vector<Picture>& pictures) {
    std::vector<fs::path> files;
    for (const Picture& picture : pictures) {
        files.push_back(
            build.Cached(Hash().Add(picture.source->content).Add(fmt::format("{}", picture.settings.scale)), ".png"));
    }
    AllAtOnce(pictures.size(), [&](size_t i) {
        Picture& picture = pictures[i];
        try {
            if (!fs::exists(files[i])) Rasterize(picture.source->content, picture.settings.scale, files[i]);
            picture.pixels = Pixels::ReadPng(files[i]);
        } catch (const std::exception& error) {
            throw Failure(picture.source->path + ": " + error.what());
        }
        picture.visible = picture.settings.isAlone ? Pixels::Area{0, 0, picture.pixels.width, picture.pixels.height}
                                                   : picture.pixels.Visible();
    });
}

// What the game reads to find a picture on its page; sizes in pixels of the page, from its top left.
Json Describe(const Picture& picture, const std::string& page) {
    const Settings& s = picture.settings;
    const auto& v = picture.visible;
    const auto scaled = [&s](const Json& value) { return static_cast<double>(value) * s.scale; };
    Json sprite = {{"page", page},
                   {"area", {picture.place.x, picture.place.y, v.width, v.height}},
                   {"size", {picture.pixels.width, picture.pixels.height}},
                   {"offset", {v.x, picture.pixels.height - v.y - v.height}},
                   {"pivot", s.pivot},
                   {"pixelsPerUnit", s.pixelsPerUnit * s.scale},
                   {"edges", {scaled(s.edges[0]), scaled(s.edges[1]), scaled(s.edges[2]), scaled(s.edges[3])}},
                   {"opaque", picture.pixels.IsOpaque()}};
    const Outline outline(picture.pixels, v, s.isAlone);
    for (const auto& [x, y] : outline.corners) {
        if (outline.HasEmptyCorners()) sprite["corners"].push_back({x, y});
    }
    if (!outline.emptyCells.empty()) sprite["emptyCells"] = outline.emptyCells;
    const Pixels::Area& solid = outline.solid;
    if (solid.width > 0)
        sprite["solid"] = {picture.place.x + solid.x, picture.place.y + solid.y, solid.width, solid.height};
    return sprite;
}

// Software makes its programs anew for sides that are a power of two, and the player waits. So there are none, unless a
// picture repeats.
int SideOfPage(int side) { return std::has_single_bit(static_cast<unsigned>(side)) ? side + 4 : side; }

void WritePage(Build& build, const std::string& path, Pixels& pixels, const std::string& wrap) {
    pixels.Premultiply();
    pixels.Simplify();
    const std::string file = path + ".pixels";
    build.WriteFile(file, pixels.Pack());
    build.AddAsset(path, wrap == "Repeat" ? "repeating-texture" : "texture", file);
}

// On as few pages as they need. Their paths are that of the first one with a number behind it.
void Pack(Build& build, const std::string& path, std::vector<Picture*> pictures, Json& sprites) {
    std::stable_sort(pictures.begin(), pictures.end(),
                     [](const Picture* a, const Picture* b) { return a->visible.height > b->visible.height; });
    Packer packer(pageSize - gap);
    for (Picture* picture : pictures) {
        picture->place = packer.Add(picture->visible.width + gap, picture->visible.height + gap);
        picture->place.x += gap;
        picture->place.y += gap;
    }
    std::vector<Pixels> pages;
    // Their smaller copies take two and four pixels together.
    const auto rounded = [](int size) { return SideOfPage((size + gap + 3) / 4 * 4); };
    for (int i = 0; i < packer.PageCount(); ++i)
        pages.emplace_back(rounded(packer.Width(i)), rounded(packer.Height(i)));
    for (const Picture* picture : pictures) {
        const Packer::Place& place = picture->place;
        pages[static_cast<size_t>(place.page)].Copy(picture->pixels, picture->visible, place.x, place.y);
        sprites[picture->source->AssetPath()] = Describe(*picture, path + std::to_string(place.page));
    }
    for (size_t i = 0; i < pages.size(); ++i) WritePage(build, path + std::to_string(i), pages[i], "Clamp");
}

void WriteFolder(Build& build, const std::string& folder, const std::vector<Picture*>& pictures) {
    Json sprites = Json::object();
    const std::string file = folder + "/sprites.json";
    std::map<std::string, std::vector<Picture*>> pages;
    for (Picture* picture : pictures) {
        const std::string path = picture->source->AssetPath();
        build.AddAsset(path, "sprite", file);
        if (picture->settings.isAlone) {
            sprites[path] = Describe(*picture, path + ".texture");
            Pixels& pixels = picture->pixels;
            if (picture->settings.wrap == "Clamp") pixels.Extend(SideOfPage(pixels.width), SideOfPage(pixels.height));
            WritePage(build, path + ".texture", pixels, picture->settings.wrap);
        } else {
            pages[picture->settings.page].push_back(picture);
        }
    }
    for (const auto& [page, members] : pages) Pack(build, folder + "/" + page, members, sprites);
    build.WriteFile(file, sprites.dump());
}

// A picture outside all folders is needed before any page is loaded, and becomes a file of its own.
void WriteFile(Build& build, const Source& source) {
    const fs::path drawn = build.Cached(Hash().Add(source.content), ".png");
    if (!fs::exists(drawn)) Rasterize(source.content, 1, drawn);
    build.WriteFile(source.AssetPath() + ".png", Read(drawn));
}

}  // namespace

void BuildPictures(Build& build) {
    std::map<std::string, const Source*> settings;
    for (const Source& source : build.Sources()) {
        if (source.path.ends_with("/sprites.json")) settings[source.Folder()] = &source;
    }
    std::vector<Picture> pictures;
    for (const Source& source : build.Sources()) {
        if (source.Kind() != "svg") continue;
        if (source.Folder().empty()) {
            WriteFile(build, source);
        } else {
            pictures.push_back({&source, SettingsOf(source, settings[source.Folder()]), {}});
        }
    }
    Draw(build, pictures);
    std::map<std::string, std::vector<Picture*>> folders;
    for (Picture& picture : pictures) folders[picture.source->Folder()].push_back(&picture);
    for (const auto& [folder, members] : folders) WriteFolder(build, folder, members);
}

}  // namespace Content
