/*
 * Takes a frame from the cameras to the window. DrawAll lets renderers and the overlay fill a list
 * for each layer, has them compared with the last picture, and paints the areas that differ, into
 * the canvas or right into the window. ShowInWindow then brings the canvas to the window if
 * needed. Everything shares one State; Start comes first, and HasCard makes the painter and the
 * canvas once there is a card. DrawInto goes around all this with a list of its own.
 */
#include "engine/render/Graphics.h"

#include <epoxy/gl.h>

#include "engine/base/Log.h"
#include "engine/render/GradientBackground.h"
#include "engine/render/Painter.h"
#include "engine/render/Renderer.h"
#include "engine/render/TexturePages.h"
#include "engine/render/Window.h"

namespace Engine {

namespace {

// What all cameras draw into, unless that is the window. Both keep the picture, so that only what changes is painted
// again.
struct Canvas {
    Canvas(int width, int height) : picture(width, height) {}

    // Has to stand before the target, which is built from it.
    Texture picture;
    PaintTarget target{picture};
};

// Painter and canvas exist together or not at all: HasCard makes both and Stop drops both.
struct State {
    bool isStarted = false;
    int width = 540;
    int height = 960;
    std::unique_ptr<Canvas> canvas;
    std::unique_ptr<Painter> painter;
    // The cameras in their order, then the overlay. There may be more than the current picture
    // uses.
    std::vector<PictureLayer> layers;
    std::vector<Batches> batches;  // of each layer
    Changes changes;
    bool isInWindow = false;  // where the last picture was painted
    int plainPictures = 0;    // in a row, which could have been
    bool isExposed = true;  // the window must be filled, even if nothing has changed
    bool isPainting = false;
    bool isCalm = false;
    bool isLeftOut = false;  // the next picture
    Graphics::Costs costs;
};

State& TheState() {
    static State& state = *new State;  // textures may outlive every static object
    return state;
}

void MakeCanvas(State& state) {
    state.canvas = std::make_unique<Canvas>(state.width, state.height);
    // The new canvas is empty, so nothing counts as painted already.
    state.changes.Forget();
}

void Clear(Color color, std::span<const PixelArea> areas) {
    glClearColor(color.r, color.g, color.b, color.a);
    // Clearing heeds the scissor rectangle, which confines it to the areas.
    glEnable(GL_SCISSOR_TEST);
    for (const PixelArea& area : areas) {
        glScissor(area.x, area.y, area.width, area.height);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    glDisable(GL_SCISSOR_TEST);
}

// Pixels from the lower left. Textures hold their top row first, as images do, so drawing into one is turned over.
std::array<float, 16> PixelProjection(int width, int height, bool isUpright) {
    const float x = 2 / static_cast<float>(width);
    const float y = (isUpright ? 2 : -2) / static_cast<float>(height);
    constexpr float depth = 1.0f / 20000;  // solid things need one here, too
    // Upright, a height of 0 goes to -1 and the full height to 1; turned over, it is the other way
    // round. Depths from -20000 to 20000 fit between -1 and 1.
    return {x, 0, 0, 0, 0, y, 0, 0, 0, 0, depth, 0, -1, isUpright ? -1.0f : 1.0f, 0, 1};
}

// Collects what the camera sees. Things may come and go meanwhile.
void Collect(DrawList& list, const Camera& camera) {
    list.Begin(&camera, camera.View(), camera.Projection());
    if (const auto* gradient = camera.Get<GradientBackground>(); gradient && gradient->IsRunning()) {
        const Vector3 corner = camera.ViewToWorld({0, 0, 1});
        gradient->Draw(list, corner, camera.ViewToWorld({1, 0, 1}) - corner, camera.ViewToWorld({0, 1, 1}) - corner);
    }
    Renderer::SetViewDirection(camera.Owner().Forward());
    // By index and with the size asked anew each time, because Draw may change the list that is
    // being walked through.
    for (size_t i = 0; i < Renderer::All().size(); ++i) {
        Renderer& renderer = *Renderer::All()[i];
        // One bit for each layer: a mask of 5 shows layers 0 and 2.
        if ((camera.LayerMask() >> renderer.Owner().Layer() & 1) == 0) continue;
        Guarded("Draw", [&] { renderer.Draw(list); });
    }
    // Back to straight ahead, so that the last camera's direction does not outlast its turn.
    Renderer::SetViewDirection({0, 0, 1});
}

// Software keeps what it has shown, so that pictures may be painted right there. That saves copying them, but the window
// has no room for depth and marks. Whoever needs them once soon needs them again.
bool FitsIntoWindow(State& state, std::span<const PictureLayer> layers) {
    constexpr int patience = 60;
    const auto isPlain = [](const PictureLayer& layer) { return !layer.list.NeedsMarks(); };
    // One picture that needs marks sets the count to 0 and leaves the window at once. To get in
    // takes 60 plain ones in a row, to stay just the current one, so the place does not flip back
    // and forth.
    state.plainPictures = std::ranges::all_of(layers, isPlain) ? std::min(state.plainPictures + 1, patience) : 0;
    return Graphics::IsSoftware() && state.plainPictures >= (state.isInWindow ? 1 : patience);
}

enum class Place { Nowhere, Canvas, Window };

// Nowhere: only the renderers do their part. In the window only if that is possible. True when the picture has changed.
bool DrawAll(State& state, Place place = Place::Canvas) {
    // Set before the lists are filled, so that IsPainting already tells the truth while renderers
    // draw.
    state.isPainting = place != Place::Nowhere;
    size_t count = 0;
    // Layers are reused from frame to frame, and count tells how many belong to this one. Adding
    // one may move the others, so a reference holds only until the next call.
    const auto next = [&]() -> PictureLayer& {
        if (state.layers.size() == count) state.layers.emplace_back();
        return state.layers[count++];
    };
    for (size_t i = 0; i < Camera::All().size(); ++i) {
        PictureLayer& layer = next();
        layer.background = Camera::All()[i]->Background();
        Collect(layer.list, *Camera::All()[i]);
        if (!layer.list.DropCovered()) continue;
        // This camera hides all before it: their lists are emptied, and no background is cleared,
        // not even its own, since that would be painted over.
        for (size_t below = 0; below + 1 < count; ++below) {
            state.layers[below].list.Clear();
            state.layers[below].background = {0, 0, 0, 0};
        }
        layer.background = {0, 0, 0, 0};
    }
    // Comes last and so lies over all cameras. It has no eye and counts in pixels.
    PictureLayer& overlay = next();
    overlay.background = {0, 0, 0, 0};
    overlay.list.Begin(nullptr, {0, 0, static_cast<float>(state.width), static_cast<float>(state.height)},
                       PixelProjection(state.width, state.height, true));
    Guarded("OnDrawOverlay", [&] { Graphics::OnDrawOverlay.Raise(overlay.list); });
    // What follows needs the painter and the canvas, which may not exist when the place is
    // Nowhere.
    if (place == Place::Nowhere) return false;

    const bool isInWindow = place == Place::Window && FitsIntoWindow(state, std::span(state.layers).first(count));
    // The other surface holds an older picture or none, so the difference from the last one would
    // not be enough.
    if (std::exchange(state.isInWindow, isInWindow) != isInWindow) state.changes.Forget();
    const std::span<const PixelArea> areas = state.changes.Find(state.layers, count, state.width, state.height);
    TexturePages::Tidy(state.changes);
    // The target still shows the right picture. The costs stay those of the last one painted.
    if (areas.empty()) return false;
    TexturePages::Prepare(state.changes.Layers());
    PaintTarget window(state.width, state.height);
    PaintTarget& target = isInWindow ? window : state.canvas->target;
    target.Use();
    Painter::Costs costs;
    const std::span<const PictureLayer> layers = state.changes.Layers();
    state.batches.resize(std::max(state.batches.size(), layers.size()));
    std::vector<PixelArea> covers;
    // From the top down, since the covers gathered so far are handed on to the layers below.
    // Painting then goes from the bottom up.
    for (size_t i = layers.size(); i-- > 0;) state.batches[i].Build(layers[i].list, covers);
    const PixelArea whole{0, 0, state.width, state.height};
    // Black goes under everything, unless a single cover fills the picture and would hide it
    // anyway.
    if (std::ranges::find(covers, whole) == covers.end()) Clear({0, 0, 0, 1}, areas);
    for (size_t i = 0; i < layers.size(); ++i) {
        // Clearing replaces and does not mix, so with an alpha of 0 it is skipped and the cameras
        // before stay visible.
        if (layers[i].background.a > 0) Clear(layers[i].background, areas);
        state.painter->Draw(layers[i].list, state.batches[i], target, areas, costs);
    }
    state.costs = {costs.drawCalls, costs.triangles};
    return true;
}

void ShowInWindow(State& state) {
    // A card's window need not keep its contents after it was shown, so there the whole picture is
    // copied each time. The exchange stands first so that the flag is reset in either case.
    const bool isWhole = std::exchange(state.isExposed, false) || !Graphics::IsSoftware();
    if (state.isInWindow) return Window::Present();
    const PixelArea whole[] = {{0, 0, state.width, state.height}};
    const std::span<const PixelArea> areas = isWhole ? whole : state.changes.Areas();
    // As a picture, since software copies from one frame to another far slower than it draws.
    static DrawList list;
    const Vector2 size(static_cast<float>(state.width), static_cast<float>(state.height));
    list.Begin(nullptr, {0, 0, size.x, size.y}, PixelProjection(state.width, state.height, true));
    static const Material opaque("Sprite", BlendMode::Opaque);
    const auto corners = list.AddQuad({}, {.material = &opaque, .texture = &state.canvas->picture});
    constexpr Vector2 places[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    // The canvas was painted upright, so its first row is the lowest, and (0, 0) of the texture
    // belongs to the lower left.
    for (size_t i = 0; i < 4; ++i) corners[i] = {Vector3(places[i] * size), places[i], 0xffffffff, {}};
    PaintTarget window(state.width, state.height);
    Painter::Costs costs;
    state.painter->Draw(list, window, areas, costs);
    Window::Present();
}

}  // namespace

void Graphics::Start(int width, int height) {
    State& state = TheState();
    state.width = width;
    state.height = height;
    state.isStarted = true;
}

void Graphics::Stop() {
    State& state = TheState();
    // Must be false from here on, or HasCard would make a new painter.
    state.isStarted = false;
    if (!state.painter) return;
    state.canvas = nullptr;
    state.painter = nullptr;
}

bool Graphics::HasCard() {
    State& state = TheState();
    // Once there is a painter the window is not asked again.
    if (!state.painter && state.isStarted && Window::HasCard()) {
        state.painter = std::make_unique<Painter>();
        MakeCanvas(state);
    }
    return state.painter != nullptr;
}

bool Graphics::IsSoftware() {
    // The first answer is kept for good, so the first call has to come while the window's context
    // is current. llvmpipe is Mesa's renderer on the processor.
    static const bool isSoftware = [] {
        const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
        return name && std::string_view(name).find("llvmpipe") != std::string_view::npos;
    }();
    return isSoftware;
}

int Graphics::Width() { return TheState().width; }
int Graphics::Height() { return TheState().height; }

void Graphics::Resize(int width, int height) {
    State& state = TheState();
    // At least 1, because PixelProjection divides by both.
    state.width = std::max(width, 1);
    state.height = std::max(height, 1);
    state.isExposed = true;
    if (state.painter) MakeCanvas(state);
}

void Graphics::DrawFrame() {
    State& state = TheState();
    if (!state.isStarted || Window::IsMinimized()) return;
    // When calm, every second call ends here: the flag flips each time, and its old value decides.
    // Renderers are not asked then either.
    if (state.isCalm && std::exchange(state.isLeftOut, !state.isLeftOut)) return;
    // What nobody sees is painted when somebody asks for a picture.
    const bool isSeen = Window::IsSeen() && HasCard();
    const bool hasChanged = DrawAll(state, isSeen ? Place::Window : Place::Nowhere);
    // Without a visible window isExposed stays set, so the first picture seen later fills all of
    // it.
    if (isSeen && (state.isExposed || hasChanged)) ShowInWindow(state);
}

bool Graphics::IsPainting() { return TheState().isPainting; }

void Graphics::SetCalm(bool value) { TheState().isCalm = value; }

void Graphics::Refresh() {
    // Both are needed: this one makes the next frame show the window, and forgetting makes it
    // paint everything.
    TheState().isExposed = true;
    TheState().changes.Forget();
}

void Graphics::Paint() {
    if (HasCard()) DrawAll(TheState());
}

Image Graphics::Picture() {
    State& state = TheState();
    if (!HasCard()) return {};
    // Paints into the canvas. If the last picture went right into the window, the change of place
    // has it painted in full here.
    DrawAll(state);
    Image picture = state.canvas->target.Read();
    // The canvas has its lowest row first, images their top one. With 5 rows, 0 and 4 change
    // places, then 1 and 3, and the middle one stays.
    for (int y = 0; y < state.height / 2; ++y) {
        std::swap_ranges(picture.At(0, y), picture.At(0, y) + state.width * 4, picture.At(0, state.height - 1 - y));
    }
    // Translucent things may have left other alphas behind, but the picture as a whole is opaque.
    for (size_t i = 3; i < picture.pixels.size(); i += 4) picture.pixels[i] = 255;
    return picture;
}

void Graphics::DrawInto(Texture& texture, const std::function<void(DrawList&)>& draw) {
    State& state = TheState();
    if (!texture.Handle()) return;
    PictureLayer layer;
    DrawList& list = layer.list;
    list.Begin(nullptr, {0, 0, static_cast<float>(texture.Width()), static_cast<float>(texture.Height())},
               PixelProjection(texture.Width(), texture.Height(), false));
    Guarded("DrawInto", [&] { draw(list); });
    TexturePages::Prepare({&layer, 1});

    PaintTarget target(texture);
    target.Use();
    const PixelArea whole[] = {{0, 0, texture.Width(), texture.Height()}};
    // Starts out transparent, so nothing of the old contents remains.
    Clear({0, 0, 0, 0}, whole);
    Painter::Costs costs;
    state.painter->Draw(list, target, whole, costs);
    // It is still the same texture object, so its new contents have to be announced.
    texture.MarkChanged();
}

Image Graphics::Read(const Texture& texture) {
    if (!texture.Handle()) return {};
    Image image = PaintTarget(texture).Read();
    for (size_t i = 0; i < image.pixels.size(); i += 4) {
        // Divides the alpha out of the colours again; at least 1 avoids dividing by zero. A value
        // of 64 with alpha 128 becomes (64 * 255 + 64) / 128 = 128. Half the alpha is added for
        // rounding, and colours brighter than their alpha stop at 255.
        const unsigned alpha = std::max<unsigned>(image.pixels[i + 3], 1);
        for (size_t c = 0; c < 3; ++c)
            image.pixels[i + c] = static_cast<uint8_t>(std::min((image.pixels[i + c] * 255 + alpha / 2) / alpha, 255u));
    }
    return image;
}

// Covers what DrawAll painted last; the copy to the window and DrawInto count for themselves.
Graphics::Costs Graphics::LastFrame() { return TheState().costs; }

}  // namespace Engine
