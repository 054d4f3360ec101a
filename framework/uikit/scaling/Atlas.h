#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Task.h"
#include "framework/uikit/scaling/AddressableSprite.h"

namespace framework {

// The pictures that all canvases of a family share (see UICache). They are found by their names.
class Atlas {
public:
    using SpritePointer = AddressableSprite::SpritePointer;

    virtual ~Atlas() = default;
    virtual engine::Task<SpritePointer> Get(std::string name) = 0;  // null if there is no such picture
    virtual std::shared_ptr<const AddressableSprite> GetAddressableSprite(const std::string& name) const = 0;
};

// An atlas that other code fills.
class EditableAtlas : public Atlas {
public:
    engine::Task<SpritePointer> Get(std::string name) override;
    std::shared_ptr<const AddressableSprite> GetAddressableSprite(const std::string& name) const override;
    void AddSprite(const SpritePointer& sprite);  // replaces a picture with the same name
    void AddSprites(const std::vector<SpritePointer>& sprites);

private:
    std::map<std::string, SpritePointer, std::less<>> sprites;
};

// An atlas that loads each picture when it is first needed, and keeps it.
class AddressableAtlas : public Atlas {
public:
    explicit AddressableAtlas(std::string pathFormat);  // the pictures' address, with {0} in place of the name

    engine::Task<SpritePointer> Get(std::string name) override;
    std::shared_ptr<const AddressableSprite> GetAddressableSprite(const std::string& name) const override;
    std::string AddressOf(const std::string& name) const;
    void Dispose() { sprites.clear(); }  // releases all pictures

private:
    const std::string pathFormat;
    std::map<std::string, SpritePointer, std::less<>> sprites;  // null for pictures that don't exist
};

}  // namespace framework
