/*
 * Answers the billing service's checkout request with a yes/no alert instead of a real payment.
 * Buying calls the request's callback with true and cancelling with false.
 */
#include "framework/marketing/PlaceholderCheckout.h"

#include <memory>

#include "engine/language/LetterCase.h"
#include "engine/phone/Billing.h"
#include "engine/translations/TextTable.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/YesNoAlert.h"
#include "framework/core/QNGC.h"

namespace framework {

using engine::TextTable;

// The end of a product's id is the key of its name: com.castles.game.iap.offer_road is called OFFER_ROAD.
static std::string KeyOf(const engine::Product& product) {
    // An id without a dot is used whole: rfind then returns npos, and adding 1 gives 0.
    return engine::ChangeCase(product.id.substr(product.id.rfind('.') + 1), engine::LetterCase::Upper);
}

void PlaceholderCheckout::OnStart() {
    // Both buttons capture the callback by value, because they are pressed after this handler has
    // returned and its references may be gone.
    engine::Billing::Get().onCheckout.Connect(this, [](const engine::Product& product, const engine::Done<bool>& pay) {
        QNGC::Feature<AlertsFeature>()->AddForegroundAlert(std::make_shared<YesNoAlert>(
            AlertType::Positive, KeyOf(product), TextTable::Get().Find("CHECKOUT_STAND_IN", {product.price}),
            "STORE_BUY", "CANCEL", [pay] { pay(true); }, [pay] { pay(false); }));
    });
}

}  // namespace framework
