#include "engine/picture/Painter.h"

#include <SDL.h>
#include <algorithm>
#include <array>
#include <cmath>

#include "engine/picture/Renderer.h"
#include "engine/picture/Texture.h"

namespace engine {

namespace {

Uint8 Channel(float value) {
    return static_cast<Uint8>(value > 0 ? std::min(value, 1.0f) * 255 + 0.5f : 0);  // also for no number
}

SDL_Color Clamped(const Color& color) {
    return {Channel(color.r), Channel(color.g), Channel(color.b), Channel(color.a)};
}

float Whole(float value) { return std::floor(value + 0.5f); }

Texture::Twin TwinFor(Look look, Blend blend) {
    if (look == Look::Grey)
        return Texture::Twin::Grey;
    if (look == Look::Flat)
        return Texture::Twin::White;
    return blend == Blend::Multiply ? Texture::Twin::Premultiplied : Texture::Twin::None;
}

// A target holds colours already multiplied by their alpha, so they are added as they are.
SDL_BlendMode TargetBlend() {
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                      SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

}  // namespace

struct Painter::State {
    struct Layer {  // what is drawn on, with its clips
        SDL_Texture* target;
        Texture* texture;
        Vec2 size;
        std::vector<Box> clips;
    };

    explicit State(Renderer& renderer) : renderer(renderer), software(renderer.IsSoftware()) {}

    SDL_Renderer* On() const { return renderer.Handle().get(); }
    void Flush();
    void UseLayer();
    void UseClip();
    SDL_Texture* TextureFor(const Mesh& mesh, Look look, Blend blend) const;
    void Join(SDL_Texture* wanted, SDL_BlendMode wantedBlend, const std::shared_ptr<const Texture>& from);
    void AddQuad(const std::array<int, 4>& corners);
    void Widen(const std::array<int, 4>& corners, float SDL_FPoint::* side, float pixels);
    void AddTriangles(int first, const std::vector<int>& triangles);

    Renderer& renderer;
    const bool software;
    std::vector<Layer> layers;
    std::vector<Vec2> places;  // of the mesh in hand
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
    SDL_Texture* texture = nullptr;        // of the batch; none: only plain areas so far
    std::shared_ptr<const Texture> keeps;  // it, until it is drawn
    Vec2 textureSize;                      // of the copy, which may be halved
    SDL_BlendMode blend = SDL_BLENDMODE_BLEND;
    bool hasWhite = false;  // plain areas fit into the batch
    SDL_FPoint white{0, 0};
    int drawCalls = 0;
    bool shapes = false;  // all in white
};

void Painter::State::Flush() {
    if (!indices.empty()) {
        if (texture)
            SDL_SetTextureBlendMode(texture, blend);
        SDL_SetRenderDrawBlendMode(On(), blend);  // for areas without a texture
        SDL_RenderGeometry(On(), texture, vertices.data(), static_cast<int>(vertices.size()), indices.data(),
                           static_cast<int>(indices.size()));
        ++drawCalls;
    }
    vertices.clear();
    indices.clear();
    texture = nullptr;
    keeps.reset();
    hasWhite = false;
}

void Painter::State::UseLayer() {
    SDL_SetRenderTarget(On(), layers.back().target);
    UseClip();
}

void Painter::State::UseClip() {
    const Layer& layer = layers.back();
    if (layer.clips.empty()) {
        SDL_RenderSetClipRect(On(), nullptr);
        return;
    }
    const Box& clip = layer.clips.back();
    const SDL_Rect rect{static_cast<int>(clip.min.x), static_cast<int>(clip.min.y), static_cast<int>(clip.size.x),
                        static_cast<int>(clip.size.y)};
    SDL_RenderSetClipRect(On(), &rect);
}

// The copy of the mesh's texture that fits its look, and its size on the screen.
SDL_Texture* Painter::State::TextureFor(const Mesh& mesh, Look look, Blend blend) const {
    const Texture& wanted = *mesh.texture;
    if (wanted.IsTarget())
        return wanted.On(renderer, software ? Texture::Twin::Straight : Texture::Twin::None);
    const auto area = [](Vec2 a, Vec2 b, Vec2 c) {
        return std::abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x));
    };
    const Vertex* corner = mesh.corners.data();
    const float texels = area(corner[0].uv, corner[1].uv, corner[2].uv) * static_cast<float>(wanted.Width()) *
                         static_cast<float>(wanted.Height());
    const float pixels = area(places[0], places[1], places[2]);
    int halvings = 0;
    for (float share = pixels * 4; share < texels && halvings < wanted.MostHalvings(); share *= 4)
        ++halvings;
    const Texture::Twin twin = TwinFor(look, blend);
    if (SDL_Texture* fitting = wanted.On(renderer, twin, halvings))
        return fitting;
    return twin == Texture::Twin::None && halvings == 0 ? nullptr : wanted.On(renderer);
}

