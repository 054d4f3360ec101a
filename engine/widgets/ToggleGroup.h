#pragma once

#include <vector>

#include "engine/base/Referable.h"
#include "engine/objects/Component.h"

namespace engine {

class Toggle;

// Keeps at most one of its toggles on.
class ToggleGroup : public Component {
public:
    void Describe(Archive& archive) override;

    bool allowNone = false;  // true: the player may turn the last one off, as code always can

private:
    friend class Toggle;

    std::vector<Ref<Toggle>> toggles;  // all toggles that were active at least once
};

}  // namespace engine
