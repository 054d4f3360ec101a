#pragma once

#include <memory>
#include <string>

#include "engine/core/Task.h"

namespace engine {
class Archive;
struct Sprite;
}  // namespace engine

namespace framework {

// Names a picture without holding it: it is loaded for who shows it, and goes with the last of them.
class AddressableSprite {
public:
    using SpritePointer = std::shared_ptr<const engine::Sprite>;

    virtual ~AddressableSprite() = default;
    virtual bool Exists() const = 0;  // loads nothing
    virtual engine::Task<SpritePointer> LoadAsync() const = 0;
};

// What all have in common that know the address of their picture.
class AddressedSprite : public AddressableSprite {
public:
    bool Exists() const override;
    engine::Task<SpritePointer> LoadAsync() const override;

protected:
    explicit AddressedSprite(std::string address = {});

    std::string address;
};

class AddressableNamedSprite : public AddressedSprite {
public:
    explicit AddressableNamedSprite(std::string address);
};

// The next three are fields of records and components.
class AddressableSingleSprite : public AddressedSprite {
public:
    void Describe(engine::Archive& archive);
    void SetAsset(std::string reference);
};

class AddressableAtlasSprite : public AddressedSprite {  // "sprites/icons#gold"
public:
    void Describe(engine::Archive& archive);
};

class AddressableReferenceSprite : public AddressedSprite {
public:
    void Describe(engine::Archive& archive);
};

class AddressableSpriteFromNamedAtlas : public AddressableSprite {
public:
    AddressableSpriteFromNamedAtlas(std::string atlasAddress, std::string spriteName);

    bool Exists() const override;
    engine::Task<SpritePointer> LoadAsync() const override;  // none when the atlas has no such picture

private:
    const std::string atlasAddress, spriteName;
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
