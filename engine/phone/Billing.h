#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/Answer.h"
#include "engine/phone/PhoneService.h"

namespace engine {

class Archive;

enum class ProductType { Consumable, NonConsumable, Subscription };

struct Product {
    std::string id, storeId;
    ProductType type = ProductType::Consumable;
    bool available = false, owned = false;
    std::string price, currency, title, details;
};

struct Purchase {
    void Describe(Archive& archive);

    std::string product, transaction, receipt;
};

// The phone's store. It reports each purchase again at every start, until the game confirms it.
class Billing : public PhoneService<Billing> {
public:
    // Connects to the store. `done` gets an empty text, or the name of the reason why the store isn't available.
    virtual void Start(std::vector<Product> catalogue, Done<std::string> done) = 0;
    virtual const Product* Find(std::string_view id) const = 0;
    virtual void Buy(std::string id) = 0;
    // True: the store has signed the purchase, and for exactly this product.
    virtual bool IsGenuine(const Purchase& purchase) const = 0;
    // Call this when the player has received the goods and the game is saved.
    virtual void Confirm(std::string transaction) = 0;

    Event<const Purchase&> onBought;
    Event<const Purchase&, const std::string&> onFailed;
    // Raised by a stand-in, which has no payment sheet of its own. Answer whether the player pays.
    Event<const Product&, const Done<bool>&> onCheckout;
};

}  // namespace engine
