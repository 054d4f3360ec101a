#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Task.h"
#include "framework/uikit/scaling/AddressableSprite.h"

namespace framework {

// The pictures that a family of canvases shares, by name.
class Atlas {
public:
    using SpritePointer = AddressableSprite::SpritePointer;

    virtual ~Atlas() = default;
    virtual engine::Task<SpritePointer> Get(std::string name) = 0;  // none when there is no such
    virtual std::shared_ptr<const AddressableSprite> GetAddressableSprite(const std::string& name) const = 0;
};

// Filled by hand, or by a cache.
class EditableAtlas : public Atlas {
public:
    engine::Task<SpritePointer> Get(std::string name) override;
    std::shared_ptr<const AddressableSprite> GetAddressableSprite(const std::string& name) const override;
    void AddSprite(const SpritePointer& sprite);  // in place of one with its name
    void AddSprites(const std::vector<SpritePointer>& sprites);

private:
    std::map<std::string, SpritePointer, std::less<>> sprites;
};

// Brings each picture when it is first asked for, and keeps it.
class AddressableAtlas : public Atlas {
public:
    explicit AddressableAtlas(std::string pathFormat);  // an address with {0} for the name

    engine::Task<SpritePointer> Get(std::string name) override;
    std::shared_ptr<const AddressableSprite> GetAddressableSprite(const std::string& name) const override;
    std::string AddressOf(const std::string& name) const;
    void Dispose() { sprites.clear(); }  // lets them all go

private:
    const std::string pathFormat;
    std::map<std::string, SpritePointer, std::less<>> sprites;  // none for those that do not exist
};

}  // namespace framework
