#pragma once

#include "framework/clans/panels/drops/ClanDropItemData.h"
#include "framework/store/drops/DropItemReceiver.h"

namespace framework {

// The counter of the player's coins or crystals, to which new ones fly.
class ClanDropItemReceiver : public DropItemReceiver {
public:
    ClanDropItemReceiver() { DropTag = ClanDropItemData::Tag; }

    void Describe(engine::Archive& archive) override;
    bool TypeEquals(const DropItemData& dropItem) const override;

private:
    ClanDropItemType dropType = ClanDropItemType::SoftCurrency;
};

}  // namespace framework
