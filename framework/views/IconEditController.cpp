/*
 * Lets the user step through the predefined icons or draw a random one. The buttons lead to Step
 * or SelectRandom, and both end in Choose, which stores the id, raises OnIconChange and then
 * updates the picture.
 */
#include "framework/views/IconEditController.h"

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Button.h"
#include "framework/core/PredefinedIconsContainer.h"
#include "framework/views/Icon.h"

namespace framework {

void IconEditController::Describe(engine::Archive& archive) {
    archive.Needs("Previous", previousButton).Needs("Next", nextButton).Needs("Random", randomButton);
    archive.Needs("Icon", iconImage);
    archive("iconsContainer", iconsContainer)("onIconChange", OnIconChange);
}

void IconEditController::OnStart() {
    previousButton->onClick.Connect(this, &IconEditController::SelectPrevious);
    nextButton->onClick.Connect(this, &IconEditController::SelectNext);
    randomButton->onClick.Connect(this, &IconEditController::SelectRandom);
    // An icon set before the start is kept.
    if (!icon)
        SelectRandom();
}

// The parameter type needs its namespace, because inside the class Icon names the method. Null and
// icons of other types are ignored, and the current icon stays.
void IconEditController::SetIcon(std::shared_ptr<framework::Icon> next) {
    if (auto predefined = std::dynamic_pointer_cast<PredefinedIcon>(std::move(next))) {
        icon = std::move(predefined);
        OnIconChange.Raise();
        Show();
    }
}

const PredefinedIconsContainer& IconEditController::Icons() const {
    if (!iconsContainer)
        throw engine::Error("has no icons to choose from");
    return *iconsContainer;
}

void IconEditController::Step(int by) {
    const int count = Icons().Count();
    if (count > 0)
        Choose(((icon ? icon->Id() : 0) + count + by) % count);
}

void IconEditController::SelectRandom() {
    const int count = Icons().Count();
    if (count == 0)
        return;
    const int now = icon ? icon->Id() : 0;
    int drawn = now;
    // Draws up to three times to get a different icon. If all draws repeat the current one, the
    // next icon is taken, so the button has a visible effect as soon as there are two icons.
    for (int tries = 0; tries < 3 && drawn == now; ++tries)
        drawn = engine::Random::Get().Range(0, count);
    if (drawn == now)
        return SelectNext();
    Choose(drawn);
}

void IconEditController::Choose(int id) {
    if (!icon)
        icon = std::make_shared<PredefinedIcon>();
    icon->SetId(id);
    OnIconChange.Raise();
    Show();
}

// Needs an icon, so both callers set it first.
void IconEditController::Show() { iconImage->sprite = Icons().GetIconByIndexOrDefault(icon->Id()).bigIcon; }

}  // namespace framework
