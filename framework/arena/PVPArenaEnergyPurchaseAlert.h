#pragma once

#include <string>
#include <utility>

#include "foundation/Block.h"
#include "foundation/Operation.h"
#include "framework/alerts/Alert.h"
#include "framework/alerts/AlertController.h"
#include "framework/arena/IPVPArenaGameAdapter.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {
class PVPArenaFeature;

class PVPArenaEnergyPurchaseAlert : public Alert {
public:
    PVPArenaEnergyPurchaseAlert(IPVPArenaEnergyRestorer& restorer, foundation::Block<> onSuccess,
                                foundation::FailBlock onFail)
        : Restorer(restorer), SuccessHandler(std::move(onSuccess)), FailHandler(std::move(onFail)) {}
    std::string Template() const override { return "live/Energy"; }

    IPVPArenaEnergyRestorer& Restorer;
    // SuccessHandler is called once the player has energy again, FailHandler if he closes the alert before that.
    const foundation::Block<> SuccessHandler;
    const foundation::FailBlock FailHandler;
};

class PVPArenaEnergyPurchaseItem : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Inject(PVPArenaFeature& to, IPVPArenaEnergyRestorer& by) {
        arena = &to;
        restorer = &by;
    }
    engine::Event<> EnergyPurchased;

    virtual bool IsOffered() const = 0;
    virtual int Amount() const = 0;
    virtual void UpdateView() = 0;

protected:
    virtual bool MayPurchase() const { return IsOffered(); }
    virtual foundation::Operation<> Purchase() = 0;
    void ShowLoading(bool on);
    bool ButtonBlocked() const { return isBlocked; }

    PVPArenaFeature* arena = nullptr;
    IPVPArenaEnergyRestorer* restorer = nullptr;
    engine::Ref<engine::Button> button;
    engine::Ref<engine::Text> priceText;
    engine::Ref<engine::Object> priceContainer, loader;

private:
    engine::Task<> ProcessPurchaseClick();

    engine::Ref<engine::Text> amountText;
    bool isBlocked = false;
};

class PVPArenaEnergyPurchaseWithAdsItem : public PVPArenaEnergyPurchaseItem {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    bool IsOffered() const override;
    int Amount() const override;
    void UpdateView() override;

private:
    bool MayPurchase() const override;
    foundation::Operation<> Purchase() override;

    engine::Ref<engine::Object> timerContainer;
    engine::Ref<engine::Text> timerText;
};

class PVPArenaEnergyPurchaseWithCurrencyItem : public PVPArenaEnergyPurchaseItem {
public:
    bool IsOffered() const override;
    int Amount() const override;
    void UpdateView() override;

private:
    foundation::Operation<> Purchase() override;
};

class PVPArenaEnergyPurchaseWithShopItem : public PVPArenaEnergyPurchaseItem {
public:
    bool IsOffered() const override;
    int Amount() const override;
    void UpdateView() override;

private:
    foundation::Operation<> Purchase() override;
};

// Closes when the player has energy again, even if he hasn't bought it.
class PVPArenaEnergyPurchaseAlertController : public ClosableAlertController<PVPArenaEnergyPurchaseAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void Succeed();

    engine::Ref<PVPArenaEnergyPurchaseItem> adsItem, currencyItem, shopItem;
};

}  // namespace framework
