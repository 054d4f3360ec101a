/*
 * Runs a store inside the program, with its own receipts and signatures. Start takes the catalogue
 * and must succeed before Buy can sell from it. Buy leads through Pay to Sell, which saves the
 * sale in `unconfirmed` before Report announces it. The sale stays there, and each successful
 * Start announces it again, until Confirm removes it. `done`, onBought and onFailed go through
 * Later, while onCheckout is raised inside Buy.
 */
#include "engine/phone/Billing.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/data/JsonText.h"
#include "engine/data/RandomKeys.h"
#include "engine/data/Secrets.h"
#include "engine/phone/Device.h"
#include "engine/phone/PhoneMemory.h"
#include "engine/phone/PhoneScript.h"
#include "engine/web/RequestKey.h"

namespace engine {

namespace {

constexpr const char* ownKey = "billing";

// A purchase as the store saves it. Some purchases are paid in cash days later, and aren't reported to the game until
// then.
struct Sale : Purchase {
    void Describe(Archive& archive) {
        Purchase::Describe(archive);
        archive("due", due);
    }

    double due = 0;  // when the purchase is paid, in Unix seconds; 0: at once
};

// A store in which everything is free. It keeps purchases until they are confirmed. If the game has a window, the
// player is asked first. A script can answer a purchase with:
//     "PaymentDeclined"   the reason for refusing it
//     {"asks": true}      asks the player, even without a window
//     {"after": 3600}     the payment comes 3,600 seconds later
//     {"forged": true}    the store's signature is wrong
//     {"reports": 2}      reports it twice; 0: not before the next start
// It can answer a start with {"owned": [...]}, a new list of what the player owns.
class FreeStore : public Billing {
public:
    FreeStore() { Recall("billing", *this); }

    // The catalogue isn't saved, since Start brings it anew.
    void Describe(Archive& archive) { archive("unconfirmed", unconfirmed)("owned", owned); }

    void Start(std::vector<Product> catalogue, Done<std::string> done) override {
        const std::optional<Json> answer = AskPhone("billing/start");
        if (IsSilent(answer))
            return;
        if (answer && answer->is_string()) {
            Later([done = std::move(done), reason = answer->get<std::string>()] { done(reason); });
            return;
        }
        // Must come before the loop, which marks the products by `owned`.
        if (answer)
            ReadRecord(JsonView(*answer), *this, "billing/start");
        products = std::move(catalogue);
        for (Product& product : products) {
            product.available = true;
            if (product.type == ProductType::Subscription)
                product.details = R"({"subscriptionPeriod": "P1M", "price_currency_code": "USD"})";
            // Sell puts a product into `owned` even if its payment is still due, so unpaid ones
            // are left out here.
            product.owned = IsOwned(product.id) && !IsUnpaid(product.id);
            if (product.price.empty()) {
                product.price = "$0.99";
                product.currency = "USD";
            }
        }
        Later([done = std::move(done)] { done({}); });
        // Brings back what wasn't confirmed, including purchases with {"reports": 0}.
        for (const Sale& sale : unconfirmed)
            Report(sale);
    }

    const Product* Find(std::string_view id) const override {
        const auto found =
            std::find_if(products.begin(), products.end(), [&](const auto& one) { return one.id == id; });
        // Points into `products`, so it is stale once Start replaces the catalogue.
        return found == products.end() ? nullptr : &*found;
    }

    void Buy(std::string id) override {
        const std::optional<Json> answer = AskPhone("billing/buy", {{"id", id}});
        if (IsSilent(answer))
            return;
        // A reason from the script wins over the store's own checks. WhyNot also finds out whether
        // the product exists, which Pay relies on.
        const std::string whyNot = answer && answer->is_string() ? answer->get<std::string>() : WhyNot(id);
        if (!whyNot.empty())
            return Refuse(id, whyNot);
        const Json wish = answer.value_or(Json());
        // An answer from the script turns the question off unless it has "asks": {"after": 3600}
        // pays without asking, even with a window.
        if (!JsonView(wish)["asks"].Bool(!answer && App::Get().Options().window))
            return Pay(id, wish);
        // The player's answer may come after Buy has returned, so the function keeps copies, and
        // Pay looks the product up again by its id.
        onCheckout.Raise(*Find(id),
                         [this, id, wish](bool pays) { pays ? Pay(id, wish) : Refuse(id, "UserCancelled"); });
    }

