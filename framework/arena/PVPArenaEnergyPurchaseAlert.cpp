#include "framework/arena/PVPArenaEnergyPurchaseAlert.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "foundation/AmountUtils.h"
#include "foundation/DateUtils.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/uikit/Window.h"

namespace framework {

using foundation::Operation;

void PVPArenaEnergyPurchaseItem::Describe(engine::Archive& archive) {
    archive.Needs("Buy", button).Needs("Amount", amountText).Needs("Buy/Price/Amount", priceText);
    archive.Needs("Buy/Price", priceContainer).Needs("Buy/Busy", loader);
}

void PVPArenaEnergyPurchaseItem::OnStart() {
    if (!arena)
        return;  // the gallery, a tool that saves pictures of all screens, calls no Inject
    button->onClick.Connect(this, [this] { Start(ProcessPurchaseClick()); });
    amountText->text = std::to_string(Amount()) + "/" + std::to_string(arena->EnergyState()->MaxEnergy);
    UpdateView();
}

void PVPArenaEnergyPurchaseItem::ShowLoading(bool on) {
    priceContainer->SetActive(!on);
    loader->SetActive(on);
}

// Asks the server before the player pays, because he may have energy again, or may have used up today's purchases.
engine::Task<> PVPArenaEnergyPurchaseItem::ProcessPurchaseClick() {
    if (isBlocked || !MayPurchase())
        co_return;
    isBlocked = true;
    ShowLoading(true);
    const auto heard = co_await arena->SynchronizeState(false, true);
    const bool isBought = heard.Success() && !arena->HasEnergy() && MayPurchase() && (co_await Purchase()).Success();
    isBlocked = false;
    ShowLoading(false);
    if (isBought)
        EnergyPurchased.Raise();
    else
        UpdateView();
}

void PVPArenaEnergyPurchaseWithAdsItem::Describe(engine::Archive& archive) {
    PVPArenaEnergyPurchaseItem::Describe(archive);
    archive.Needs("Buy/Wait", timerContainer).Needs("Buy/Wait/Time", timerText);
}

bool PVPArenaEnergyPurchaseWithAdsItem::IsOffered() const { return restorer->CanRestoreWithAds(); }
int PVPArenaEnergyPurchaseWithAdsItem::Amount() const { return arena->AdEnergyRestoreCount(); }
bool PVPArenaEnergyPurchaseWithAdsItem::MayPurchase() const {
    return arena->EnergyState() && arena->EnergyState()->CanPurchaseForAds && restorer->AdsAvailable();
}
Operation<> PVPArenaEnergyPurchaseWithAdsItem::Purchase() { return arena->ShowEnergyRestoreAds(); }

void PVPArenaEnergyPurchaseWithAdsItem::UpdateView() {
    if (!restorer->AdsAvailable())
        restorer->TryToLoadAds();
}

void PVPArenaEnergyPurchaseWithAdsItem::OnUpdate() {
    const remote::PVPArenaEnergyState* energy = arena ? arena->EnergyState() : nullptr;
    if (ButtonBlocked() || !energy)
        return;
    const bool isLoaded = restorer->AdsAvailable(), waits = isLoaded && !energy->CanPurchaseForAds;
    ShowLoading(!isLoaded);
    priceContainer->SetActive(isLoaded && !waits);
    timerContainer->SetActive(waits);
    button->SetInteractable(!waits);
    if (waits)
        timerText->text = foundation::DateUtils::BuildHHMMSS(
            energy->AdsRegenTime ? static_cast<double>(*energy->AdsRegenTime - TimeModule::ActualTime()) : 0);
}

bool PVPArenaEnergyPurchaseWithCurrencyItem::IsOffered() const {
    return restorer->CanRestoreWithHardCurrency() && arena->EnergyState() && arena->EnergyState()->PurchasesLeft > 0;
}
int PVPArenaEnergyPurchaseWithCurrencyItem::Amount() const { return arena->HardCurrencyEnergyRestoreCount(); }
Operation<> PVPArenaEnergyPurchaseWithCurrencyItem::Purchase() { return arena->PurchaseEnergyRestoreWithCurrency(); }

void PVPArenaEnergyPurchaseWithCurrencyItem::UpdateView() {
    priceText->text = foundation::AmountUtils::ToPrettyString(
        restorer->GetHardCurrencyPrice(arena->EnergyState()->PurchasesLeft), false, "{0:0.##}{1}");
}

bool PVPArenaEnergyPurchaseWithShopItem::IsOffered() const {
    return restorer->CanRestoreWithShopPurchase() && arena->EnergyState() && arena->EnergyState()->CanPurchaseForReal;
}
int PVPArenaEnergyPurchaseWithShopItem::Amount() const { return arena->RealPurchaseEnergyRestoreCount(); }
Operation<> PVPArenaEnergyPurchaseWithShopItem::Purchase() { return arena->PurchaseEnergyRestoreWithShopItem(); }

void PVPArenaEnergyPurchaseWithShopItem::UpdateView() {
    restorer->PriceUpdated.Disconnect(this);
    restorer->PriceUpdated.Connect(this, [this] { priceText->text = restorer->ShopPurchasePrice(); });
    priceText->text = restorer->ShopPurchasePrice();
}

void PVPArenaEnergyPurchaseAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Items/Ads", adsItem).Needs("Items/Crystals", currencyItem).Needs("Items/Shop", shopItem);
}

void PVPArenaEnergyPurchaseAlertController::OnStart() {
    auto& arena = *QNGC::Feature<PVPArenaFeature>();
    for (PVPArenaEnergyPurchaseItem* item : {adsItem.Get(), currencyItem.Get(), shopItem.Get()}) {
        item->Inject(arena, Shown().Restorer);
        item->Owner()->SetActive(item->IsOffered());
        item->EnergyPurchased.Connect(this, &PVPArenaEnergyPurchaseAlertController::Succeed);
    }
    const auto look = [this, &arena] {
        if (arena.HasEnergy())
            Succeed();
    };
    arena.ArenaSynchronized.Connect(this, look);
    Window::Of(*this)->onClose.Connect(this, [this] {
        if (!alert)
            return;
        const foundation::FailBlock handler = Shown().FailHandler;
        ReturnAlert();
        handler(-1, {});
    });
}

void PVPArenaEnergyPurchaseAlertController::Succeed() {
    const auto handler = alert ? Shown().SuccessHandler : foundation::Block<>();
    ReturnAlert();
    Hide();
    handler();
}

}  // namespace framework
