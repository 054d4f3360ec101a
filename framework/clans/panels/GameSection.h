#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace framework {
class LandingClanPanel;

// What a game adds to the clans' home. While it is shown, what lies under it is away.
class GameSection : public engine::Component {
public:
    virtual void SetData(LandingClanPanel& panel) = 0;
    virtual void UpdateInfo() = 0;  // the clan has changed, or how the player stands to it

    engine::Event<> OnHide;
};

}  // namespace framework
