#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Holds the buttons that the game itself has put beside its clan's chat, by their places.
class FeedCustomActionButtonController : public engine::Component {
public:
    void OnStart() override;
};

}  // namespace framework
