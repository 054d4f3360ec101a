#include "game/ui/meta/map/MapButtonView.h"

#include <utility>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/core/Waits.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Button.h"
#include "game/progress/Campaign.h"
#include "game/start/MenuScene.h"
#include "game/ui/meta/alerts/TopUiAlerts.h"
#include "game/ui/meta/map/MapWithCastles.h"

namespace game {

void MapButtonView::Describe(engine::Archive& archive) {
    archive("backgroundCloseSprite", close.background)("textCloseColor", close.text);
    archive("iconCloseColor", close.icon)("blinkCloseColor", close.blink);
    archive.Needs("Icon", buttonIcon)
        .Needs("Title", buttonText)
        .Needs("Blink/Shine", blink)
        .Needs("Lock", lock)
        .Needs("Badge", badge);
}

void MapButtonView::OnCreate() {
    buttonBackground = Owner()->Get<engine::Image>();
    open = {buttonBackground->sprite, buttonText->color, buttonIcon->color, blink->color};
}

void MapButtonView::OnStart() {
    engine::Beside<engine::Button>(*this).onClick.Connect(this, &MapButtonView::OnMapButtonClick);
    Start(Follow());
    if (std::exchange(Campaign::Get().IsLastPVE, false))  // the player returns from a battle of the campaign
        OpenMap();
    Start(Prepare());
}

engine::Task<> MapButtonView::Prepare() {
    co_await engine::Until([this] { return openState; });
    co_await engine::RealSeconds(0.5f);  // lets the menu load first
    prepared = co_await MapWithCastles::Prepare();
}

engine::Task<> MapButtonView::Follow() {
    for (;;) {  // checks again because the player may buy the campaign or reach a new league
        Campaign::IsOpen() ? SetActiveState() : SetCloseState();
        badge->SetActive(openState && Campaign::IsNew());
        co_await engine::RealSeconds(0.5f);
    }
}

void MapButtonView::SetCloseState() {
    if (std::exchange(openState, false))
        Show(close);
}

void MapButtonView::SetActiveState() {
    if (!std::exchange(openState, true))
        Show(open);
}

void MapButtonView::Show(const Look& look) {
    buttonBackground->sprite = look.background;
    buttonText->color = look.text;
    buttonIcon->color = look.icon;
    blink->color = look.blink;
    lock->SetActive(!openState);
}

void MapButtonView::OnMapButtonClick() { openState ? OpenMap() : TopUiAlerts::Get()->ShowAlertBuyMap(); }

void MapButtonView::OpenMap() {
    Campaign::SetSeen();
    MapWithCastles::Show().onArena.Connect(this, [this] { engine::Above<MenuScene>(*this).StartPvpGame(); });
}

}  // namespace game
