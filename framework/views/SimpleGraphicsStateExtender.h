/*
 * Holds one ViewState and two lists that follow it: graphics that change colour and images that
 * change sprite. The lists are described to the archive, while the state itself isn't. The setters
 * for single states share Request, so switching one on replaces whichever was active.
 */
#pragma once

#include <memory>
#include <vector>

#include "engine/objects/Component.h"
#include "framework/views/ByState.h"

namespace engine {
class Graphic;
class Image;
struct Sprite;
}  // namespace engine

namespace framework {

class SimpleGraphicsStateExtender : public engine::Component {
public:
    struct GraphicsColorState {
        void Describe(engine::Archive& archive);

        engine::Ref<engine::Graphic> graphic;
        ByState<engine::Color> colors = UsualStateColors();
    };
    struct GraphicsState {
        void Describe(engine::Archive& archive);

        engine::Ref<engine::Image> image;
        ByState<std::shared_ptr<const engine::Sprite>> sprites;  // null: the original picture
        // Filled from the image in OnCreate rather than from the archive, so a new entry in the
        // list has none until then.
        std::shared_ptr<const engine::Sprite> defaultSprite;
    };

    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    std::vector<GraphicsColorState> graphicsColorStateArray;
    std::vector<GraphicsState> graphicsSpriteStateArray;

    ViewState State() const { return currentState; }
    void SetState(ViewState state);

    // Only one state can be active. Switching it off returns to the normal state.
    void SetOnError(bool on) { Request(ViewState::Error, on); }
    void SetOnSuccess(bool on) { Request(ViewState::Success, on); }
    void SetLoading(bool on) { Request(ViewState::Loading, on); }
    void SetDisabled(bool on) { Request(ViewState::Disabled, on); }

private:
    void Request(ViewState state, bool on);

    // Undefined means that nothing has been painted yet; OnCreate turns it into Normal.
    ViewState currentState = ViewState::Undefined;
};

}  // namespace framework
