#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
struct Sprite;
}

namespace game {

// Shows a picture on the small map where its object stands, while the object is active.
class SmallMapMark : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    static const std::vector<const SmallMapMark*>& All();

    engine::Asset<engine::Sprite> sprite;
    float size = 14;  // in canvas units
    bool isAboveFog = false;

private:
    struct List;
};

}  // namespace game
