#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class RtsOffer;

// An offer that runs, in the menu: its name, the time that is left, and the way to its window.
class OfferButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    struct Running {
        const RtsOffer* offer;
        std::string icon;  // the address of a sprite; empty: the template's own
    };
    void Show(const Running& running);
    void ShowOffer();

private:
    void Write();

    const RtsOffer* offer = nullptr;
    engine::Ref<engine::Text> textNameOffer, timeText;
    engine::Ref<engine::Image> offerImage;
    engine::Ref<engine::Object> timer;
};

}  // namespace game
