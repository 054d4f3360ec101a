#include "engine/phone/Billing.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/core/Clock.h"
#include "engine/data/JsonText.h"
#include "engine/data/Keys.h"
#include "engine/phone/Device.h"
#include "engine/phone/PhoneMemory.h"
#include "engine/phone/PhoneScript.h"

namespace engine {

namespace {

// A store that takes no money. What was bought is kept until it is confirmed.
class FreeStore : public Billing {
public:
    FreeStore() { Recall("billing", *this); }

    void Describe(Archive& archive) { archive("unconfirmed", unconfirmed)("owned", owned); }

    void Start(std::vector<Product> catalogue, Done<std::string> done) override {
        const std::optional<Json> answer = AskPhone("billing/start");
        if (IsSilent(answer))
            return;
        if (answer && answer->is_string()) {
            Later([done = std::move(done), reason = answer->get<std::string>()] { done(reason); });
            return;
        }
        products = std::move(catalogue);
        for (Product& product : products) {
            product.available = true;
            product.owned = IsOwned(product.id);
            if (product.price.empty()) {
                product.price = "$0.99";
                product.currency = "USD";
            }
        }
        Later([done = std::move(done)] { done({}); });
        for (const Purchase& purchase : unconfirmed)
            Later([purchase] { Billing::Get().onBought.Raise(purchase); });
    }

    const Product* Find(std::string_view id) const override {
        const auto found =
            std::find_if(products.begin(), products.end(), [&](const auto& one) { return one.id == id; });
        return found == products.end() ? nullptr : &*found;
    }

    void Buy(std::string id) override {
        const std::optional<Json> answer = AskPhone("billing/buy", {{"id", id}});
        if (IsSilent(answer))
            return;
        const std::string whyNot = answer && answer->is_string() ? answer->get<std::string>() : WhyNot(id);
        if (!whyNot.empty()) {
            Later([purchase = Purchase{.product = id}, whyNot] { Billing::Get().onFailed.Raise(purchase, whyNot); });
            return;
        }
        const Purchase purchase = Sell(*Find(id));
        Later([purchase] { Billing::Get().onBought.Raise(purchase); });
    }

    void Confirm(std::string transaction) override {
        AskPhone("billing/confirm", {{"transaction", transaction}});
        std::erase_if(unconfirmed, [&](const Purchase& purchase) { return purchase.transaction == transaction; });
        Remember("billing", *this);
    }

private:
    bool IsOwned(const std::string& id) const { return std::find(owned.begin(), owned.end(), id) != owned.end(); }

    std::string WhyNot(const std::string& id) const {
        if (products.empty())
            return "PurchasingUnavailable";
        if (!Find(id))
            return "ProductUnavailable";
        if (IsOwned(id))
            return "DuplicateTransaction";
        for (const Purchase& purchase : unconfirmed)
            if (purchase.product == id)
                return "ExistingPurchasePending";
        return {};
    }

    Purchase Sell(const Product& product) {
        const std::string transaction = Keys::Get().Identifier();
        const Json sale = {{"orderId", transaction},
                           {"packageName", Device::Get().Data().package},
                           {"productId", product.storeId.empty() ? product.id : product.storeId},
                           {"purchaseTime", static_cast<std::int64_t>(Clock::Get().Utc() * 1000)},
                           {"purchaseState", 0},
                           {"purchaseToken", Keys::Get().Hex(32)}};
        const Json payload = {{"json", WriteJson(sale)}, {"signature", Keys::Get().Hex(32)}};
        const Json receipt = {{"Payload", WriteJson(payload)}};
        unconfirmed.push_back({product.id, transaction, WriteJson(receipt)});
        if (product.type == ProductType::NonConsumable)
            owned.push_back(product.id);
        Remember("billing", *this);
        return unconfirmed.back();
    }

    std::vector<Product> products;
    std::vector<Purchase> unconfirmed;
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
