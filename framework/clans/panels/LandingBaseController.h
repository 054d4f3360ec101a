#pragma once

#include "engine/objects/Component.h"

namespace framework {

// A part of the clans' window that comes and goes: the loader, the error, the page for who has no clan.
class LandingBaseController : public engine::Component {
public:
    bool IsShowed() const { return showed; }
    virtual void RunShowTransition();
    virtual void RunHideTransition();

private:
    bool showed = false;
};

}  // namespace framework
