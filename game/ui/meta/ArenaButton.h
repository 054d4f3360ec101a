#pragma once

#include "engine/objects/Component.h"

namespace game {

class ArenaButton : public engine::Component {
public:
    void OnStart() override;

private:
    static void OnClick();
};

}  // namespace game
