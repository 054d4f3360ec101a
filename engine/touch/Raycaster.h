#pragma once

#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/objects/Component.h"

namespace engine {

class Graphic;

// Lets a canvas receive touches. A canvas without an enabled Raycaster receives none.
class Raycaster : public Component {
public:
    void Describe(Archive& archive) override;
    void OnCreate() override;

    // If this is set, only graphics whose object has this tag receive touches. If several of them lie at the same
    // point, only the one that is drawn first, below the others, can be touched.
    std::string onlyTag;

    virtual void Collect(Vec2 screen, std::vector<Ref<Graphic>>& hits) const;  // topmost first
};

}  // namespace engine
