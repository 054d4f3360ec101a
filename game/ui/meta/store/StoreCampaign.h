#pragma once

#include "game/ui/meta/store/StoreProduct.h"

namespace game {

// The page that sells the campaign. It also says how players can unlock it without buying it.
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
