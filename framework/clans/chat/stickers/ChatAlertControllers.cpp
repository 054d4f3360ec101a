#include "framework/clans/chat/stickers/ChatAlertControllers.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/chat/stickers/StickersStorage.h"
#include "framework/uikit/Window.h"

namespace framework {

static StickersStorage* Storage() {
    const ClanCore* core = ClanCore::Find();
    return core ? core->Modules.Get<StickersStorage>() : nullptr;
}

void RisingAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Content", content).Needs("Back", bgButton).Needs("Content/Ok", okButton);
}

void RisingAlertController::OnStart() {
    for (const engine::Ref<engine::Button>& button : {bgButton, okButton})
        button->onClick.Connect(this, [this] { Answer({}); });
    const engine::Vec2 place = content->position;
    content->position.y -= content->Size().y;
    engine::Animate(content.Get(), &engine::UiRect::position, place, riseTime).RealTime();
    Window::Of(*this)->onClose.Connect(this, [this, place] {
        engine::StopTweens(content.Get());
        engine::Animate(content.Get(), &engine::UiRect::position, place - engine::Vec2{0, content->Size().y}, riseTime)
            .With(engine::Ease::InQuad)
            .RealTime();
    });
}

void NewStickerAlertController::Describe(engine::Archive& archive) {
    RisingAlertController::Describe(archive);
    archive.Needs("Content/Icon", stickerImage).Needs("Content/Text", descriptionText);
}

void NewStickerAlertController::OnCreate() {
    riseTime = 0.4f;
    if (StickersStorage* storage = Storage()) {
        storage->OnStickersUpdated.Connect(this, &NewStickerAlertController::UpdateView);
        storage->LoadStickersFromCache();
    }
}

void NewStickerAlertController::OnStart() {
    RisingAlertController::OnStart();
    UpdateView();
}

void NewStickerAlertController::OnDestroy() {
    if (StickersStorage* storage = Storage())
        storage->UnloadCachedStickers();
    RisingAlertController::OnDestroy();
}

void NewStickerAlertController::UpdateView() {
    const auto* shown = static_cast<const NewStickerAlert*>(alert.get());
    if (!shown)
        return;  // without an alert, such as in the gallery of templates, the sample text stays
    descriptionText->text = shown->Description;
    const StickersStorage* storage = Storage();
    if (const StickerData* sticker = storage ? storage->GetStickerData(shown->StickerId) : nullptr)
        stickerImage->sprite = sticker->Picture;
}

}  // namespace framework
