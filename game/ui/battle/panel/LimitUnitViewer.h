#pragma once

#include <memory>
#include <vector>

#include "engine/base/Archive.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/ui/battle/BattlePart.h"

namespace engine {
class Image;
class Text;
struct Sprite;
}  // namespace engine

namespace game {

class LimitDataCategory {
public:
    void Describe(engine::Archive& archive);

    CategorySpawnObject category = CategorySpawnObject::None;
    engine::Ref<engine::Text> textLimit;
    engine::Ref<engine::Image> img;
};

// Shows how many squads, workers and towers the player has, and how many are allowed.
class LimitUnitViewer : public BattlePart {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    std::shared_ptr<const engine::Sprite> GetSpriteOfCategory(CategorySpawnObject category) const;

protected:
    void OnBattle() override {}

private:
    std::vector<LimitDataCategory> limits;
};

}  // namespace game
