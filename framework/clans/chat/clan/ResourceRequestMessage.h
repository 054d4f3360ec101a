#pragma once

#include <array>
#include <optional>
#include <string>

#include "engine/base/Archive.h"
#include "foundation/GameResource.h"
#include "framework/clans/chat/messages/AdminPlayerMessage.h"

namespace engine {
class Button;
class Image;
class LayoutGroup;
class LayoutItem;
}  // namespace engine

namespace framework {
class DetailIconController;
class StateButtonLoaderAnimator;

// A member's request for a resource; each of the others can give a part of it. If they would pay with other resources,
// the entry shows these, and the button has a warning colour.
class ResourceRequestMessage : public AdminPlayerMessage {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnDisable() override;

protected:
    void UpdateViews() override;

private:
    void SendResource();
    void OnResourceSent(bool success);
    int UnconfirmedGifts() const;
    engine::Task<> WaitForAnswer();
    void UpdateButtons();
    void ShowButtons(float share);  // fades from the button that gives (0) to the grey one (1)
    void UpdateCraftContainer();
    void GetInGameResourceDependInfoResponse(const std::optional<foundation::ResourceDependInfo>& dependInfo);
    void UpdateGiveButtonColor(bool warning);

    engine::Asset<engine::Sprite> normFillSprite, fullFillSprite;
    engine::Asset<engine::Sprite> regularBgGiveButtonSprite, warningBgGiveButtonSprite;
    engine::Color regularTextGiveButtonColor{28 / 255.0f, 28 / 255.0f, 59 / 255.0f}, warningTextGiveButtonColor;
    float minDataContainerHeight = 0, maxDataContainerHeight = 0;  // the entry's height without and with a button
    // The right margin if a text, not icons, says what the resource is made from.
    int craftContentRightOffset = 0;
    std::int64_t shownId = 0;
    std::string whyNot;                       // the key of the text that a tap on the grey button shows
    bool canGive = false, couldGive = false;  // couldGive: the value of canGive when the buttons were last updated
    engine::TaskHandle waiting;

    engine::Ref<engine::Image> slider, resourceIcon, giveButtonBg;
    engine::Ref<engine::Text> resourceTitleText, resourceCountText, giveText, givenText, craftTitleText;
    engine::Ref<engine::Object> craftContainer, craftIconsContainer;
    std::array<engine::Ref<DetailIconController>, 3> detailImages;
    engine::Ref<engine::LayoutItem> dataContainerLayout;
    engine::Ref<engine::LayoutGroup> craftContent;
    engine::Ref<engine::Button> activeButton, inactiveButton;
    engine::Ref<StateButtonLoaderAnimator> buttonLoader;
};

}  // namespace framework
