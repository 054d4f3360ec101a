#pragma once

#include <memory>
#include <string>

#include "engine/core/Task.h"

namespace engine {
struct Sprite;
}

namespace framework {

// Names a picture without holding it: it is loaded for who shows it, and goes with the last of them.
class AddressableSprite {
public:
    using SpritePointer = std::shared_ptr<const engine::Sprite>;

    virtual ~AddressableSprite() = default;
    virtual bool Exists() const = 0;  // loads nothing
    virtual engine::Task<SpritePointer> LoadAsync() const = 0;
};

class AddressableNamedSprite : public AddressableSprite {
public:
    explicit AddressableNamedSprite(std::string address);

    bool Exists() const override;
    engine::Task<SpritePointer> LoadAsync() const override;

private:
    const std::string address;
};

// One that is there already.
class DirectReferenceSprite : public AddressableSprite {
public:
    explicit DirectReferenceSprite(SpritePointer sprite);

    bool Exists() const override { return sprite != nullptr; }
    engine::Task<SpritePointer> LoadAsync() const override;

private:
    const SpritePointer sprite;
};

}  // namespace framework
