/*
 * Adds to the product page what a subscription needs: the terms, the privacy policy, a restore
 * button, and an IsBought that asks ShopUtil. The base class still handles the price, the purchase
 * and the switch between button and mark.
 */
#include "game/ui/meta/store/StoreSubscription.h"

#include "engine/base/Archive.h"
#include "engine/objects/Pick.h"
#include "engine/phone/Links.h"
#include "engine/widgets/Button.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "game/common/P.h"
#include "game/goods/shop/ShopUtil.h"

namespace game {

void StoreSubscription::Describe(engine::Archive& archive) {
    StoreProduct::Describe(archive);
    archive.Needs("Terms", termsButton).Needs("Privacy", privacyButton);
    archive.Needs("Restore", restoreSubContainer);
}

void StoreSubscription::OnStart() {
    StoreProduct::OnStart();
    // The new value is ignored, because ShowState gets the current one through IsBought.
    ShopUtil::Get().UpdateSubscription.Connect(this, [this](bool) { ShowState(); });
    termsButton->onClick.Connect(this, &StoreSubscription::ShowTermsOfUse);
    privacyButton->onClick.Connect(this, &StoreSubscription::ShowPrivacyPolicy);
    restoreSubContainer->onClick.Connect(this, &StoreSubscription::RestoreSubscription);
}

void StoreSubscription::ShowTermsOfUse() { engine::Links::Get().Open(P::Get().Core()->TermsUrl()); }

void StoreSubscription::ShowPrivacyPolicy() { engine::Links::Get().Open(P::Get().Core()->PrivacyUrl()); }

// Nothing here refreshes the page; that is left to the UpdateSubscription handler.
void StoreSubscription::RestoreSubscription() { ShopUtil::Get().RestoreIOSSubs({}); }

bool StoreSubscription::IsBought() const { return ShopUtil::Get().Subscribed(); }

}  // namespace game