    bool IsGenuine(const Purchase& purchase) const override {
        try {
            // The receipt is JSON in JSON: `Payload` is a text that holds `json`, again a text,
            // and its signature. The signature is checked against that text as received, because
            // writing it anew could change its bytes.
            const Json receipt = ParseJson(purchase.receipt, "receipt");
            const Json payload = ParseJson(JsonView(receipt)["Payload"].Text(), "payload");
            const std::string text = JsonView(payload)["json"].Text();
            const Json sale = ParseJson(text, "sale");
            const Product* product = Find(purchase.product);
            return product && JsonView(sale)["productId"].Text() == NameOf(*product) &&
                   JsonView(sale)["orderId"].Text() == purchase.transaction &&
                   JsonView(payload)["signature"].Text() == Sign(text);
        } catch (const Error&) {
            return false;
        }
    }

    void Confirm(std::string transaction) override {
        AskPhone("billing/confirm", {{"transaction", transaction}});
        // `owned` isn't touched: a consumable was never put there by Sell and can now be bought
        // again, while other products stay owned.
        std::erase_if(unconfirmed, [&](const Sale& sale) { return sale.transaction == transaction; });
        Remember("billing", *this);
    }

private:
    static std::string NameOf(const Product& product) { return product.storeId.empty() ? product.id : product.storeId; }
    static std::string Sign(const std::string& text) {
        return RequestKey(KeyOrder::TextRandSecret, text, {}, Secrets::Get().Of(ownKey));
    }

    bool IsOwned(const std::string& id) const { return std::find(owned.begin(), owned.end(), id) != owned.end(); }

    bool IsUnpaid(const std::string& id) const {
        return std::any_of(unconfirmed.begin(), unconfirmed.end(),
                           [&](const Sale& sale) { return sale.product == id && sale.due > Clock::Get().Utc(); });
    }

    std::string WhyNot(const std::string& id) const {
        if (products.empty())
            return "PurchasingUnavailable";
        if (!Find(id))
            return "ProductUnavailable";
        // A product that isn't consumable is in `owned` from the moment it is sold, so a second
        // try ends here even if the first isn't paid yet.
        if (IsOwned(id))
            return "DuplicateTransaction";
        for (const Sale& sale : unconfirmed)
            if (sale.product == id)
                return "ExistingPurchasePending";
        return {};
    }

    static void Report(const Sale& sale) {
        // Keeps a copy, as Confirm may remove the sale before a second report runs.
        const auto report = [sale] { Billing::Get().onBought.Raise(sale); };
        // If a sale with {"after": 3600} is reported again by a start 1,000 seconds later, 2,600
        // seconds are left. A due time of 0 or in the past gives no wait.
        if (const double wait = sale.due - Clock::Get().Utc(); wait > 0)
            Later(static_cast<float>(wait), report);
        else
            Later(report);
    }

    static void Refuse(const std::string& id, const std::string& whyNot) {
        Later([purchase = Purchase{.product = id}, whyNot] { Billing::Get().onFailed.Raise(purchase, whyNot); });
    }

    void Pay(const std::string& id, const Json& script) {
        const JsonView wish(script);
        const Sale sale = Sell(*Find(id), wish["after"].Double(), wish["forged"].Bool());
        // All reports carry the same transaction. With 0, the sale waits in `unconfirmed` for the
        // next Start.
        for (int i = 0; i < wish["reports"].Int(1); ++i)
            Report(sale);
    }

    Sale Sell(const Product& product, double paidAfter, bool forged) {
        const std::string transaction = RandomKeys::Get().Identifier();
        const double now = Clock::Get().Utc();
        const Json about = {{"orderId", transaction},       {"packageName", Device::Get().Data().package},
                            {"productId", NameOf(product)}, {"purchaseTime", static_cast<std::int64_t>(now * 1000)},
                            {"purchaseState", 0},           {"purchaseToken", RandomKeys::Get().Hex(32)}};
        // Signed and stored as this exact text; IsGenuine signs it again and compares.
        const std::string text = WriteJson(about);
        const Json payload = {{"json", text}, {"signature", forged ? RandomKeys::Get().Hex(32) : Sign(text)}};
        const Json receipt = {{"Payload", WriteJson(payload)}};
        const Sale sale{{product.id, transaction, WriteJson(receipt)}, paidAfter > 0 ? now + paidAfter : 0};
        unconfirmed.push_back(sale);
        if (product.type != ProductType::Consumable) {
            owned.push_back(product.id);
            // A sale that is due later doesn't set the flag, and a flag that is already set stays.
            for (Product& one : products)
                one.owned = one.owned || (one.id == product.id && sale.due == 0);
        }
        // Saved before Pay reports anything, so the purchase isn't lost if the game ends before it
        // confirms.
        Remember("billing", *this);
        return sale;
    }

    std::vector<Product> products;
    std::vector<Sale> unconfirmed;
    std::vector<std::string> owned;
};

}  // namespace

void Purchase::Describe(Archive& archive) {
    archive("product", product)("transaction", transaction)("receipt", receipt);
}

template <>
std::unique_ptr<Billing> PhoneService<Billing>::StandIn() {
    return std::make_unique<FreeStore>();
}

}  // namespace engine
