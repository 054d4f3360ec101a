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

// The phone's store. A purchase is reported again at each start until it is confirmed.
class Billing : public PhoneService<Billing> {
public:
    virtual void Start(std::vector<Product> catalogue, Done<std::string> done) = 0;  // empty, or the reason's name
    virtual const Product* Find(std::string_view id) const = 0;
    virtual void Buy(std::string id) = 0;
    virtual bool IsGenuine(const Purchase& purchase) const = 0;  // signed by the store, for just this product
    virtual void Confirm(std::string transaction) = 0;           // once the goods are granted and saved

    Event<const Purchase&> onBought;
    Event<const Purchase&, const std::string&> onFailed;  // with the reason's name
};

}  // namespace engine
