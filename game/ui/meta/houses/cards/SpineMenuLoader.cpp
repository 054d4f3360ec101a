#include "game/ui/meta/houses/cards/SpineMenuLoader.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Object.h"
#include "game/data/units/ModelSpawnMapObject.h"

namespace game {

bool SpineMenuLoader::ShowSpine(const ModelSpawnMapObject& unit) {
    loading.Stop();
    auto* figure = Owner()->Get<engine::Skeleton>();
    figure->SetEnabled(false);  // the one before
    if (unit.spineForMenu.empty())
        return false;
    loading = Start(Load(unit.spineForMenu));
    return true;
}

engine::Task<> SpineMenuLoader::Load(std::string address) {
    const auto data = co_await engine::Assets::Get().Load<engine::SkeletonData>(std::move(address));
    auto* figure = Owner()->Get<engine::Skeleton>();
    figure->data = data;
    figure->clip = data->Find("idle_1") ? "idle_1" : "idle";
    figure->SetEnabled(true);
    figure->Reset();
}

}  // namespace game
