#pragma once

#include <functional>
#include <memory>
#include <string_view>

#include "engine/base/Json.h"

namespace engine {
class Archive;
}

namespace framework {

// Keeps the fields that a newer version of the game has saved and this one doesn't know, and writes them back
// unchanged. A player may have the same castle on a phone that updates itself and on an old tablet that can't.
class UnknownFields {
public:
    UnknownFields();
    ~UnknownFields();

    // Keeps the fields that `describe` doesn't ask for. If `describe` throws, so does this function, and nothing is
    // kept.
    void Read(const engine::Json& part, std::string_view source,
              const std::function<void(engine::Archive& archive)>& describe);
    void AddTo(engine::Json& part) const;

private:
    std::unique_ptr<engine::Json> fields;
};

}  // namespace framework
