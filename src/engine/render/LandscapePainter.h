#pragma once

#include <array>
#include <memory>
#include <span>
#include <vector>

#include "engine/render/Landscape.h"
#include "engine/render/ShaderProgram.h"

namespace Engine {

// Paints a landscape with the graphics card, where its bodies stay as they stand: only those that move are placed anew.
class LandscapePainter {
public:
    LandscapePainter();
    ~LandscapePainter();

    // What is to be seen from now on.
    void SetModels(std::span<ModelRenderer* const> models);
    struct View {
        std::array<float, 16> projection;
        Vector3 eye, right, up;
        Vector3 ground;  // the place of the landscape
        float shadow;    // how dark
        bool operator==(const View&) const = default;
    };
    // Does nothing when the last picture was the same. How deep its pixels lie is left in the texture, if one is given.
    Texture& Paint(View view, std::span<Billboard* const> billboards, Texture* depthTexture);

private:
    struct Range {
        uint32_t first = 0;
        uint32_t count = 0;
    };
    struct Item {
        Ref<ModelRenderer> model;
        bool isGround;
        Range corners, triangles;
        Range shadowCorners, shadowTriangles;
        Matrix place;
        Vector3 center;  // as it stands
        float reach = 0;
        bool isSeen = false;
    };
    struct Corner;

    void Resize(int width, int height, Texture* depthTexture);
    void FreeTargets();
    // True when the picture is another one.
    bool Move(const View& view);
    void Place(Item& item, const Matrix& place);
    bool Stand(const View& view, std::span<Billboard* const> billboards);
    void DrawModels(bool isGround);
    void DrawShadows(const View& view);
    void DrawBillboards(const View& view);
    template <class Choose>
    void DrawItems(Choose choose);

    unsigned program = 0;
    int projectionPlace = 0, fallPlace = 0;
    unsigned layout = 0, corners = 0, triangles = 0;
    unsigned pictureLayout = 0, pictureCorners = 0;
    ShaderProgram sprites;

    unsigned frame = 0;
    std::unique_ptr<Texture> picture, ownDepth;
    Ref<Texture> depth;

    std::vector<Item> items;
    struct Flat {
        const Texture* page;
        float depth;
        std::array<Vertex, 6> corners;
    };
    std::vector<Flat> flats, formerFlats;
    View former{};
    bool isStale = true;
};

}  // namespace Engine
