#pragma once

#include <memory>
#include <string>

#include "engine/core/Task.h"

namespace engine {
struct Sprite;
}

namespace framework {

// The pictures that a family of canvases shares, by name.
class Atlas {
public:
    virtual ~Atlas() = default;
    virtual engine::Task<std::shared_ptr<const engine::Sprite>> Get(
        std::string name) = 0;  // none when there is no such
};

}  // namespace framework
