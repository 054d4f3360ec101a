#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Put it beside a button of the game: the button opens the clans.
class OpensClans : public engine::Component {
public:
    void OnStart() override;
};

}  // namespace framework
