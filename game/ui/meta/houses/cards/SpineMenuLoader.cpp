#include "game/ui/meta/houses/cards/SpineMenuLoader.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Object.h"
#include "game/data/units/ModelSpawnMapObject.h"

namespace game {

bool SpineMenuLoader::ShowSpine(const ModelSpawnMapObject& unit) {
    PreloadSpine(unit, true);
    return !unit.spineForMenu.empty();
}

void SpineMenuLoader::PreloadSpine(const ModelSpawnMapObject& unit, bool isShowAfterLoad) {
    loading.Stop();
    if (isShowAfterLoad)
        Owner()->Get<engine::Skeleton>()->SetEnabled(false);  // hides the previous figure
    if (!unit.spineForMenu.empty())
        loading = Start(Load(unit.spineForMenu, isShowAfterLoad));
}

void SpineMenuLoader::SetScaleAnim(engine::Vec2 scale) {
    Owner()->SetLocalScale(scale == engine::Vec2() ? engine::Vec2{1, 1} : scale);
}

engine::Task<> SpineMenuLoader::Load(std::string address, bool isShown) {
    const auto data = next = co_await engine::Assets::Get().Load<engine::SkeletonData>(std::move(address));
    if (!isShown)
        co_return;
    auto* figure = Owner()->Get<engine::Skeleton>();
    figure->data = data;
    figure->clip = data->Find("idle_1") ? "idle_1" : "idle";
    figure->SetEnabled(true);
    figure->Reset();
}

}  // namespace game
