/*
 * Shows the frame rate in the Text of its own object.
 */
#pragma once

#include "engine/core/Task.h"
#include "engine/objects/Component.h"

namespace game {

class FpsCounter : public engine::Component {
public:
    void OnStart() override;

private:
    engine::Task<> Count();
};

}  // namespace game
