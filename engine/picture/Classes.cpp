#include "engine/picture/Classes.h"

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

// "sprites/icons/gold" is the picture "gold" of the folder "sprites/icons".
std::shared_ptr<const Sprite> ReadSprite(const AssetFile& file) {
    const std::size_t end = file.address.rfind('/');
    if (end == std::string::npos)
        throw Error("sprites lie in a folder");
    return AtlasPages::Get()
        .Load(file.address.substr(0, end), AtlasPages::Get().scale)
        ->Find(file.address.substr(end + 1));
}

std::vector<std::string> SpriteNames(const SpriteAtlas& atlas) {
    std::vector<std::string> names;
    for (const auto& [name, sprite] : atlas.All())
        names.push_back(name);
    return names;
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
        .AddPart<Sprite, SpriteAtlas>([](const SpriteAtlas& atlas, std::string_view name) { return atlas.Find(name); },
                                      SpriteNames)
        .Add<Texture>({"picture", {".png", ".jpg"}, ReadTexture})
        .Add<Material>({"material", {".json"}, ReadMaterial});
}

}  // namespace engine
