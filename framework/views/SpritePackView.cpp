/*
 * Puts one of a pack's two icons on the Image of the same object.
 */
#include "framework/views/SpritePackView.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Object.h"
#include "engine/picture/Sprite.h"
#include "framework/core/SpritePack.h"

namespace framework {

void SpritePackView::Describe(engine::Archive& archive) { archive("bigImage", bigImage); }

// A null pack clears the sprite. bigImage is read only here, so changing it needs another call.
void SpritePackView::SetSpritePack(const SpritePack* pack) {
    Owner()->Get<engine::Image>()->sprite = !pack ? nullptr : bigImage ? pack->bigIcon : pack->smallIcon;
}

}  // namespace framework
