#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "framework/marketing/games/GameIconsLoader.h"

namespace engine {
class Button;
class Image;
class Object;
class Text;
}  // namespace engine

namespace framework {
class BannerData;
class QNGamesFeature;

// Leads to one of the makers' other games. Until its list or icon has come, it holds their place.
class GameButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void ShowLoading();  // which game it will be is not known yet
    void SetData(const BannerData& banner, QNGamesFeature& feature);
    void SetAsPlaceholder();  // there is no game for it

    engine::Ref<engine::Button> button;
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Text> title;
    engine::Ref<engine::Object> loader, placeholder, placeholderTextContainer;
    std::vector<std::string> titleSubstringsToRemove;

private:
    engine::Task<> Load(BannerData banner, QNGamesFeature& feature);
    void EnableImagePlaceholder(bool enableButton, bool enableTextPlaceholder);
    void ShowLoader();
    void HideLoader();
};

// The same as a row.
class GameDownloadButton : public GameButton {};

// A texture of its own, for an Image.
void ShowTexture(engine::Image& image, const GameIconsLoader::Texture& texture);

}  // namespace framework
