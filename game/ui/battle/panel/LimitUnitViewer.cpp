#include "game/ui/battle/panel/LimitUnitViewer.h"

#include <algorithm>
#include <string>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"

namespace game {

namespace {

constexpr engine::Color full{0.64f, 0.91f, 0.4f};

}  // namespace

void LimitDataCategory::Describe(engine::Archive& archive) {
    archive("category", category)("textLimit", textLimit)("img", img);
}

void LimitUnitViewer::Describe(engine::Archive& archive) { archive("limits", limits); }

void LimitUnitViewer::OnUpdate() {
    if (!player)
        return;
    for (const LimitDataCategory& limit : limits) {
        const int count = player->Shop.Count(limit.category), most = player->Shop.MaxCount(limit.category);
        limit.textLimit->text = std::to_string(count) + "/" + std::to_string(most);
        limit.textLimit->color = count >= most ? full : engine::Color();
    }
}

std::shared_ptr<const engine::Sprite> LimitUnitViewer::GetSpriteOfCategory(CategorySpawnObject category) const {
    const auto found = std::ranges::find(limits, category, &LimitDataCategory::category);
    return found == limits.end() ? nullptr : found->img->sprite;
}

}  // namespace game