// Makes the batch fit for a texture, ending it where needed. Plain areas join any page with a white corner.
void Painter::State::Join(SDL_Texture* wanted, SDL_BlendMode wantedBlend, const std::shared_ptr<const Texture>& from) {
    const bool brings = wanted && !software && from->HasWhiteCorner();
    const bool fits = wanted == texture || (!wanted && hasWhite) || (!texture && brings);
    if (!indices.empty() && (!fits || wantedBlend != blend))
        Flush();
    blend = wantedBlend;
    if (!wanted || wanted == texture)
        return;
    texture = wanted;
    keeps = from;
    int width = 1, height = 1;
    SDL_QueryTexture(wanted, nullptr, nullptr, &width, &height);
    textureSize = {static_cast<float>(width), static_cast<float>(height)};
    hasWhite = brings;
    white = {0, 0};
    if (brings) {
        constexpr float middle = Texture::whiteCorner / 2.0f;
        white = {middle / static_cast<float>(from->Width()), middle / static_cast<float>(from->Height())};
        for (SDL_Vertex& vertex : vertices)  // plain areas that waited for a page
            vertex.tex_coord = white;
    }
}

// The middle of a frame may be a line without width in its picture. The processor's renderer would fill it with white,
// so it gets a whole pixel.
void Painter::State::Widen(const std::array<int, 4>& corners, float SDL_FPoint::* side, float pixels) {
    const auto uv = [&](int corner) -> float& { return vertices[corner].tex_coord.*side; };
    const auto place = [&](int corner) { return vertices[corner].position.*side; };
    const auto [low, high] = std::minmax({uv(corners[0]), uv(corners[1]), uv(corners[2]), uv(corners[3])});
    const float pixel = std::min(std::floor(low * pixels), pixels - 1);
    if (std::floor(high * pixels) > pixel)
        return;
    const float last = std::max({place(corners[0]), place(corners[1]), place(corners[2]), place(corners[3])});
    for (const int corner : corners)
        uv(corner) = std::min((pixel + (place(corner) == last ? 1.01f : 0.01f)) / pixels, 1.0f);
}

// Takes the corners around the edge. The edges of an upright quad come to lie on whole pixels.
void Painter::State::AddQuad(const std::array<int, 4>& corners) {
    std::array<SDL_FPoint*, 4> at;
    for (int i = 0; i < 4; ++i)
        at[i] = &vertices[corners[i]].position;
    constexpr float straight = 0.01f;  // pixels
    const auto same = [](float a, float b) { return std::abs(a - b) < straight; };
    const bool upright =
        (same(at[0]->x, at[1]->x) && same(at[2]->x, at[3]->x) && same(at[1]->y, at[2]->y) &&
         same(at[3]->y, at[0]->y)) ||
        (same(at[0]->y, at[1]->y) && same(at[2]->y, at[3]->y) && same(at[1]->x, at[2]->x) && same(at[3]->x, at[0]->x));
    if (upright) {
        for (SDL_FPoint* point : at)
            *point = {Whole(point->x), Whole(point->y)};
        if (software && keeps) {
            Widen(corners, &SDL_FPoint::x, textureSize.x);
            Widen(corners, &SDL_FPoint::y, textureSize.y);
        }
    }
    // Cut from the upper left to the lower right: there the processor's renderer sees that it may copy a rectangle.
    const int cut = (at[0]->x <= at[2]->x) == (at[0]->y <= at[2]->y) ? 0 : 1;
    for (const int corner : {0, 1, 2, 0, 2, 3})
        indices.push_back(corners[(corner + cut) % 4]);
}

