/*
 * The button of one running offer, together with the data that its container hands to Show.
 */
#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class RtsOffer;

class OfferButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    struct Running {
        // Not owned. Show keeps the pointer, so the offer has to live as long as the button uses
        // it.
        const RtsOffer* offer;
        std::string icon;  // address of a sprite; empty keeps the template's icon
    };
    void Show(const Running& running);
    void ShowOffer();

private:
    void Write();

    // Null until Show; Write and OnUpdate do nothing before that.
    const RtsOffer* offer = nullptr;
    engine::Ref<engine::Text> textNameOffer, timeText;
    engine::Ref<engine::Image> offerImage;
    engine::Ref<engine::Object> timer;
};

}  // namespace game
