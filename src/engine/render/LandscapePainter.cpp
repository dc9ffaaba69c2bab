/*
 * Paints a Landscape's models, shadows and billboards into a texture with OpenGL, and paints again
 * only when something changed. SetModels lays all bodies and shadow casters into shared buffers
 * and has to run again whenever the models, their bodies or ground flags change. Paint then shifts
 * the view to the landscape's origin, fits the targets, and lets Move and Stand bring corners and
 * quads up to date and report changes. The drawing order matters: bodies, ground with its stencil
 * mark, shadows that test this mark, and billboards from far to near.
 */
#include "engine/render/LandscapePainter.h"

#include <epoxy/gl.h>

#include <algorithm>

#include "engine/render/FlatShape.h"
#include "engine/render/Graphics.h"

namespace Engine {

namespace {

// Shadows are pressed to the ground in several layers, each of which darkens a pixel once. The ground has a mark of
// its own, so that none falls into the air.
constexpr GLuint GroundMark = 0x80;
// Factors for ShadowWay. A point at height 2 falls (0.82, 0.41), (1, 0.5) and (1.18, 0.59) away,
// so the layers part more the higher it is, and the shadow's edge grows softer.
constexpr float ShadowLayers[] = {0.82f, 1, 1.18f};

// Positions arrive already placed, relative to the landscape. For a shadow, each corner slides by
// its height and lands at 0.02, just above ground at 0, so that it passes the depth test there;
// heights below 0 don't slide.
constexpr const char* vertexShader = R"(#version 300 es
precision highp float;
layout(location = 0) in vec3 position;
layout(location = 1) in float light;
layout(location = 2) in vec4 tint;
uniform mat4 projection;
uniform vec3 fall;  // how a shadow falls: its way for each unit of height, and how dark it is; 0: no shadow
out vec4 color;
out float brightness;
void main() {
    vec3 place = position;
    color = tint;
    brightness = light;
    if (fall.z > 0.0) {
        place = vec3(position.xz + fall.xy * max(position.y, 0.0), 0.02).xzy;
        color = vec4(0.125, 0.137, 0.24, fall.z);
    }
    gl_Position = projection * vec4(place, 1.0);
}
)";
// Brightness below 0.12 is shaded and above 0.72 gets a shine; fwidth keeps both edges about a
// pixel wide at any distance. Plain lies between the two and gets neither. The result is
// premultiplied, as the blending in Paint expects.
constexpr const char* fragmentShader = R"(#version 300 es
precision highp float;
in vec4 color;
in float brightness;
out vec4 result;
void main() {
    float soft = max(fwidth(brightness), 0.0001);
    float shade = clamp((0.12 - brightness) / soft + 0.5, 0.0, 1.0);
    float shine = clamp((brightness - 0.72) / soft + 0.5, 0.0, 1.0);
    vec3 tone = color.rgb * mix(vec3(1.0), vec3(0.74, 0.72, 0.82), shade);
    result = vec4(mix(tone, vec3(1.0), shine * 0.22) * color.a, color.a);
}
)";

// The light on what is seen alike from everywhere.
constexpr float Plain = 0.4f;

unsigned Compile() {
    const unsigned program = glCreateProgram();
    ShaderProgram::Compile(program, GL_VERTEX_SHADER, {vertexShader}, "Landscape");
    ShaderProgram::Compile(program, GL_FRAGMENT_SHADER, {fragmentShader}, "Landscape");
    glLinkProgram(program);
    return program;
}

// The offset counts in bytes within the buffer bound to GL_ARRAY_BUFFER at this moment, and the
// bound vertex array remembers both. Bind the two before calling.
void Attribute(unsigned index, int count, GLenum type, bool isNormalized, size_t size, size_t offset) {
    glEnableVertexAttribArray(index);
    glVertexAttribPointer(index, count, type, isNormalized, static_cast<GLsizei>(size),
                          reinterpret_cast<const void*>(offset));
}

template <class T>
void Fill(GLenum target, const std::vector<T>& data, GLenum use) {
    glBufferData(target, static_cast<GLsizeiptr>(data.size() * sizeof(T)), data.data(), use);
}

}  // namespace

// One corner as it lies in the buffer. The attributes set up in the constructor follow its fields
// and size, so they change together.
struct LandscapePainter::Corner {
    Vector3 position;
    float light;
    uint32_t color;
};

