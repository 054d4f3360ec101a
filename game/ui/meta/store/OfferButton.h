#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

// An offer that runs, in the menu: its name, the time that is left, and the way to its window.
class OfferButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    void Show(const std::string& id);
    const std::string& OfferId() const { return offerId; }

private:
    std::string offerId;
    engine::Ref<engine::Text> textNameOffer, timeText;
    engine::Ref<engine::Image> offerImage;
    engine::Ref<engine::Object> timer;
};

}  // namespace game
