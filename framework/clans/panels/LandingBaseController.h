#pragma once

#include "engine/objects/Component.h"

namespace framework {

// A part of the clans' window that is shown and hidden: the loader, the error, or the page for players without a clan.
class LandingBaseController : public engine::Component {
public:
    bool IsShowed() const { return showed; }
    virtual void RunShowTransition();
    virtual void RunHideTransition();

private:
    bool showed = false;
};

}  // namespace framework
