#include "framework/views/AddressableSpriteView.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/canvas/AspectFitter.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Object.h"
#include "engine/picture/Sprite.h"

namespace framework {

using engine::Assets;
using engine::Image;

void AddressableSpriteView::Describe(engine::Archive& archive) {
    archive("presetImageTransparency", presetImageTransparency)("address", address);
}

void AddressableSpriteView::OnStart() {
    if (!address.empty())
        Start(SetSprite(address));
}

engine::Task<> AddressableSpriteView::SetSprite(std::string next) {
    Clear();
    address = next;
    if (next.empty() || !Assets::Get().Exists(next))
        co_return;
    auto* image = Owner()->Get<Image>();
    const float alpha = std::exchange(image->color.a, presetImageTransparency ? 0 : image->color.a);
    const auto sprite = co_await Assets::Get().Load<engine::Sprite>(next);
    image->color.a = alpha;
    if (address != next)
        co_return;  // another one was asked for meanwhile
    image->sprite = sprite;
    if (auto* fitter = Owner()->Get<engine::AspectFitter>(); fitter && sprite->size.y > 0)
        fitter->ratio = sprite->size.x / sprite->size.y;
}

void AddressableSpriteView::Clear() {
    address.clear();
    Owner()->Get<Image>()->sprite = nullptr;
}

}  // namespace framework
