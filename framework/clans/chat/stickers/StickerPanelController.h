#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/clans/panels/widgets/BottomPanelController.h"

namespace engine {
class Image;
class Material;
class ScrollView;
class Text;
}  // namespace engine

namespace framework {
class Rows;
class Slides;
class StickersStorage;
struct StickerData;

// A sticker in the row. Those that are for sale are grey.
class StickerButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Show(const std::string& stickerId);

private:
    engine::Ref<engine::Image> stickerImage;
    engine::Ref<engine::Object> stickerAddGraphics;
    std::shared_ptr<engine::Material> lockedMaterial;
};

// A sticker that is for sale, large and with its price.
class StickerPackBuyController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void TryOpenBuyPanel(const std::string& id);  // closes for one that is the player's already
    void ClosePanel();

private:
    engine::Task<> Buy();

    engine::Ref<engine::Image> previewImage, currencyImage;
    engine::Ref<engine::Text> priceText;
    engine::Ref<engine::Button> buyButton;
    std::string stickerId;
};

// All stickers in one row: first the player's own, the dearest to him at the front, then those for sale. A touch sends
// one to the clan, or offers it. A hint leads to what he does not have yet.
class StickerPanelController : public BottomPanelController {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void OpenPanel(foundation::Block<> onClose) override;
    void ClosePanel() override;

protected:
    void PostOpenPanelRoutine() override { NewStickerIconCheck(); }

private:
    void UpdateView();
    void Press(std::size_t at);
    void NewStickerIconCheck();
    void ScrollToFirstLockedSticker();
    float GetFirstLockedSticker() const;  // where it ends, seen from the row's beginning; below 0: he has them all

    engine::Ref<Rows> stickersController;
    engine::Ref<engine::ScrollView> scroll;
    engine::Ref<Slides> newStickerController;
    engine::Ref<engine::Button> scrollToStickerButton, closeButton;
    engine::Ref<StickerPackBuyController> stickersBuyController;
    std::vector<std::string> shown;  // their ids
    float autoScrollOffset = 20, autoScrollTime = 1;
};

}  // namespace framework
