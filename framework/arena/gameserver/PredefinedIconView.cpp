/*
 * Looks up the sprite for a predefined icon in the profile icons of GameServerFeature and puts it
 * into the Image. Whether something is shown is held only in the Image's enabled state, so hiding
 * keeps the last sprite and GetIcon still returns it.
 */
#include "framework/arena/gameserver/PredefinedIconView.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/core/PredefinedIconsContainer.h"
#include "framework/core/QNGC.h"
#include "framework/views/Icon.h"

namespace framework {

void PredefinedIconView::Describe(engine::Archive& archive) { archive("useBigIcon", useBigIcon); }

engine::Image& PredefinedIconView::Image() const { return *Owner()->Get<engine::Image>(); }

void PredefinedIconView::SetIcon(const std::shared_ptr<const Icon>& icon) {
    const auto* server = QNGC::Feature<GameServerFeature>();
    // The cast gives null both for a null icon and for another kind of icon, so one test covers
    // both.
    const auto* predefined = dynamic_cast<const PredefinedIcon*>(icon.get());
    const auto faces = server ? server->PlayerCore.ProfileConfiguration.profileIcons : nullptr;
    engine::Image& image = Image();
    // Without the feature or its icons there is nothing to look up, so the Image is hidden then
    // too.
    image.SetEnabled(predefined && faces);
    if (!image.IsEnabled())
        return;
    const SpritePack& face = faces->GetIconByIndexOrDefault(predefined->Id());
    image.sprite = useBigIcon ? face.bigIcon : face.smallIcon;
}

std::shared_ptr<const engine::Sprite> PredefinedIconView::GetIcon() const { return Image().sprite; }
void PredefinedIconView::ClearIcon() { Image().SetEnabled(false); }
engine::Color& PredefinedIconView::Color() const { return Image().color; }

}  // namespace framework
