/*
 * A product that counts as bought while the campaign is open and shows an extra text until then.
 */
#pragma once

#include "game/ui/meta/store/StoreProduct.h"

namespace game {

class StoreCampaign : public StoreProduct {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

protected:
    bool IsBought() const override;
    void ShowState() override;

private:
    engine::Ref<engine::Text> freeText;
};

}  // namespace game