// Finds the quads among them: two triangles that follow each other and share a side.
void Painter::State::AddTriangles(int first, const std::vector<int>& triangles) {
    for (std::size_t i = 0; i + 3 <= triangles.size();) {
        const int* one = &triangles[i];
        const int* other = one + 3;
        if (i + 6 <= triangles.size()) {
            const auto apart =
                std::find_if(one, one + 3, [&](int c) { return std::find(other, other + 3, c) == other + 3; });
            const auto added =
                std::find_if(other, other + 3, [&](int c) { return std::find(one, one + 3, c) == one + 3; });
            const int shared = static_cast<int>(
                std::count_if(one, one + 3, [&](int c) { return std::find(other, other + 3, c) != other + 3; }));
            if (shared == 2) {
                const auto place = apart - one;
                AddQuad({first + *apart, first + one[(place + 1) % 3], first + *added, first + one[(place + 2) % 3]});
                i += 6;
                continue;
            }
        }
        for (int k = 0; k < 3; ++k)
            indices.push_back(first + one[k]);
        i += 3;
    }
}

Painter::Painter(Renderer& renderer) : state(std::make_unique<State>(renderer)) {
    const PixelSize size = renderer.Size();
    state->layers.push_back({nullptr, nullptr, {static_cast<float>(size.width), static_cast<float>(size.height)}, {}});
    state->UseLayer();
}

Painter::~Painter() {
    while (state->layers.size() > 1)
        PopTarget();
    state->Flush();
    SDL_RenderSetClipRect(state->On(), nullptr);
}

void Painter::Draw(const Mesh& mesh, const Material* material) { Draw(mesh, material, Placement()); }

void Painter::Draw(const Mesh& mesh, const Material* material, const Placement& placement) {
    State& s = *state;
    if (mesh.corners.size() < 3)
        return;
    Vec2 low{INFINITY, INFINITY}, high{-INFINITY, -INFINITY};
    float sum = 0;
    s.places.clear();
    for (const Vertex& corner : mesh.corners) {
        const Vec2 place = placement.origin + placement.right * corner.position.x + placement.up * corner.position.y;
        s.places.push_back(place);
        low = {std::min(low.x, place.x), std::min(low.y, place.y)};
        high = {std::max(high.x, place.x), std::max(high.y, place.y)};
        sum += place.x + place.y;
    }
    const Box visible = Visible();
    if (low.x >= visible.Max().x || low.y >= visible.Max().y || high.x <= visible.min.x || high.y <= visible.min.y ||
        !std::isfinite(sum))
        return;

    const Look look = s.shapes ? Look::Flat : material ? material->Shown() : Look::Plain;
    const Blend blend = material ? material->blend : Blend::Normal;
    SDL_BlendMode mode = blend == Blend::Add        ? SDL_BLENDMODE_ADD
                         : blend == Blend::Multiply ? SDL_BLENDMODE_MUL
                                                    : SDL_BLENDMODE_BLEND;
    bool premultiply = blend == Blend::Multiply;
    SDL_Texture* texture = nullptr;
    if (mesh.texture) {
        texture = s.TextureFor(mesh, look, blend);
        if (!texture)
            return;  // its pixels are on their way
        if (mesh.texture->IsTarget() && !s.software && blend == Blend::Normal) {
            mode = TargetBlend();
            premultiply = true;
        }
    }
    s.Join(texture, mode, mesh.texture);

    const int first = static_cast<int>(s.vertices.size());
    // The processor's renderer cuts texture places down to whole pixels.
    const Vec2 nudge = s.software && texture ? Vec2{0.01f / s.textureSize.x, 0.01f / s.textureSize.y} : Vec2();
    constexpr float far = 1e6f;  // pixels
    for (std::size_t i = 0; i < mesh.corners.size(); ++i) {
        const Vertex& corner = mesh.corners[i];
        Color color = corner.color * placement.tint;
        if (s.shapes)
            color = {1, 1, 1, color.a};
        if (look == Look::Grey)
            color.r = color.g = color.b = 0.299f * color.r + 0.587f * color.g + 0.114f * color.b;
        if (premultiply)
            color = {color.r * color.a, color.g * color.a, color.b * color.a, color.a};
        const SDL_FPoint uv = texture ? SDL_FPoint{std::clamp(corner.uv.x + nudge.x, 0.0f, 1.0f),
                                                   std::clamp(corner.uv.y + nudge.y, 0.0f, 1.0f)}
                                      : s.white;
        s.vertices.push_back(
            {{std::clamp(s.places[i].x, -far, far), std::clamp(s.places[i].y, -far, far)}, Clamped(color), uv});
    }
    if (!mesh.triangles.empty())
        s.AddTriangles(first, mesh.triangles);
    else
        for (int quad = first; quad + 4 <= static_cast<int>(s.vertices.size()); quad += 4)
            s.AddQuad({quad, quad + 1, quad + 2, quad + 3});
}

