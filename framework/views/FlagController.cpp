/*
 * Shows one flag in a list and reports clicks on it with its index. The button is connected once,
 * in OnStart, whereas SetData gives the item a new index whenever it is reused.
 */
#include "framework/views/FlagController.h"

#include <utility>

#include "engine/canvas/Image.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Button.h"

namespace framework {

void FlagController::Describe(engine::Archive& archive) { archive.Needs("Icon", image); }

void FlagController::OnStart() {
    // The index is read at the click, so it is the one set last.
    engine::Beside<engine::Button>(*this).onClick.Connect(this, [this] { OnClick.Raise(countryIndex); });
}

void FlagController::SetData(int index) {
    // Otherwise a reused item would also report to its earlier listeners.
    OnClick.Clear();
    countryIndex = index;
}

void FlagController::SetSprite(std::shared_ptr<const engine::Sprite> sprite) { image->sprite = std::move(sprite); }
float FlagController::Opacity() const { return image->color.a; }
void FlagController::SetOpacity(float opacity) { image->color.a = opacity; }

}  // namespace framework
