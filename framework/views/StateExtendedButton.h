/*
 * A button whose look follows both its widget state and the requests of its owner. One request is
 * remembered at a time, and a newer one replaces it. The sprite and the two flags also decide
 * whether the image and the text are visible.
 */
#pragma once

#include <memory>

#include "engine/widgets/Button.h"
#include "framework/views/ByState.h"

namespace engine {
class Image;
class Text;
struct Sprite;
}  // namespace engine

namespace framework {

class StateExtendedButton : public engine::Button {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    bool textAlwaysShow = false, imageAlwaysShow = false;
    engine::Ref<engine::Text> targetText;
    engine::Ref<engine::Image> targetImage, backgroundImage;
    // graphicsColors tints the image and the text alike.
    ByState<engine::Color> graphicsColors = UsualStateColors(), backgroundColors = UsualStateColors();
    ByState<std::shared_ptr<const engine::Sprite>> sprites;  // null: the original picture

    ViewState State() const { return currentState; }
    void SetOnError(bool on) { Request(ViewState::Error, on); }
    void SetOnSuccess(bool on) { Request(ViewState::Success, on); }
    void SetLoading(bool on) { Request(ViewState::Loading, on); }

protected:
    void OnStateChanged(engine::Selectable::State state, bool atOnce) override;

private:
    void Request(ViewState state, bool on);
    void UpdateView();

    // UpdateView never arrives at Undefined, so starting currentState with it makes the first
    // update paint.
    ViewState requested = ViewState::Undefined, currentState = ViewState::Undefined;
    std::shared_ptr<const engine::Sprite> defaultSprite;
};

}  // namespace framework