LandscapePainter::LandscapePainter() : program(Compile()), sprites({&ShaderInfo::Find("Sprite"), true, false}) {
    projectionPlace = glGetUniformLocation(program, "projection");
    fallPlace = glGetUniformLocation(program, "fall");
    glGenVertexArrays(1, &layout);
    glGenBuffers(1, &corners);
    glGenBuffers(1, &triangles);
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, corners);
    // The vertex array keeps this binding too, so binding the layout is enough to draw with these
    // indices.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, triangles);
    Attribute(0, 3, GL_FLOAT, false, sizeof(Corner), offsetof(Corner, position));
    Attribute(1, 1, GL_FLOAT, false, sizeof(Corner), offsetof(Corner, light));
    Attribute(2, 4, GL_UNSIGNED_BYTE, true, sizeof(Corner), offsetof(Corner, color));
    glGenVertexArrays(1, &pictureLayout);
    glGenBuffers(1, &pictureCorners);
    glBindVertexArray(pictureLayout);
    glBindBuffer(GL_ARRAY_BUFFER, pictureCorners);
    Attribute(0, 3, GL_FLOAT, false, sizeof(Vertex), offsetof(Vertex, position));
    Attribute(1, 2, GL_FLOAT, false, sizeof(Vertex), offsetof(Vertex, uv));
    Attribute(2, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex), offsetof(Vertex, color));
    Attribute(3, 2, GL_FLOAT, false, sizeof(Vertex), offsetof(Vertex, extra));
    glBindVertexArray(0);
}

LandscapePainter::~LandscapePainter() {
    if (!Graphics::HasCard()) return;
    FreeTargets();
    glDeleteProgram(program);
    for (unsigned* each : {&layout, &pictureLayout}) glDeleteVertexArrays(1, each);
    for (unsigned* each : {&corners, &triangles, &pictureCorners}) glDeleteBuffers(1, each);
}

// OpenGL ignores the name 0, so this may be called when there is no frame.
void LandscapePainter::FreeTargets() {
    glDeleteFramebuffers(1, &frame);
    frame = 0;
}

// Depth goes into the given texture, or into one of its own without it. Nothing happens while the
// sizes and the choice of depth texture stay the same; otherwise the new targets hold no picture
// yet, and isStale forces a painting.
void LandscapePainter::Resize(int width, int height, Texture* depthTexture) {
    const auto fits = [=](const Texture* texture) {
        return texture && texture->Width() == width && texture->Height() == height;
    };
    const Texture* wanted = depthTexture ? depthTexture : ownDepth.get();
    if (fits(picture.get()) && fits(depth.Get()) && depth.Get() == wanted) return;
    FreeTargets();
    isStale = true;
    ownDepth = depthTexture ? nullptr : std::make_unique<Texture>(width, height, TextureFormat::Depth);
    depth = depthTexture ? depthTexture : ownDepth.get();
    if (!fits(depth.Get())) depth->Resize(width, height);
    picture = std::make_unique<Texture>(width, height);
    const unsigned handle = picture->Handle();
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, handle, 0);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_TEXTURE_2D, depth->Handle(), 0);
}

void LandscapePainter::SetModels(std::span<ModelRenderer* const> models) {
    std::vector<uint32_t> indices;
    uint32_t count = 0;
    items.clear();
    isStale = true;
    // Hands out the next corners in the shared buffer. Bodies of 8 and 24 corners get {0, 8} and
    // {8, 24}, and the second body's corner 0 becomes index 8. The first shadow caster then starts
    // at 32.
    const auto make = [&](Range& corners, size_t number) {
        count += (corners = {count, static_cast<uint32_t>(number)}).count;
    };
    for (ModelRenderer* model : models) {
        if (!model->Body()) continue;
        const Model::Body& body = model->Body()->Shape();
        Item& item = items.emplace_back();
        item.model = model;
        item.isGround = model->IsGround();
        make(item.corners, body.corners.size());
        item.triangles = {static_cast<uint32_t>(indices.size()), static_cast<uint32_t>(body.triangles.size())};
        for (const uint32_t corner : body.triangles) indices.push_back(item.corners.first + corner);
    }
    // Shadows of neighbours lie side by side, too.
    for (Item& item : items) {
        // Ground throws no shadow; its shadow range stays empty, and DrawItems passes over it.
        if (item.isGround) continue;
        const ModelRenderer::Caster& caster = item.model->Shadow();
        make(item.shadowCorners, caster.corners.size());
        item.shadowTriangles = {static_cast<uint32_t>(indices.size()), static_cast<uint32_t>(caster.triangles.size())};
        for (const uint32_t corner : caster.triangles) indices.push_back(item.shadowCorners.first + corner);
    }
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, corners);
    // Only makes room. The corners are written by Place, which isStale forces for the items at the
    // next Move.
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(count * sizeof(Corner)), nullptr, GL_DYNAMIC_DRAW);
    Fill(GL_ELEMENT_ARRAY_BUFFER, indices, GL_STATIC_DRAW);
    glBindVertexArray(0);
}

