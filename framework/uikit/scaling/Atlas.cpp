/*
 * Finds sprites by name in two ways: one atlas holds sprites handed to it, the other turns the
 * name into an address and loads the sprite on first request. GetAddressableSprite wraps a stored
 * sprite in the first case, but only a computed address in the second, so it neither loads nor
 * fills the map there.
 */
#include "framework/uikit/scaling/Atlas.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/language/Format.h"
#include "engine/picture/Sprite.h"

namespace framework {

engine::Task<Atlas::SpritePointer> EditableAtlas::Get(std::string name) {
    const auto found = sprites.find(name);
    co_return found == sprites.end() ? nullptr : found->second;
}

std::shared_ptr<const AddressableSprite> EditableAtlas::GetAddressableSprite(const std::string& name) const {
    const auto found = sprites.find(name);
    return std::make_shared<DirectReferenceSprite>(found == sprites.end() ? nullptr : found->second);
}

void EditableAtlas::AddSprite(const SpritePointer& sprite) {
    // The key is read from the sprite itself, so null has to be skipped. A later sprite with the
    // same name replaces the earlier one.
    if (sprite)
        sprites[sprite->name] = sprite;
}

void EditableAtlas::AddSprites(const std::vector<SpritePointer>& added) {
    for (const SpritePointer& sprite : added)
        AddSprite(sprite);
}

AddressableAtlas::AddressableAtlas(std::string pathFormat) : pathFormat(std::move(pathFormat)) {}

std::string AddressableAtlas::AddressOf(const std::string& name) const {
    const engine::TextValue values[] = {name};
    return engine::Format(pathFormat, values);
}

std::shared_ptr<const AddressableSprite> AddressableAtlas::GetAddressableSprite(const std::string& name) const {
    return std::make_shared<AddressableNamedSprite>(AddressOf(name));
}

engine::Task<Atlas::SpritePointer> AddressableAtlas::Get(std::string name) {
    // A stored null also counts as known, so a picture without an asset isn't searched for again
    // until Dispose clears the map.
    if (const auto known = sprites.find(name); known != sprites.end())
        co_return known->second;
    const std::string address = AddressOf(name);
    SpritePointer sprite;
    if (engine::Assets::Get().Exists(address))
        sprite = co_await engine::Assets::Get().Load<engine::Sprite>(address);
    co_return sprites[name] = sprite;
}

}  // namespace framework
