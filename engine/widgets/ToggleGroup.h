#pragma once

#include <vector>

#include "engine/base/Referable.h"
#include "engine/objects/Component.h"

namespace engine {

class Toggle;

// Of its toggles at most one is on.
class ToggleGroup : public Component {
public:
    void Describe(Archive& archive) override;

    bool allowNone = false;  // the player may turn the last one off; code always can

private:
    friend class Toggle;

    std::vector<Ref<Toggle>> toggles;  // those that were awake at least once
};

}  // namespace engine
