/*
 * Shows a picture that is loaded asynchronously. SetSprite cancels the running load, empties the
 * image and starts Load, which fills the image once the picture has arrived. The empty image also
 * serves as a sign for OnEnable that a load was left unfinished.
 */
#include "framework/views/AddressableSpriteView.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/AspectFitter.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Object.h"
#include "engine/picture/Sprite.h"
#include "framework/uikit/scaling/AddressableSprite.h"

namespace framework {

using engine::Image;

void AddressableSpriteView::Describe(engine::Archive& archive) {
    archive("presetImageTransparency", presetImageTransparency)("address", address);
}

void AddressableSpriteView::OnStart() {
    // A sprite set before the start takes precedence over the address.
    if (!sprite && !address.empty())
        SetSprite(std::make_shared<AddressableNamedSprite>(address));
}

void AddressableSpriteView::OnEnable() {  // loads the picture again if the object was deactivated while it was loading
    if (sprite && !Owner()->Get<Image>()->sprite)
        SetSprite(sprite);
}

void AddressableSpriteView::SetSprite(std::shared_ptr<const AddressableSprite> next) {
    // Without this, an earlier, slower load could finish last and overwrite the newer picture.
    StopTasks();
    sprite = std::move(next);
    auto* image = Owner()->Get<Image>();
    image->sprite = nullptr;
    const bool comes = sprite && sprite->Exists();
    // The image is hidden only if a picture is really coming, since only Load would enable it
    // again.
    image->SetEnabled(!comes || !presetImageTransparency);
    if (comes)
        Start(Load());
}

engine::Task<> AddressableSpriteView::Load() {
    const AddressableSprite::SpritePointer loaded = co_await sprite->LoadAsync();
    auto* image = Owner()->Get<Image>();
    image->sprite = loaded;
    image->SetEnabled(true);
    // A picture of 200 x 100 gives a ratio of 2; a height of 0 is skipped to avoid dividing by it.
    if (auto* fitter = Owner()->Get<engine::AspectFitter>(); fitter && loaded && loaded->size.y > 0)
        fitter->ratio = loaded->size.x / loaded->size.y;
}

}  // namespace framework
