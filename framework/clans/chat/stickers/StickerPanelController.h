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

class StickerButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Show(const std::string& stickerId);

private:
    engine::Ref<engine::Image> stickerImage;
    engine::Ref<engine::Object> stickerAddGraphics;
    std::shared_ptr<engine::Material> lockedMaterial;
};

class StickerPackBuyController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void TryOpenBuyPanel(const std::string& id);  // closes the panel instead if the player can't buy this sticker
    void ClosePanel();

private:
    engine::Task<> Buy();

    engine::Ref<engine::Image> previewImage, currencyImage;
    engine::Ref<engine::Text> priceText;
    engine::Ref<engine::Button> buyButton;
    std::string stickerId;
};

// One row with the stickers that the player owns, the most used ones first, and then those for sale.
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
    // The distance from the row's beginning to the end of the first sticker for sale; -1 if there is none.
    float GetFirstLockedSticker() const;

    engine::Ref<Rows> stickersController;
    engine::Ref<engine::ScrollView> scroll;
    engine::Ref<Slides> newStickerController;
    engine::Ref<engine::Button> scrollToStickerButton, closeButton;
    engine::Ref<StickerPackBuyController> stickersBuyController;
    std::vector<std::string> shown;
    float autoScrollOffset = 20, autoScrollTime = 1;
};

}  // namespace framework
