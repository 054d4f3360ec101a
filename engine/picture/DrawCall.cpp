#include "engine/picture/DrawCall.h"

#include <cstring>
#include <utility>

#include "engine/picture/Renderer.h"
#include "engine/picture/TextureCopy.h"

namespace engine {

namespace {

SDL_BlendMode OnChip(Joining joining) {
    switch (joining) {
        case Joining::Over:
            break;
        case Joining::Add:
            return SDL_BLENDMODE_ADD;
        case Joining::Multiply:
            return SDL_BLENDMODE_MUL;
        case Joining::Premultiplied:
            return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                              SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                              SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    }
    return SDL_BLENDMODE_BLEND;
}

template <class T>
bool SameBytes(std::span<const T> a, std::span<const T> b) {
    return a.size() == b.size() && (a.empty() || std::memcmp(a.data(), b.data(), a.size_bytes()) == 0);
}

}  // namespace

void DrawCall::Perform(Renderer& renderer, std::span<const SDL_Vertex> vertices, std::span<const int> indices) const {
    if (target)
        target->Change();
    SDL_Renderer* chip = renderer.OnChip();
    if (!chip) {
        Picture& pixels = target ? target->inMemory : renderer.Pixels();
        if (fill)
            Fill(pixels, static_cast<std::uint32_t>(fill->a) << 24 | fill->r << 16 | fill->g << 8 | fill->b);
        else
            DrawTriangles(pixels, clip, vertices, indices, texture ? &texture->inMemory : nullptr, joining);
        return;
    }
    SDL_SetRenderTarget(chip, target ? target->onChip : nullptr);
    if (fill) {
        SDL_SetRenderDrawColor(chip, fill->r, fill->g, fill->b, fill->a);
        SDL_RenderClear(chip);
        return;
    }
    SDL_RenderSetClipRect(chip, &clip);
    SDL_Texture* from = texture ? texture->onChip : nullptr;
    const SDL_BlendMode blend = OnChip(joining);
    if (from)
        SDL_SetTextureBlendMode(from, blend);
    SDL_SetRenderDrawBlendMode(chip, blend);  // for areas without a texture
    SDL_RenderGeometry(chip, from, vertices.data(), static_cast<int>(vertices.size()), indices.data(),
                       static_cast<int>(indices.size()));
}

bool HeldFrame::Held::operator==(const Held& other) const {
    const auto colour = [](const DrawCall& of) { return of.fill.value_or(SDL_Color{0, 0, 0, 0}); };
    const SDL_Color a = colour(call), b = colour(other.call);
    return target == other.target && texture == other.texture && vertices == other.vertices &&
           indices == other.indices && call.joining == other.call.joining &&
           call.fill.has_value() == other.call.fill.has_value() && std::memcmp(&a, &b, sizeof a) == 0 &&
           SDL_RectEquals(&call.clip, &other.call.clip);
}

bool HeldFrame::Frame::Equals(const Frame& other) const {
    return calls == other.calls && SameBytes<SDL_Vertex>(vertices, other.vertices) &&
           SameBytes<int>(indices, other.indices);
}

void HeldFrame::Frame::Clear() {
    calls.clear();
    vertices.clear();
    indices.clear();
}

void HeldFrame::Add(const DrawCall& call, std::shared_ptr<const Texture> keeps, std::span<const SDL_Vertex> vertices,
                    std::span<const int> indices) {
    now.calls.push_back({call, call.target ? call.target->state : 0, call.texture ? call.texture->state : 0,
                         vertices.size(), indices.size(), std::move(keeps)});
    now.vertices.insert(now.vertices.end(), vertices.begin(), vertices.end());
    now.indices.insert(now.indices.end(), indices.begin(), indices.end());
}

void HeldFrame::Draw(Renderer& renderer) const {
    std::span<const SDL_Vertex> vertices = now.vertices;
    std::span<const int> indices = now.indices;
    for (const Held& held : now.calls) {
        held.call.Perform(renderer, vertices.first(held.vertices), indices.first(held.indices));
        vertices = vertices.subspan(held.vertices);
        indices = indices.subspan(held.indices);
    }
}

void HeldFrame::Perform(Renderer& renderer) {
    if (now.calls.empty())
        return;
    Draw(renderer);
    now.Clear();
    isKnown = false;
}

bool HeldFrame::Finish(Renderer& renderer) {
    const bool isNew = !isKnown || !now.Equals(before);
    if (isNew) {
        Draw(renderer);
        std::swap(now, before);
        for (Held& held : before.calls)
            held.keeps.reset();
    }
    now.Clear();
    isKnown = true;
    return isNew;
}

}  // namespace engine
