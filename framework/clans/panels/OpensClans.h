#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Beside a button of the game: the way to the clans.
class OpensClans : public engine::Component {
public:
    void OnStart() override;
};

}  // namespace framework