// Places the corners on the processor, so that no model needs a matrix of its own in the shader
// and neighbours can share a draw call. The corner buffer has to be bound, as Move does.
void LandscapePainter::Place(Item& item, const Matrix& place) {
    static std::vector<Corner>& made = *new std::vector<Corner>;
    // Uploads what was gathered and empties the list for the next use. The number gathered must
    // equal the range's count, or the neighbour's corners would be overwritten.
    const auto bring = [&](const Range& range) {
        glBufferSubData(GL_ARRAY_BUFFER, static_cast<GLintptr>(range.first * sizeof(Corner)),
                        static_cast<GLsizeiptr>(made.size() * sizeof(Corner)), made.data());
        made.clear();
    };
    item.place = place;
    const Model::Body& body = item.model->Body()->Shape();
    const float size = std::max({place.right.Length(), place.up.Length(), place.forward.Length()});
    item.center = place.Point(body.center);
    // Takes the longest axis as the scale: a radius of 2 with scales 1, 3 and 1 gives 2 * 3 * 1.6
    // = 9.6.
    item.reach = body.radius * size * 1.6f;  // with its shadow
    for (const Model::Corner& corner : body.corners) {
        const Vector3 normal = place.Direction(corner.normal);
        const float length = normal.Length();
        // Scaling changes the normal's length, so it is divided out. A normal of almost no length
        // gets the plain light instead of a division by zero.
        made.push_back({place.Point(corner.position), length > 0.01f ? Dot(normal, FlatShape::Light) / length : Plain,
                        corner.color});
    }
    bring(item.corners);
    if (item.isGround) return;
    // Shadow may choose other corners after a turn, but as many as before, so they fit the
    // reserved range.
    for (const Vector3 point : item.model->Shadow().corners) made.push_back({place.Point(point), Plain, 0});
    bring(item.shadowCorners);
}

// Places again only the items whose matrix changed, or all when stale, and marks which of them the
// view may see. It tells whether the view or an item moved.
bool LandscapePainter::Move(const View& view) {
    bool hasMoved = !(view == former);
    former = view;
    const auto& m = view.projection;
    // How much a clip coordinate can change for each unit of distance: the length of that row's
    // first three numbers, the matrix being stored by columns.
    const auto width = [&m](size_t r) { return Vector3(m[r], m[r + 4], m[r + 8]).Length(); };
    glBindBuffer(GL_ARRAY_BUFFER, corners);
    for (Item& item : items) {
        if (!item.model || !item.model->Body()) continue;
        Matrix place = item.model->Owner().World();
        place.origin = place.origin - view.ground;
        if (isStale || !(place == item.place)) {
            Place(item, place);
            hasMoved = true;
        }
        const auto row = [&](size_t r) {
            return m[r] * item.center.x + m[r + 4] * item.center.y + m[r + 8] * item.center.z + m[r + 12];
        };
        const float w = row(3), spread = item.reach * width(3);
        // Tests a ball around the item against the sides of the view. With w 10, reach 2 and
        // widths of 1 for w and 1.5 for x, the limit is 10 + 2 + 3 = 15: a centre at x 14 counts
        // as seen, one at 16 doesn't.
        item.isSeen = w > -spread && std::abs(row(0)) < w + spread + item.reach * width(0) &&
                      std::abs(row(1)) < w + spread + item.reach * width(1);
    }
    return hasMoved;
}

