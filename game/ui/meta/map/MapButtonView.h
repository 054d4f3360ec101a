#pragma once

#include <memory>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
class Template;
class Text;
struct Sprite;
}  // namespace engine

namespace game {

// The menu's button for the campaign. It is unlocked for players who have bought the campaign or reached the arena's
// highest league, and has a badge until they open the map.
class MapButtonView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnStart() override;

    void SetCloseState();
    void SetActiveState();

private:
    struct Look {
        std::shared_ptr<const engine::Sprite> background;
        engine::Color text, icon, blink;
    };

    void Show(const Look& look);
    engine::Task<> Follow();
    void OnMapButtonClick();
    void OpenMap();
    engine::Task<> Prepare();

    engine::Ref<engine::Image> buttonBackground, buttonIcon, blink;
    engine::Ref<engine::Text> buttonText;
    engine::Ref<engine::Object> lock, badge;
    Look close, open;
    bool openState = true;
    std::vector<engine::Asset<engine::Template>> prepared;  // keeps the map loaded, so that it opens at once
};

}  // namespace game
