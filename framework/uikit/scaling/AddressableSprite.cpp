#include "framework/uikit/scaling/AddressableSprite.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/picture/Sprite.h"
#include "engine/picture/SpriteAtlas.h"

namespace framework {

using engine::Assets;

AddressedSprite::AddressedSprite(std::string address) : address(std::move(address)) {}

bool AddressedSprite::Exists() const { return !address.empty() && Assets::Get().Exists(address); }

engine::Task<AddressableSprite::SpritePointer> AddressedSprite::LoadAsync() const {
    return Assets::Get().Load<engine::Sprite>(address);
}

AddressableNamedSprite::AddressableNamedSprite(std::string address) : AddressedSprite(std::move(address)) {}

void AddressableSingleSprite::Describe(engine::Archive& archive) { archive("spriteReference", address); }

void AddressableSingleSprite::SetAsset(std::string reference) { address = std::move(reference); }

void AddressableAtlasSprite::Describe(engine::Archive& archive) { archive("atlasSpriteReference", address); }

void AddressableReferenceSprite::Describe(engine::Archive& archive) { archive("assetReference", address); }

AddressableSpriteFromNamedAtlas::AddressableSpriteFromNamedAtlas(std::string atlasAddress, std::string spriteName)
    : atlasAddress(std::move(atlasAddress)), spriteName(std::move(spriteName)) {}

bool AddressableSpriteFromNamedAtlas::Exists() const {
    return !atlasAddress.empty() && !spriteName.empty() && Assets::Get().Exists(atlasAddress + "#" + spriteName);
}

engine::Task<AddressableSprite::SpritePointer> AddressableSpriteFromNamedAtlas::LoadAsync() const {
    const std::string name = spriteName;  // copied, because this object may be destroyed while the atlas is loading
    const auto atlas = co_await Assets::Get().Load<engine::SpriteAtlas>(atlasAddress);
    co_return atlas->Find(name);
}

DirectReferenceSprite::DirectReferenceSprite(SpritePointer sprite) : sprite(std::move(sprite)) {}

engine::Task<AddressableSprite::SpritePointer> DirectReferenceSprite::LoadAsync() const { co_return sprite; }

}  // namespace framework
