/*
 * Declares the view builder for clan drops, which carries the same tag as their data and chooses
 * the icon by currency.
 */
#pragma once

#include "framework/clans/panels/drops/ClanDropItemData.h"
#include "framework/store/drops/DropItemViewBuilder.h"

namespace framework {
class SpritePack;

class ClanDropItemViewBuilder : public DropItemViewBuilder {
public:
    ClanDropItemViewBuilder() { DropTag = ClanDropItemData::Tag; }

    DropItemView* TakeItem(const DropItemData& dropItem, engine::UiRect& parent) override;

private:
    static const SpritePack& TakeSprite(ClanDropItemType type);
};

}  // namespace framework
