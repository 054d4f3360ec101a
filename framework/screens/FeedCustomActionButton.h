#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace framework {

// A button that the game adds to the clan's chat.
class FeedCustomActionButton : public engine::Component {
public:
    virtual std::string Id() const = 0;
    virtual int Index() const = 0;
};

}  // namespace framework
