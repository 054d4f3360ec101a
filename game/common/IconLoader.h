#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Task.h"
#include "game/common/MonoSingleton.h"

namespace engine {
class Image;
struct Sprite;
}  // namespace engine

namespace game {

// Shows pictures that are loaded when they are first needed; until then, and where one is missing, the default one.
class IconLoader : public MonoSingleton<IconLoader> {
public:
    void Describe(engine::Archive& archive) override;

    void LoadIcon(const std::string& assetRef, engine::Ref<engine::Image> img);  // the address of a sprite
    void Release();                                                              // lets go of all it has loaded

private:
    using Icon = std::shared_ptr<const engine::Sprite>;
    struct Request {
        engine::Ref<engine::Image> img;
        std::string assetRef;
    };

    engine::Task<> Show(Request request);

    Icon defaultSprite;
    std::map<std::string, Icon> loadedAssets;
    std::vector<Request> waiting;  // one for each image: rows of a list are filled anew before the first icon comes
};

}  // namespace game
