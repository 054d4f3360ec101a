#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace framework {
class LandingClanPanel;

// A section that a game adds to the clans' home. While it is shown, the objects behind it are hidden.
class GameSection : public engine::Component {
public:
    virtual void SetData(LandingClanPanel& panel) = 0;
    virtual void UpdateInfo() = 0;

    engine::Event<> OnHide;
};

}  // namespace framework
