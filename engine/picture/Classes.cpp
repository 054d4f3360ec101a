#include "engine/picture/Classes.h"

#include <algorithm>
#include <cstdlib>
#include <nlohmann/json.hpp>

#include "engine/assets/AssetKinds.h"
#include "engine/base/Error.h"
#include "engine/data/JsonText.h"
#include "engine/data/Records.h"
#include "engine/picture/AtlasPages.h"
#include "engine/picture/Material.h"
#include "engine/picture/Sprite.h"
#include "engine/picture/SpriteAtlas.h"
#include "engine/picture/Texture.h"

namespace engine {

namespace {

std::shared_ptr<const SpriteAtlas> ReadAtlas(const AssetFile& file) {
    return AtlasPages::Get().Load(file.address, AtlasPages::Get().scale);
}

// Reads a picture that isn't part of an atlas, such as a downloaded one. "coin@2x.png" has two pixels for each canvas
// unit.
std::shared_ptr<const Sprite> ReadAlone(const AssetFile& file) {
    const auto sprite = std::make_shared<Sprite>();
    sprite->name = file.address.substr(file.address.rfind('/') + 1);
    float scale = 1;
    if (const std::size_t mark = sprite->name.rfind('@'); mark != std::string::npos) {
        scale = static_cast<float>(std::max(1, std::atoi(sprite->name.c_str() + mark + 1)));
        sprite->name.resize(mark);
    }
    sprite->texture = Texture::FromFile(file.bytes);
    sprite->part.size = {static_cast<float>(sprite->texture->Width()), static_cast<float>(sprite->texture->Height())};
    sprite->size = sprite->part.size / scale;
    if (sprite->size.x == 0)
        throw Error(file.name + ": is no PNG or JPEG");
    return sprite;
}

std::shared_ptr<const Sprite> ReadSprite(const AssetFile& file) {
    if (file.inBundle)
        return ReadAlone(file);
    const std::size_t end = file.address.rfind('/');
    if (end == std::string::npos)
        throw Error("sprites lie in a folder");
    return AtlasPages::Get()
        .Load(file.address.substr(0, end), AtlasPages::Get().scale)
        ->Find(file.address.substr(end + 1));
}

std::shared_ptr<const Texture> ReadTexture(const AssetFile& file) { return Texture::FromFile(file.bytes); }

std::shared_ptr<const Material> ReadMaterial(const AssetFile& file) {
    const auto material = std::make_shared<Material>();
    ReadRecord(ParseJson(file.bytes, file.name), *material, file.name);
    return material;
}

}  // namespace

void RegisterPictures() {
    AssetKinds::Get()
        .Add<SpriteAtlas>({"folder of pictures", {"/"}, ReadAtlas})
        .Add<Sprite>({"picture", {".svg", ".png", "@2x.png", "@3x.png", "@4x.png"}, ReadSprite})
        .AddPart<Sprite, SpriteAtlas>([](const SpriteAtlas& atlas, std::string_view name) { return atlas.Find(name); })
        .Add<Texture>({"picture", {".png", ".jpg"}, ReadTexture})
        .Add<Material>({"material", {".json"}, ReadMaterial});
}

}  // namespace engine