bool LandscapePainter::Stand(const View& view, std::span<Billboard* const> billboards) {
    // The last quads are kept for the comparison at the end, and the older list's memory is used
    // again.
    std::swap(flats, formerFlats);
    flats.clear();
    for (const Billboard* billboard : billboards) {
        const Sprite* sprite = billboard->Picture();
        if (!sprite || !sprite->Page() || billboard->Tint().a <= 0) continue;
        const Sprite::Description& shape = sprite->Shape();
        const Matrix& world = billboard->Owner().World();
        const float unit = billboard->Height() / shape.size.y;
        // Upright pictures take the camera's axes and only the scale from their node; lying ones
        // take the node's own axes.
        Vector3 right = view.right * world.right.Length(), up = view.up * world.up.Length();
        if (billboard->IsLying()) right = world.right, up = world.forward;
        const float turn = billboard->IsLying() ? 0 : billboard->Owner().LocalEuler().z * DegreesToRadians;
        const Vector3 turnedRight = right * std::cos(turn) + up * std::sin(turn);
        const Vector3 turnedUp = up * std::cos(turn) - right * std::sin(turn);
        // The corners of the cropped area as seen from the pivot. With size 64 by 64, pivot (0.5,
        // 0), offset (8, 4), area 40 by 50 and height 2, a unit is 1/32, low is (-0.75, 0.125) and
        // high is (0.5, 1.6875).
        const Vector2 low = (shape.offset - shape.size * shape.pivot) * unit;
        const Vector2 high = low + shape.area.Size() * unit;
        const Vector3 origin = world.origin - view.ground;
        const Vector3 toEye = view.eye - origin;
        const float nearer = billboard->Forward() / std::max(toEye.Length(), 0.01f);
        const auto page =
            Vector2(static_cast<float>(sprite->Page()->Width()), static_cast<float>(sprite->Page()->Height()));
        const uint32_t tint = Vertex::Pack(billboard->Tint());
        const auto corner = [&](float x, float y) {
            Vector3 point =
                origin + turnedRight * LerpUnclamped(low.x, high.x, x) + turnedUp * LerpUnclamped(low.y, high.y, y);
            // Each corner moves along its own line to the eye, so in perspective the picture looks
            // the same and only its depth changes. A forward of 0.4 at distance 8 moves it by a
            // twentieth of the way.
            point += (view.eye - point) * nearer;
            const Vector2 uv(shape.area.x + shape.area.width * x, shape.area.y + shape.area.height * (1 - y));
            return Vertex{point, {uv.x / page.x, uv.y / page.y}, tint, {}};
        };
        const Vertex a = corner(0, 0), b = corner(1, 0), c = corner(1, 1), d = corner(0, 1);
        // Lying pictures count as 1000 farther, so they are drawn before upright ones at ordinary
        // distances: one lying at 5 sorts before one standing at 30.
        const float depth = toEye.Length() - billboard->Forward() + (billboard->IsLying() ? 1000.0f : 0.0f);
        flats.push_back({sprite->Page(), depth, {a, b, c, a, c, d}});
    }
    // Farthest first, for blending. Being stable, it keeps equal depths in list order, so they
    // don't change places between pictures.
    std::ranges::stable_sort(flats, std::greater(), &Flat::depth);
    const auto isSame = [](const Flat& a, const Flat& b) {
        return a.page == b.page && std::memcmp(&a.corners, &b.corners, sizeof a.corners) == 0;
    };
    return !std::ranges::equal(flats, formerFlats, isSame);
}

Texture& LandscapePainter::Paint(View view, std::span<Billboard* const> billboards, Texture* depthTexture) {
    // As if the landscape lay at the origin, since far from there numbers are coarse.
    const auto& [x, y, z] = view.ground;
    for (size_t row = 0; row < 4; ++row) {
        const auto share = [&](size_t column, float way) {
            return static_cast<double>(view.projection[row + column]) * way;
        };
        // Adds the shift to the last column, so that places relative to the ground project as
        // before. If the first number is 2 and the ground lies at x 1000, 2000 is added; a point
        // at 1003 is now 3, and 2 * 3 + 2000 equals 2 * 1003.
        view.projection[row + 12] += static_cast<float>(share(0, x) + share(4, y) + share(8, z));
    }
    view.eye = view.eye - view.ground;
    Resize(Graphics::Width(), Graphics::Height(), depthTexture);
    // Both have to run, since each also updates what it remembers. Move reads isStale, so it is
    // reset only afterwards.
    const bool hasMoved = Move(view), standOthers = Stand(view, billboards);
    if (!std::exchange(isStale, false) && !hasMoved && !standOthers) return *picture;

    const int width = picture->Width(), height = picture->Height();
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glViewport(0, 0, width, height);
    glDisable(GL_SCISSOR_TEST);
    // Clearing heeds the scissor and the write masks. Depth and stencil masks are left open at the
    // end of each painting, so only the colour mask is set here.
    glColorMask(true, true, true, true);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LESS);
    glFrontFace(GL_CW);
    glEnable(GL_CULL_FACE);
    glDisable(GL_BLEND);
    glUseProgram(program);
    glUniformMatrix4fv(projectionPlace, 1, false, view.projection.data());
    glBindVertexArray(layout);
    // Bodies come first, so that ground hidden behind them fails the depth test and gets no mark.
    DrawModels(false);
    DrawModels(true);
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    // Shadows and billboards are tested against depth but leave none, so they don't cut into each
    // other and the depth texture holds models only.
    glDepthMask(false);
    DrawShadows(view);
    glDisable(GL_STENCIL_TEST);
    DrawBillboards(view);
    glDepthMask(true);
    glDisable(GL_DEPTH_TEST);
    glFrontFace(GL_CCW);
    glBindVertexArray(0);

    picture->MarkChanged();
    depth->MarkChanged();
    return *picture;
}

