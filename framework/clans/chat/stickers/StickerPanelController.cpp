#include "framework/clans/chat/stickers/StickerPanelController.h"

#include <algorithm>

#include "engine/canvas/Image.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Material.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/chat/clan/ClanChat.h"
#include "framework/clans/chat/shared/BaseFeedController.h"
#include "framework/clans/chat/stickers/StickersStorage.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/uikit/Appear.h"
#include "framework/uikit/Busy.h"
#include "framework/uikit/Rows.h"
#include "framework/uikit/Slides.h"

namespace framework {

static StickersStorage* Storage() { return ClanCore::Get().Modules.Get<StickersStorage>(); }

void StickerButton::Describe(engine::Archive& archive) {
    archive("lockedMaterial", lockedMaterial).Needs("Icon", stickerImage).Needs("Add", stickerAddGraphics);
}

void StickerButton::Show(const std::string& stickerId) {
    const StickerData* sticker = Storage()->GetStickerData(stickerId);
    const bool isOwned = Storage()->CheckStickerOwned(stickerId);
    stickerImage->sprite = sticker ? sticker->Picture : nullptr;
    stickerImage->material = isOwned ? nullptr : lockedMaterial;
    stickerAddGraphics->SetActive(!isOwned);
}

void StickerPackBuyController::Describe(engine::Archive& archive) {
    archive.Needs("Icon", previewImage).Needs("Buy", buyButton).Needs("Buy/Price/Icon", currencyImage);
    archive.Needs("Buy/Price/Amount", priceText);
}

void StickerPackBuyController::OnCreate() {
    currencyImage->sprite = QNGC::Feature<CoreDefaultsFeature>()->HardCurrencyIconPack().smallIcon;
    buyButton->onClick.Connect(this, [this] { Start(Buy()); });
}

void StickerPackBuyController::TryOpenBuyPanel(const std::string& id) {
    const StickerData* sticker = Storage()->GetStickerData(id);
    if (!sticker || Storage()->CheckStickerOwned(id))
        return ClosePanel();
    stickerId = id;
    previewImage->sprite = sticker->Picture;
    priceText->text = std::to_string(sticker->Price);
    Appear(*Owner());
}

void StickerPackBuyController::ClosePanel() {
    if (Owner()->IsActiveSelf())
        Disappear(*Owner());
}

engine::Task<> StickerPackBuyController::Buy() {
    const Busy waiting(*buyButton);
    co_await Storage()->TryBuySticker(stickerId);
    ClosePanel();
}

void StickerPanelController::Describe(engine::Archive& archive) {
    BottomPanelController::Describe(archive);
    archive.Needs("List", scroll).Needs("List/View/Content", stickersController).Needs("New", newStickerController);
    archive.Needs("New", scrollToStickerButton).Needs("Close", closeButton).Needs("Buy", stickersBuyController);
    archive("autoScrollOffset", autoScrollOffset)("autoScrollTime", autoScrollTime);
}

void StickerPanelController::OnCreate() {
    BottomPanelController::OnCreate();
    Storage()->OnStickersUpdated.Connect(this, &StickerPanelController::UpdateView);
    stickersController->onPress.Connect(this, &StickerPanelController::Press);
    closeButton->onClick.Connect(this, &StickerPanelController::ClosePanel);
    scrollToStickerButton->onClick.Connect(this, &StickerPanelController::ScrollToFirstLockedSticker);
    scroll->onChanged.Connect(this, [this](engine::Vec2) { NewStickerIconCheck(); });
    UpdateView();
}

void StickerPanelController::UpdateView() {
    const StickersStorage& storage = *Storage();
    shown.clear();
    for (const StickerData& sticker : storage.StickersDictionary())
        if (storage.CheckStickerToShow(sticker))
            shown.push_back(sticker.Id);
    const auto rank = [&](const std::string& id) {  // stickers of the same rank keep the order of their packs
        const OwnedSticker* owned = storage.GetOwnedSticker(id);
        return std::pair(owned ? -owned->UsageCount : 1, storage.GetStickerData(id));
    };
    std::ranges::sort(shown, {}, rank);
    stickersController->Show<StickerButton>(shown);
    NewStickerIconCheck();
}

void StickerPanelController::OpenPanel(foundation::Block<> onClose) {
    BottomPanelController::OpenPanel(std::move(onClose));
    engine::StopTweens(scroll->content.Get());
    scroll->horizontal = true;
    scroll->Stop();
    scroll->content->position.x = 0;
    stickersBuyController->ClosePanel();
}

void StickerPanelController::ClosePanel() {
    stickersBuyController->ClosePanel();
    BottomPanelController::ClosePanel();
}

void StickerPanelController::Press(std::size_t at) {
    const std::string id = shown.at(at);
    if (Storage()->CheckStickerOwned(id))
        engine::Above<BaseFeedController>(*this).Send([id] { return ClanCore::Get().Chat->SendSticker(id); }, id,
                                                      {this, &StickerPanelController::ClosePanel});
    else
        stickersBuyController->TryOpenBuyPanel(id);
}

float StickerPanelController::GetFirstLockedSticker() const {
    const auto locked =
        std::ranges::find_if_not(shown, [](const std::string& id) { return Storage()->CheckStickerOwned(id); });
    const engine::Object& row = *scroll->content->Owner();
    if (locked == shown.end() || row.Children().empty())
        return -1;
    const float width = engine::UiRect::Of(*row.Children().front())->Size().x;
    return static_cast<float>(locked - shown.begin()) * (width + row.Get<engine::LineLayout>()->spacing) + width;
}

// Shows the button that leads to the first sticker for sale, if that sticker lies beyond the right edge.
void StickerPanelController::NewStickerIconCheck() {
    if (!scroll->horizontal)
        return;  // the button was pressed, and the list is still moving to that sticker
    const float end = GetFirstLockedSticker();
    const float window = engine::UiRect::Of(*scroll->Owner())->Size().x;
    newStickerController->SetShown(end > 0 && window < scroll->content->position.x + end);
}

void StickerPanelController::ScrollToFirstLockedSticker() {
    const float end = GetFirstLockedSticker();
    if (end < 0 || !scroll->horizontal)
        return;
    const float window = engine::UiRect::Of(*scroll->Owner())->Size().x;
    const float most = std::min(window - scroll->reach.value_or(scroll->content->Local()).size.x, 0.0f);
    const float target = std::clamp(window - end - autoScrollOffset, most, 0.0f);
    newStickerController->SetShown(false);
    scroll->Stop();
    scroll->horizontal = false;  // so that the player can't interrupt the animation
    engine::Animate(scroll->content.Get(), &engine::UiRect::position, {target, scroll->content->position.y},
                    autoScrollTime)
        .With(engine::Ease::InOutQuint)
        .RealTime()
        .OnDone([this] {
            scroll->horizontal = true;
            NewStickerIconCheck();
        });
}

}  // namespace framework