void Painter::PushClip(Box pixels) {
    state->Flush();
    const Box visible = Visible();
    const Vec2 first = visible.min, last = visible.Max();
    // A place that is no number counts as the upper left corner.
    const auto inside = [&](Vec2 place) {
        return Vec2{std::min(last.x, std::max(first.x, Whole(place.x))),
                    std::min(last.y, std::max(first.y, Whole(place.y)))};
    };
    const Vec2 low = inside(pixels.min);
    state->layers.back().clips.push_back({low, inside(pixels.Max()) - low});
    state->UseClip();
}

void Painter::PopClip() {
    state->Flush();
    state->layers.back().clips.pop_back();
    state->UseClip();
}

void Painter::PushTarget(Texture& target) {
    state->Flush();
    const Vec2 size{static_cast<float>(target.Width()), static_cast<float>(target.Height())};
    state->layers.push_back({target.On(state->renderer), &target, size, {}});
    state->UseLayer();
}

void Painter::PopTarget() {
    state->Flush();
    state->layers.back().texture->DrawnInto();
    state->layers.pop_back();
    state->UseLayer();
}

void Painter::Clear(const Color& color) {
    state->vertices.clear();
    state->indices.clear();
    const SDL_Color fill = Clamped(color);
    const float alpha = std::clamp(color.a, 0.0f, 1.0f);
    const auto part = [&](Uint8 channel) { return static_cast<Uint8>(static_cast<float>(channel) * alpha + 0.5f); };
    SDL_SetRenderDrawColor(state->On(), part(fill.r), part(fill.g), part(fill.b), fill.a);
    SDL_RenderClear(state->On());
}

void Painter::Flush() { state->Flush(); }

void Painter::BeginShapes() { state->shapes = true; }

void Painter::EndShapes() { state->shapes = false; }

Box Painter::Sees(const Placement& placement) const {
    const Vec2 right = placement.right, up = placement.up;
    const float area = right.x * up.y - right.y * up.x;
    if (area == 0)
        return {};
    const Box visible = Visible();
    Vec2 low{INFINITY, INFINITY}, high{-INFINITY, -INFINITY};
    for (const Vec2 corner :
         {visible.min, Vec2{visible.min.x, visible.Max().y}, visible.Max(), Vec2{visible.Max().x, visible.min.y}}) {
        const Vec2 from = corner - placement.origin;
        const Vec2 place{(from.x * up.y - from.y * up.x) / area, (from.y * right.x - from.x * right.y) / area};
        low = {std::min(low.x, place.x), std::min(low.y, place.y)};
        high = {std::max(high.x, place.x), std::max(high.y, place.y)};
    }
    return {low, high - low};
}

Box Painter::Visible() const {
    const State::Layer& layer = state->layers.back();
    return layer.clips.empty() ? Box{{0, 0}, layer.size} : layer.clips.back();
}

Vec2 Painter::Size() const { return state->layers.back().size; }

Renderer& Painter::Device() const { return state->renderer; }

int Painter::DrawCalls() const { return state->drawCalls + (state->indices.empty() ? 0 : 1); }

}  // namespace engine
