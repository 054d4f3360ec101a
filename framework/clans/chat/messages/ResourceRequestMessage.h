#pragma once

#include <array>
#include <optional>

#include "engine/base/Archive.h"
#include "foundation/GameResource.h"
#include "framework/clans/chat/messages/AdminPlayerMessage.h"

namespace engine {
class Button;
class Image;
}  // namespace engine

namespace framework {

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
    engine::Task<> SendResource();
    void UpdateButtons();
    void ShowButtons(float share);  // 0: the one that gives, 1: the one that says that it is done
    void UpdateCraftContainer();
    void GetInGameResourceDependInfoResponse(const std::optional<foundation::ResourceDependInfo>& dependInfo);

    engine::Asset<engine::Sprite> regularBgGiveButtonSprite, warningBgGiveButtonSprite;
    std::int64_t shownId = 0;
    bool canGive = false;

    engine::Ref<engine::Image> slider, resourceIcon, giveButtonBg;
    engine::Ref<engine::Text> resourceTitleText, resourceCountText, giveText, craftTitleText;
    engine::Ref<engine::Object> craftContainer, craftIconsContainer;
    std::array<engine::Ref<engine::Image>, 3> detailImages;
    engine::Ref<engine::Button> activeButton;
    engine::Ref<engine::Object> inactiveButton;
};

}  // namespace framework
