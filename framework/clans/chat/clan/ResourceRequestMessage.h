#pragma once

#include <array>
#include <optional>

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

// A member asks for something; the others may give a part of it. What is made of other things names them, and its
// button warns: they are what the giver pays with.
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
    int Promised() const;  // the player's gifts that have not arrived yet
    engine::Task<> WaitForAnswer();
    void UpdateButtons();
    void ShowButtons(float share);  // 0: the one that gives, 1: the one that says that it is done
    void UpdateCraftContainer();
    void GetInGameResourceDependInfoResponse(const std::optional<foundation::ResourceDependInfo>& dependInfo);
    void UpdateGiveButtonColor(bool warning);

    engine::Asset<engine::Sprite> normFillSprite, fullFillSprite;
    engine::Asset<engine::Sprite> regularBgGiveButtonSprite, warningBgGiveButtonSprite;
    engine::Color regularTextGiveButtonColor{28 / 255.0f, 28 / 255.0f, 59 / 255.0f}, warningTextGiveButtonColor;
    float minDataContainerHeight = 0, maxDataContainerHeight = 0;  // without and with buttons
    int craftContentRightOffset = 0;                               // where words name what it is made of
    std::int64_t shownId = 0;
    bool canGive = false, couldGive = false;  // now, and by the button that is shown
    engine::TaskHandle waiting;

    engine::Ref<engine::Image> slider, resourceIcon, giveButtonBg;
    engine::Ref<engine::Text> resourceTitleText, resourceCountText, giveText, givenText, craftTitleText;
    engine::Ref<engine::Object> craftContainer, craftIconsContainer;
    std::array<engine::Ref<DetailIconController>, 3> detailImages;
    engine::Ref<engine::LayoutItem> dataContainerLayout;
    engine::Ref<engine::LayoutGroup> craftContent;
    engine::Ref<engine::Button> activeButton;
    engine::Ref<StateButtonLoaderAnimator> buttonLoader;
    engine::Ref<engine::Object> inactiveButton;
};

}  // namespace framework
