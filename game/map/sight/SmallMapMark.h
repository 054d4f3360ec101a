#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
struct Sprite;
}

namespace game {

// Where its object stands, the small map shows a picture, for as long as that is active: gold in the ground, a goal.
class SmallMapMark : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    static const std::vector<const SmallMapMark*>& All();

    engine::Asset<engine::Sprite> sprite;
    float size = 14;          // of the screen
    bool isAboveFog = false;  // known from the beginning

private:
    struct List;
};

}  // namespace game
