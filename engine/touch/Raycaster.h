#pragma once

#include <string>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/objects/Component.h"

namespace engine {

class Graphic;

// Lets a canvas take touches. Without one, or with one switched off, it takes none.
class Raycaster : public Component {
public:
    void Describe(Archive& archive) override;
    void OnCreate() override;

    // Not empty: exclusive mode. Only graphics whose object has the tag are looked at, in drawing order, and the first
    // that contains the point decides alone.
    std::string onlyTag;

    virtual void Collect(Vec2 screen, std::vector<Ref<Graphic>>& hits) const;  // topmost first
};

}  // namespace engine