// Neighbours that are chosen go in one call.
template <class Choose>
void LandscapePainter::DrawItems(Choose choose) {
    Range run;
    const auto draw = [&run] {
        if (run.count > 0)
            glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(run.count), GL_UNSIGNED_INT,
                           reinterpret_cast<const void*>(run.first * sizeof(uint32_t)));
    };
    for (const Item& item : items) {
        const Range range = choose(item);
        if (range.count == 0) continue;
        // Ranges {0, 36}, {36, 36} and {72, 12} make one call of 84 indices; without the middle
        // one they make two. A gap ends the run, and drawing an empty run does nothing.
        if (run.first + run.count != range.first) {
            draw();
            run = {range.first, 0};
        }
        run.count += range.count;
    }
    draw();
}

void LandscapePainter::DrawModels(bool isGround) {
    glUniform3f(fallPlace, 0, 0, 0);
    (isGround ? glEnable : glDisable)(GL_STENCIL_TEST);
    glStencilMask(0xff);
    glStencilFunc(GL_ALWAYS, GroundMark, 0xff);
    // Writes the mark only where the depth test passes. Bodies are drawn with the stencil test
    // off, which leaves the stencil as it is.
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
    DrawItems(
        [isGround](const Item& item) { return item.isSeen && item.isGround == isGround ? item.triangles : Range(); });
}

void LandscapePainter::DrawShadows(const View& view) {
    if (view.shadow <= 0) return;
    glStencilOp(GL_KEEP, GL_KEEP, GL_INVERT);
    GLuint mark = 1;
    for (const float layer : ShadowLayers) {
        const Vector2 way = Landscape::ShadowWay * layer;
        glStencilMask(mark);
        // Passes where the ground mark is set and this layer's bit is not. The first shadow turns
        // 0x80 into 0x81, so a second one in that layer fails; the next layer looks at bit 2 and
        // passes again.
        glStencilFunc(GL_EQUAL, GroundMark, GroundMark | mark);
        // The darkness is shared out: 0.24 gives 0.08 for each layer, and where all three overlap
        // about 0.22 in all.
        glUniform3f(fallPlace, way.x, way.y, view.shadow / std::size(ShadowLayers));
        DrawItems([](const Item& item) { return item.isSeen ? item.shadowTriangles : Range(); });
        mark <<= 1;
    }
    // Otherwise the next clear would reach only the last layer's bit.
    glStencilMask(0xff);
}

void LandscapePainter::DrawBillboards(const View& view) {
    if (flats.empty()) return;
    std::vector<Vertex> all;
    for (const Flat& flat : flats) all.insert(all.end(), flat.corners.begin(), flat.corners.end());
    glBindVertexArray(pictureLayout);
    glBindBuffer(GL_ARRAY_BUFFER, pictureCorners);
    Fill(GL_ARRAY_BUFFER, all, GL_STREAM_DRAW);
    std::array<Color, ShaderInfo::MostValues> values;
    values.fill(Color());
    // Only neighbours with the same page are joined, since gathering others would break the order
    // from far to near. Each quad has 6 corners: pages A, A, B give calls of 12 from 0 and of 6
    // from 12.
    for (size_t first = 0; first < flats.size();) {
        size_t end = first;
        while (end < flats.size() && flats[end].page == flats[first].page) ++end;
        const unsigned page = flats[first].page->Handle();
        sprites.Use(view.projection, values);
        glActiveTexture(GL_TEXTURE0);
        glBindTexture(GL_TEXTURE_2D, page);
        glDrawArrays(GL_TRIANGLES, static_cast<GLint>(first * 6), static_cast<GLsizei>((end - first) * 6));
        first = end;
    }
}

}  // namespace Engine
