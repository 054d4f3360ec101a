#pragma once

#include <functional>
#include <memory>
#include <string_view>

#include "engine/base/Json.h"

namespace engine {
class Archive;
}

namespace framework {

// What a newer game has saved, and this one does not know. It is written back as it came: a phone updates itself, an
// old tablet can't, and both have the same castle.
class UnknownFields {
public:
    UnknownFields();
    ~UnknownFields();

    // Whatever `describe` does not ask for is kept. Throws as it does; then nothing is.
    void Read(const engine::Json& part, std::string_view source,
              const std::function<void(engine::Archive& archive)>& describe);
    void AddTo(engine::Json& part) const;

private:
    std::unique_ptr<engine::Json> fields;
};

}  // namespace framework
