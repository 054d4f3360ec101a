#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace framework {

// A button of the game's own above a clan's chat.
class FeedCustomActionButton : public engine::Component {
public:
    virtual std::string Id() const = 0;
    virtual int Index() const = 0;  // the lowest stands first
};

}  // namespace framework
