#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace framework {

// A button that the game adds beside the field in which players write to their clan.
class FeedCustomActionButton : public engine::Component {
public:
    virtual std::string Id() const = 0;
    virtual int Index() const = 0;
};

}  // namespace framework
