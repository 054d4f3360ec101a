/*
 * Declares the receiving end of clan drops, which shares its tag with the drop data and adds a
 * check of the currency.
 */
#pragma once

#include "framework/clans/panels/drops/ClanDropItemData.h"
#include "framework/store/drops/DropItemReceiver.h"

namespace framework {

class ClanDropItemReceiver : public DropItemReceiver {
public:
    ClanDropItemReceiver() { DropTag = ClanDropItemData::Tag; }

    void Describe(engine::Archive& archive) override;
    bool TypeEquals(const DropItemData& dropItem) const override;

private:
    // Read from the archive under "dropType".
    ClanDropItemType dropType = ClanDropItemType::SoftCurrency;
};

}  // namespace framework
