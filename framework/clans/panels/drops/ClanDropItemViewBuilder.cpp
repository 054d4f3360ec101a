/*
 * Builds the view of a clan drop by letting the base class make it and then putting the currency's
 * icon on its images.
 */
#include "framework/clans/panels/drops/ClanDropItemViewBuilder.h"

#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/store/drops/DropItemView.h"

namespace framework {

DropItemView* ClanDropItemViewBuilder::TakeItem(const DropItemData& dropItem, engine::UiRect& parent) {
    const auto* item = dynamic_cast<const ClanDropItemData*>(&dropItem);
    // Drops of other kinds get no view from here, so callers must expect null.
    if (!item)
        return nullptr;
    DropItemView* view = DropItemViewBuilder::TakeItem(dropItem, parent);
    // Each image found gets the same sprite, so the template can't hold an image with a picture of
    // its own.
    for (engine::Image* icon : view->Owner()->GetBelow<engine::Image>())
        icon->sprite = TakeSprite(item->DropType).smallIcon;
    return view;
}

const SpritePack& ClanDropItemViewBuilder::TakeSprite(ClanDropItemType type) {
    const auto& looks = *QNGC::Feature<CoreDefaultsFeature>();
    return type == ClanDropItemType::HardCurrency ? looks.HardCurrencyIconPack() : looks.SoftCurrencyIconPack();
}

}  // namespace framework
