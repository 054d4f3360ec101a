/*
 * Builds one region of the campaign's map: a button for each castle that can be seen and a dotted
 * line for each path between two of them. Init must run first; it keeps only a pointer to the
 * region's data, so the data has to outlive the container. Buttons are made before lines, because
 * DrawLine looks up both ends by id. A press on a button is passed on through onSelect, and the
 * owner of the map uses the lookups here to animate castles and paths.
 */
#include "game/ui/meta/map/MapLocationContainer.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/canvas/UiRect.h"
#include "engine/data/Log.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "framework/core/TimeModule.h"
#include "framework/views/TimerContainer.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/progress/Campaign.h"
#include "game/ui/meta/map/LineDotsContainer.h"
#include "game/ui/meta/map/MetaCastleButton.h"

namespace game {

using engine::UiRect;

void MapLocationContainer::Describe(engine::Archive& archive) {
    archive("castle", metaCastleButton)("line", lineTemplate)("castlePinEdgeY", castlePinEdgeY);
    archive.Needs("Castles", Castles).Needs("Lines", LinesContainer);
    archive.Needs("Note", CastleTimerNote).Needs("Note/Arrow", CastleTimerNoteArrow);
}

void MapLocationContainer::Init(const CastleGraphData::LocationData& location) {
    locationData = &location;
    // A castle with no path leading out of it and none leading to it is left out, even if it is
    // marked as showing.
    for (const CastleGraphData::CastleData& castle : location.castles)
        if (castle.isShowing &&
            !(castle.openCastlesId.empty() && Campaign::Map().IdToAvailable(castle.idCastle).empty()))
            CreateCastleButton(castle);
    // The paths come last: creating a waypoint's button may mark it as passed, and then its paths are lit.
    for (const CastleGraphData::CastleData& castle : location.castles)
        for (const int next : castle.openCastlesId)
            DrawLine(castle, next);
}

void MapLocationContainer::CreateCastleButton(const CastleGraphData::CastleData& castle) {
    const auto record = std::ranges::find(P::Get().castlesConfig->MetaCastles, castle.idCastle, &MetaCastle::Id);
    auto* button = engine::Instantiate(&metaCastleButton->Root(), Castles.Get())->Get<MetaCastleButton>();
    button->Owner()->name = "Castle" + std::to_string(castle.idCastle);
    // The id has to be set before Initialize, which uses it for the level number and for reading
    // the castle's state.
    button->IdCastle = castle.idCastle;
    UiRect::Of(*button->Owner())->position = castle.position;
    button->onSelect.Connect(this, [this](MetaCastleButton& selected) { onSelect.Raise(selected); });
    button->Initialize(*record, castlePinEdgeY);
    buttons.emplace_back(button);
}

void MapLocationContainer::DrawLine(const CastleGraphData::CastleData& from, int to) {
    // A path needs a button at both ends, so a path into another region gets no line here.
    if (!Castle(from.idCastle) || !Castle(to))
        return;
    auto* line = engine::Instantiate(&lineTemplate->Root(), LinesContainer.Get())->Get<LineDotsContainer>();
    line->Init(from.position, PlaceOf(to));
    // Only the start of the path counts: the line is on once that castle is conquered, whatever
    // the state of the far end.
    line->SetActive(Campaign::IsComplete(from.idCastle));
    lines.push_back({from.idCastle, line});
}

void MapLocationContainer::SetPointerState(bool value) {
    LinesContainer->SetActive(value);
    Castles->SetActive(value);
}

MetaCastleButton* MapLocationContainer::Castle(int id) const {
    const auto found = std::ranges::find(buttons, id, [](const auto& button) { return button->IdCastle; });
    return found == buttons.end() ? nullptr : found->Get();
}

std::vector<LineDotsContainer*> MapLocationContainer::LinesFrom(int idCastle) const {
    std::vector<LineDotsContainer*> found;
    for (const Line& line : lines)
        if (line.from == idCastle)
            found.push_back(line.dots.Get());
    return found;
}

engine::Vec2 MapLocationContainer::PlaceOf(int idCastle) const {
    // The place comes from the data and not from the button, because an opened castle has been
    // moved into the info panel and must find its way back.
    return std::ranges::find(locationData->castles, idCastle, &CastleGraphData::CastleData::idCastle)->position;
}

void MapLocationContainer::ShowNote(const MetaCastleButton& castle) {
    constexpr float gap = 25;
    const UiRect* rect = UiRect::Of(*castle.Owner());
    const bool isBelow = rect->position.y >= castlePinEdgeY;
    const float half = CastleTimerNote->Size().y / 2, height = rect->Size().y, pivot = rect->pivot.y;
    // The pivot splits the castle's height into a part below its position and a part above it.
    // With a note 100 high and a castle 80 high with pivot 0.5, the note's centre is 50 + 40 + 25
    // = 115 away, up or down.
    const float away = isBelow ? -(half + height * pivot + gap) : half + height * (1 - pivot) + gap;
    CastleTimerNote->position = rect->position + engine::Vec2{0, away};
    // The sign is dropped first, so repeated calls can switch sides: an arrow at -30 goes to 30
    // for a note below, and back to -30 for one above.
    const float arrow = std::abs(CastleTimerNoteArrow->position.y);
    CastleTimerNoteArrow->position.y = isBelow ? arrow : -arrow;
    CastleTimerNoteArrow->Owner()->SetLocalTurn(isBelow ? 180 : 0);
    CastleTimerNote->Owner()->SetActive(true);
    CastleTimerNote->Owner()->GetBelow<framework::TimerContainer>().front()->StartTimer(
        framework::TimeModule::TotalTime(), Campaign::RestEnds());
}

void MapLocationContainer::HideNote() { CastleTimerNote->Owner()->SetActive(false); }

}  // namespace game
