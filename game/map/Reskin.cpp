/*
 * Once, on creation, swaps the pictures of all sprite views and tilemaps below its owner. Dress
 * looks each one up by name in the skin's two lists, whose roles `reverse` exchanges.
 */
#include "game/map/Reskin.h"

#include <algorithm>

#include "engine/map/SpriteView.h"
#include "engine/map/Tilemap.h"
#include "engine/objects/Object.h"
#include "engine/picture/Sprite.h"

namespace game {

void SkinContainer::Describe(engine::Archive& archive) { archive("fromReplace", fromReplace)("toReplace", toReplace); }

void Reskin::Describe(engine::Archive& archive) { archive("skinContainer", skinContainer)("reverse", reverse); }

void Reskin::OnCreate() {
    for (auto* view : Owner()->GetBelow<engine::SpriteView>())
        Dress(view->sprite);
    for (auto* tilemap : Owner()->GetBelow<engine::Tilemap>())
        for (auto& [letter, tile] : tilemap->tiles)
            Dress(tile);
}

void Reskin::Dress(engine::Asset<engine::Sprite>& sprite) const {
    if (!skinContainer || !sprite)
        return;
    const auto& from = reverse ? skinContainer->toReplace : skinContainer->fromReplace;
    const auto& to = reverse ? skinContainer->fromReplace : skinContainer->toReplace;
    // If the lists differ in length, the surplus entries are ignored.
    for (std::size_t i = 0; i < std::min(from.size(), to.size()); ++i)
        if (from[i] && from[i]->name == sprite->name && to[i] != sprite) {
            sprite = to[i];
            // Stops after one swap, so with the pairs A to B and B to C, A becomes B and not C.
            return;
        }
}

}  // namespace game
