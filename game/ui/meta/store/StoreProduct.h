#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace game {

// A page that sells one product for real money. While the player owns the product, he can't buy it again.
class StoreProduct : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Buy();

protected:
    virtual bool IsBought() const = 0;
    virtual void ShowState();

private:
    std::int64_t id = 0;
    std::string iap;
    engine::Subscription priceNews;
    engine::Ref<engine::Button> buyButton;
    engine::Ref<engine::Text> priceText;
    engine::Ref<engine::Object> boughtText;
};

}  // namespace game
