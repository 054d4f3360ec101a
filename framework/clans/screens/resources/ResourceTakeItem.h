#pragma once

#include <functional>

#include "engine/objects/Component.h"
#include "remote/clans/Warehouse.h"

namespace engine {
class CanvasGroup;
class Image;
class Text;
class UiRect;
}  // namespace engine

namespace framework {

// Beside a PlayerView: what one member has given, and how long it waits.
class ResourceTakeItem : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetData(int index, const remote::IncomingDonation& donation);
    void UpdateTimer(std::int64_t actualTime);
    void Lock(std::function<void()> onComplete);  // the game has no room for it

    const remote::IncomingDonation& Donation() const { return donation; }
    int Index() const { return index; }
    engine::UiRect& RectTransform() const;

private:
    engine::Ref<engine::Text> amountText, timerText;
    engine::Ref<engine::Image> resourceImage;
    engine::Ref<engine::CanvasGroup> defaultCanvas, lockedCanvas;
    remote::IncomingDonation donation;
    int index = 0;
};

}  // namespace framework
