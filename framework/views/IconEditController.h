/*
 * Declares the editor for a predefined icon. It needs a container of icons, from the archive or
 * from Inject, before an icon is set or selected, and it tells its listeners about each choice
 * through OnIconChange.
 */
#pragma once

#include <memory>

#include "engine/objects/Component.h"
#include "engine/widgets/BoundEvent.h"

namespace engine {
class Button;
class Image;
}  // namespace engine

namespace framework {
class Icon;
class PredefinedIcon;
class PredefinedIconsContainer;

class IconEditController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Inject(std::shared_ptr<const PredefinedIconsContainer> icons) { iconsContainer = std::move(icons); }
    void SetIcon(std::shared_ptr<Icon> icon);  // the icon itself is changed; pass a clone to keep the original
    const std::shared_ptr<PredefinedIcon>& Icon() const { return icon; }
    engine::BoundEvent<> OnIconChange;

    void SelectPrevious() { Step(-1); }
    void SelectNext() { Step(1); }
    void SelectRandom();

private:
    // Throws if there is no container, so callers needn't check for null.
    const PredefinedIconsContainer& Icons() const;
    // Wraps around at both ends and does nothing if the container is empty.
    void Step(int by);
    void Choose(int id);
    void Show();

    engine::Ref<engine::Button> previousButton, nextButton, randomButton;
    engine::Ref<engine::Image> iconImage;
    std::shared_ptr<const PredefinedIconsContainer> iconsContainer;
    // Empty until SetIcon or the first selection.
    std::shared_ptr<PredefinedIcon> icon;
};

}  // namespace framework
