#include "game/ui/meta/map/MapContainer.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/picture/Sprite.h"
#include "engine/tweens/Animate.h"
#include "game/progress/Campaign.h"
#include "game/ui/meta/map/MapLocationContainer.h"

namespace game {

using engine::Template;
using engine::UiRect;

static const std::vector<CastleGraphData::LocationData>& Datas() { return Campaign::Map().LocationDatas; }

std::size_t MapContainer::Count() { return Datas().size(); }

engine::Task<engine::Asset<Template>> MapContainer::Load(std::size_t index) {
    const auto view = co_await engine::Assets::Get().Load<Template>(Datas().at(index).asset);
    for (const engine::Image* image : view->Root().GetBelow<engine::Image>())
        if (image->sprite)
            image->sprite->IsReady();
    co_return view;
}

void MapContainer::OnStart() { Start(MakeOthers()); }

MapLocationContainer& MapContainer::Location(std::size_t index) {
    engine::Ref<MapLocationContainer>& location = locations[index];
    if (!location) {
        const auto view = engine::Assets::Get().LoadNow<Template>(Datas().at(index).asset);
        location = engine::Instantiate(&view->Root(), Owner())->Get<MapLocationContainer>();
        location->Init(Datas()[index]);
        location->onSelect.Connect(this, [this](MetaCastleButton& castle) { onSelect.Raise(castle); });
        location->Owner()->SetActive(false);
    }
    return *location;
}

void MapContainer::Show(std::size_t index) {
    constexpr float slides = 0.25f;
    MapLocationContainer& next = Location(index);
    auto* rect = UiRect::Of(*next.Owner());
    next.Owner()->SetActive(true);
    if (const auto last = locations.find(current); index != current && last != locations.end()) {
        const float width = UiRect::Of(*Owner())->Size().x, side = index > current ? width : -width;
        auto* old = UiRect::Of(*last->second->Owner());
        engine::CompleteTweens(old);
        engine::CompleteTweens(rect);
        next.Owner()->SetActive(true);  // CompleteTweens switches it off if it was still sliding out
        rect->position = {side, 0};
        engine::Animate(rect, &UiRect::position, {}, slides);
        engine::Animate(old, &UiRect::position, {-side, 0}, slides).OnDone([old] { old->Owner()->SetActive(false); });
    }
    current = index;
}

// Creates the other regions in the background, so that the player needn't wait when he switches to one.
engine::Task<> MapContainer::MakeOthers() {
    co_await engine::RealSeconds(0.3f);
    for (std::size_t i = 0; i < Count(); ++i) {
        const auto view = co_await Load(i);
        Location(i);
        co_await engine::NextFrame();
    }
}

}  // namespace game
