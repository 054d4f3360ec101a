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

// Loads pictures when they are first needed and shows them in images. While a picture loads, or if it is missing, the
// image shows a default picture.
class IconLoader : public MonoSingleton<IconLoader> {
public:
    void Describe(engine::Archive& archive) override;

    void LoadIcon(const std::string& assetRef, engine::Ref<engine::Image> img);
    void Release();

private:
    using Icon = std::shared_ptr<const engine::Sprite>;
    struct Request {
        engine::Ref<engine::Image> img;
        std::string assetRef;
    };

    engine::Task<> Show(Request request);

    Icon defaultSprite;
    std::map<std::string, Icon> loadedAssets;
    // One request per image, because a row of a list can be reused before its first picture has loaded.
    std::vector<Request> waiting;
};

}  // namespace game
