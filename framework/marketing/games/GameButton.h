/*
 * Declares the button that stands for one of the developers' other games. It has three states:
 * loading, filled from a BannerData, or placeholder. GameButtonSpawnController calls ShowLoading
 * while the list is on its way, then SetData or SetAsPlaceholder.
 */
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

class GameButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void ShowLoading();
    void SetData(const BannerData& banner, QNGamesFeature& feature);
    void SetAsPlaceholder();

    engine::Ref<engine::Button> button;
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Text> title;
    engine::Ref<engine::Object> loader, placeholder, placeholderTextContainer;
    std::vector<std::string> titleSubstringsToRemove;

private:
    // The banner is taken by value so that the task keeps its own copy while it waits. The feature
    // is held by reference and must outlive the task.
    engine::Task<> Load(BannerData banner, QNGamesFeature& feature);
    void EnableImagePlaceholder(bool enableButton, bool enableTextPlaceholder);
    void ShowLoader();
    void HideLoader();
};

class GameDownloadButton : public GameButton {};

void ShowTexture(engine::Image& image, const GameIconsLoader::Texture& texture);

}  // namespace framework
