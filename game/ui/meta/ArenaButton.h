#pragma once

#include "engine/objects/Component.h"

namespace game {

// Leads from the clans' screen to the arena, where victories also count for the clan.
class ArenaButton : public engine::Component {
public:
    void OnStart() override;

private:
    static void OnClick();
};

}  // namespace game
