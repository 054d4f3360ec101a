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

// Put it beside a PlayerView: a gift from one member, and how long it still waits.
class ResourceTakeItem : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetData(int index, const remote::IncomingDonation& donation);
    void UpdateTimer(std::int64_t actualTime);
    void Lock(std::function<void()> onComplete);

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
