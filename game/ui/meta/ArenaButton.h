#pragma once

#include "engine/objects/Component.h"

namespace game {

// Leads from the clans to the arena, where victories count for them, too.
class ArenaButton : public engine::Component {
public:
    void OnStart() override;

private:
    static void OnClick();
};

}  // namespace game
