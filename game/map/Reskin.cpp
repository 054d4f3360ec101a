#include "game/map/Reskin.h"

#include <algorithm>

#include "engine/map/SpriteView.h"
#include "engine/map/Tilemap.h"
#include "engine/objects/Object.h"
#include "engine/picture/Sprite.h"

namespace game {

void MapSkin::Describe(engine::Archive& archive) { archive("pictures", pictures); }

void Reskin::Describe(engine::Archive& archive) { archive("skin", skin); }

void Reskin::OnCreate() {
    for (auto* view : Owner()->GetBelow<engine::SpriteView>())
        Dress(view->sprite);
    for (auto* tilemap : Owner()->GetBelow<engine::Tilemap>())
        for (auto& [letter, tile] : tilemap->tiles)
            Dress(tile);
}

void Reskin::Dress(engine::Asset<engine::Sprite>& sprite) const {
    if (!skin || !sprite)
        return;
    const auto found = std::ranges::find(skin->pictures, sprite->name, [](const auto& one) { return one->name; });
    if (found != skin->pictures.end())
        sprite = *found;
}

}  // namespace game
