#include "framework/uikit/scaling/AddressableSprite.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/picture/Sprite.h"

namespace framework {

using engine::Assets;

AddressableNamedSprite::AddressableNamedSprite(std::string address) : address(std::move(address)) {}

bool AddressableNamedSprite::Exists() const { return !address.empty() && Assets::Get().Exists(address); }

engine::Task<AddressableSprite::SpritePointer> AddressableNamedSprite::LoadAsync() const {
    return Assets::Get().Load<engine::Sprite>(address);
}

DirectReferenceSprite::DirectReferenceSprite(SpritePointer sprite) : sprite(std::move(sprite)) {}

engine::Task<AddressableSprite::SpritePointer> DirectReferenceSprite::LoadAsync() const { co_return sprite; }

}  // namespace framework
