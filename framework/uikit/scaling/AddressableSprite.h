#pragma once

#include <memory>
#include <string>

#include "engine/core/Task.h"

namespace engine {
class Archive;
struct Sprite;
}  // namespace engine

namespace framework {

// A picture that is loaded when somebody shows it. Only a DirectReferenceSprite keeps it in memory.
class AddressableSprite {
public:
    using SpritePointer = std::shared_ptr<const engine::Sprite>;

    virtual ~AddressableSprite() = default;
    virtual bool Exists() const = 0;  // doesn't load the picture
    virtual engine::Task<SpritePointer> LoadAsync() const = 0;
};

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

class AddressableSingleSprite : public AddressedSprite {
public:
    void Describe(engine::Archive& archive);
    void SetAsset(std::string reference);
};

class AddressableAtlasSprite : public AddressedSprite {  // for example "sprites/icons#gold"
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
    engine::Task<SpritePointer> LoadAsync() const override;

private:
    const std::string atlasAddress, spriteName;
};

class DirectReferenceSprite : public AddressableSprite {
public:
    explicit DirectReferenceSprite(SpritePointer sprite);

    bool Exists() const override { return sprite != nullptr; }
    engine::Task<SpritePointer> LoadAsync() const override;

private:
    const SpritePointer sprite;
};

}  // namespace framework
