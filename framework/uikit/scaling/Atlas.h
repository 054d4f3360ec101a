#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Task.h"
#include "framework/uikit/scaling/AddressableSprite.h"

namespace framework {

// The pictures for a family of canvases (the framework's or the game's), by their names.
class Atlas {
public:
    using SpritePointer = AddressableSprite::SpritePointer;

    virtual ~Atlas() = default;
    virtual engine::Task<SpritePointer> Get(std::string name) = 0;
    virtual std::shared_ptr<const AddressableSprite> GetAddressableSprite(const std::string& name) const = 0;
};

class EditableAtlas : public Atlas {
public:
    engine::Task<SpritePointer> Get(std::string name) override;
    std::shared_ptr<const AddressableSprite> GetAddressableSprite(const std::string& name) const override;
    void AddSprite(const SpritePointer& sprite);
    void AddSprites(const std::vector<SpritePointer>& sprites);

private:
    std::map<std::string, SpritePointer, std::less<>> sprites;
};

// Loads each picture when it is first needed, and keeps it.
class AddressableAtlas : public Atlas {
public:
    explicit AddressableAtlas(std::string pathFormat);  // {0} stands for the picture's name

    engine::Task<SpritePointer> Get(std::string name) override;
    std::shared_ptr<const AddressableSprite> GetAddressableSprite(const std::string& name) const override;
    std::string AddressOf(const std::string& name) const;
    void Dispose() { sprites.clear(); }

private:
    const std::string pathFormat;
    std::map<std::string, SpritePointer, std::less<>> sprites;  // null for pictures that don't exist
};

}  // namespace framework
