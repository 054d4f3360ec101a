/*
 * Runs the screen of the campaign's map: it turns between regions, opens a castle in the info
 * panel, starts its battle and plays what a victory has changed. OnStart connects the buttons,
 * then either celebrates a victory or opens the remembered region. Regions change through
 * UpdateMap, which keeps the name, number, lock and arrows in step. While selectCastle is set, the
 * castle's button belongs to the panel, the rest of the map is hidden and the arrows do nothing;
 * Close and a started battle clear it.
 */
#include "game/ui/meta/map/MapWithCastles.h"

#include <algorithm>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Waits.h"
#include "engine/data/Log.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/core/TimeModule.h"
#include "framework/uikit/Window.h"
#include "framework/views/TimerContainer.h"
#include "game/progress/Campaign.h"
#include "game/start/SceneLoader.h"
#include "game/ui/meta/map/BellHome.h"
#include "game/ui/meta/map/CastleInfo.h"
#include "game/ui/meta/map/LineDotsContainer.h"
#include "game/ui/meta/map/MapContainer.h"
#include "game/ui/meta/map/MapLocationContainer.h"
#include "game/ui/meta/map/MetaCastleButton.h"

namespace game {

using engine::UiRect;

namespace {

// The scale of a castle while it is in the info panel; Close brings it back to 1.
constexpr float inPanel = 1.2f;

bool IsReached(const CastleGraphData::LocationData& location) {
    return std::ranges::any_of(location.castles,
                               [](const auto& castle) { return Campaign::IsAvailable(castle.idCastle); });
}

bool HasMoreToDo(const CastleGraphData::LocationData& location) {
    return std::ranges::any_of(location.castles, [](const auto& castle) {
        return Campaign::IsAvailable(castle.idCastle) && !Campaign::IsComplete(castle.idCastle);
    });
}

std::size_t NextLocation() {
    const auto& locations = Campaign::Map().LocationDatas;
    // Counts down without letting the unsigned index wrap: with three regions it tries 2, 1 and 0.
    // The furthest region with an unfinished castle wins, so open castles in regions 0 and 1 give
    // 1. If nothing is left to do, the last region is used.
    for (std::size_t index = locations.size(); index-- > 0;)
        if (HasMoreToDo(locations[index]))
            return index;
    return locations.size() - 1;
}

std::size_t FirstLocation() {
    // The region that UpdateMap noted last is preferred to the one with the next battle.
    const std::optional<int> last = Campaign::Get().location;
    return last ? static_cast<std::size_t>(*last) : NextLocation();
}

std::size_t LocationOf(int idCastle) {
    const auto& locations = Campaign::Map().LocationDatas;
    const auto found = std::ranges::find_if(locations, [&](const auto& location) {
        return std::ranges::any_of(location.castles, [&](const auto& castle) { return castle.idCastle == idCastle; });
    });
    // A castle that is in no region falls back to the first one.
    return found == locations.end() ? 0 : found - locations.begin();
}

// Returns the castles that were unlocked by the victory over this castle, and by no earlier victory.
std::vector<int> OpenedBy(int idCastle) {
    std::vector<int> opened;
    for (const auto& location : Campaign::Map().LocationDatas)
        for (const auto& castle : location.castles) {
            std::vector<int> before = Campaign::Map().IdToAvailable(castle.idCastle);
            // The erase has to come first: idCastle is complete by now and would itself fail the
            // none_of test. If castle 5 opens after 3 or 4 and the player has just won 4, then 5
            // counts only while 3 is not complete. A waypoint that has been passed already is left
            // out by the last condition.
            if (std::erase(before, idCastle) > 0 && std::ranges::none_of(before, Campaign::IsComplete) &&
                !Campaign::IsComplete(castle.idCastle))
                opened.push_back(castle.idCastle);
        }
    return opened;
}

}  // namespace

MapWithCastles& MapWithCastles::Show() { return framework::Window::Open<MapWithCastles>("menu/CampaignMap"); }

engine::Task<std::vector<engine::Asset<engine::Template>>> MapWithCastles::Prepare() {
    std::vector<engine::Asset<engine::Template>> prepared;
    prepared.push_back(co_await engine::Assets::Get().Load<engine::Template>("templates/screens/menu/CampaignMap"));
    // This is the region that OnStart opens when there is no victory to celebrate.
    prepared.push_back(co_await MapContainer::Load(FirstLocation()));
    co_return prepared;
}

void MapWithCastles::Describe(engine::Archive& archive) {
    archive.Needs("Locations", mapContainer).Needs("Info", infoCastle).Needs("Back", backBtn);
    archive.Needs("Background", backgroundButton).Needs("Controls", bottomContainer);
    archive.Needs("Controls/Left", left).Needs("Controls/Right", right).Needs("Controls/Arena", arenaButton);
    archive.Needs("Controls/ArenaNote", arenaButtonTimerNote).Needs("Controls/ArenaNote/Timer", arenaTimer);
    archive.Needs("Controls/Name/Title", locationName).Needs("Controls/Name/Number/Amount", locationNumber);
    archive.Needs("Controls/Name/Lock", locationLock);
}

void MapWithCastles::OnStart() {
    backgroundButton->onClick.Connect(this, &MapWithCastles::ClearNotes);
    left->onClick.Connect(this, &MapWithCastles::LeftLocation);
    right->onClick.Connect(this, &MapWithCastles::RightLocation);
    backBtn->onClick.Connect(this, &MapWithCastles::Close);
    infoCastle->fight->onClick.Connect(this, &MapWithCastles::OpenMetaCastle);
    arenaButton->onClick.Connect(this, [this] { onArena.Raise(); });
    mapContainer->onSelect.Connect(this, &MapWithCastles::SelectCastle);
    ShowArena();

    if (const std::optional<int> won = Campaign::VictoryToCelebrate()) {
        // The victory's region must be on the map before Celebrate starts, because Celebrate looks
        // up the castle in the current region.
        UpdateMap(LocationOf(*won));
        Start(Celebrate(*won));
    } else {
        UpdateMap(FirstLocation());
    }
}

void MapWithCastles::ShowArena() {
    // The arena is offered only while the army rests, and no longer once the campaign is over.
    const bool isResting = Campaign::IsResting() && !Campaign::IsOver();
    arenaButton->Owner()->SetActive(isResting);
    arenaButtonTimerNote->SetActive(isResting);
    if (!isResting)
        return;
    arenaTimer->StartTimer(framework::TimeModule::TotalTime(), Campaign::RestEnds());
    arenaTimer->OnComplete.Connect(this, [this] {
        // A tap on a castle may have left the button in the middle of a punch, so that is finished
        // before the button is hidden.
        engine::CompleteTweens(arenaButton->Owner());
        arenaButton->Owner()->SetActive(false);
        ClearNotes();
    });
}

void MapWithCastles::LeftLocation() {
    // Turning is blocked while a castle is open: its button has left the region, and Close puts it
    // back into whichever region is current.
    if (!selectCastle && mapContainer->Index() > 0)
        UpdateMap(mapContainer->Index() - 1);
}

void MapWithCastles::RightLocation() {
    if (!selectCastle && mapContainer->Index() + 1 < MapContainer::Count())
        UpdateMap(mapContainer->Index() + 1);
}

void MapWithCastles::UpdateMap(std::size_t index) {
    mapContainer->Show(index);
    mapContainer->CurrentLocation().HideNote();
    const CastleGraphData::LocationData& location = mapContainer->CurrentLocation().LocationData();
    // Regions count from 0 in the code and from 1 for the player, so index 0 is shown as 1.
    locationNumber->text = std::to_string(index + 1);
    locationName->text = engine::TextTable::Get().Find(location.nameKey);
    locationLock->SetActive(!IsReached(location));
    left->Owner()->SetActive(index > 0);
    right->Owner()->SetActive(index + 1 < MapContainer::Count());
    // FirstLocation reads this when the map is opened again.
    Campaign::Get().location = static_cast<int>(index);
}

void MapWithCastles::ClearNotes() {
    arenaButtonTimerNote->SetActive(false);
    mapContainer->CurrentLocation().HideNote();
}

// The order of the checks matters: the end of the campaign comes before the rest, and the rest
// before opening the panel. So while the army rests, a tap only explains the delay and points to
// the arena.
void MapWithCastles::SelectCastle(MetaCastleButton& castle) {
    if (Campaign::IsOver()) {
        framework::Window::Open<BellHome>("menu/BellHome");
        return;
    }
    MapLocationContainer& location = mapContainer->CurrentLocation();
    if (Campaign::IsResting()) {
        arenaButtonTimerNote->SetActive(false);
        location.ShowNote(castle);
        // Finishing the last punch first keeps quick taps from starting a new one at a scale that
        // is still changing.
        engine::CompleteTweens(arenaButton->Owner());
        engine::Punch(arenaButton->Owner(), {0.15f, 0.15f}, 0.7f).Repeat(3);
        return;
    }
    if (selectCastle || !location.Castle(castle.IdCastle))
        return;  // another castle is open already, or the map is leaving this castle's region
    selectCastle = &castle;
    infoCastle->Owner()->SetActive(true);
    backBtn->Owner()->SetActive(true);
    infoCastle->Show(castle.MetaCastle());
    // This takes the button out of the region's Castles object, so it stays visible when
    // SetPointerState hides that object in the next step.
    MoveCastleTo(castle, *infoCastle->infoButtonContainer, {}, inPanel);
    location.SetPointerState(false);
    bottomContainer->SetActive(false);
}

void MapWithCastles::MoveCastleTo(MetaCastleButton& castle, engine::Object& parent, engine::Vec2 toMove, float scale) {
    constexpr float takes = 0.4f;
    engine::Object* object = castle.Owner();
    // The scale runs on the object and the position on its UiRect, so both have to be stopped.
    // Otherwise a castle closed within 0.4 seconds of its opening would be pulled two ways at
    // once.
    engine::StopTweens(object);
    engine::StopTweens(UiRect::Of(*object));
    // The target position is relative to the new parent, so the parent changes before the movement
    // starts.
    object->SetParent(&parent);
    engine::Animate(UiRect::Of(*object), &UiRect::position, toMove, takes);
    engine::Scale(object, {scale, scale}, takes);
}

void MapWithCastles::Close() {
    if (!selectCastle)
        return;
    // Clearing the selection at once makes a second call return early.
    MetaCastleButton& castle = *std::exchange(selectCastle, nullptr);
    MapLocationContainer& location = mapContainer->CurrentLocation();
    // The region has to be visible again before the castle flies back into it.
    location.SetPointerState(true);
    bottomContainer->SetActive(true);
    MoveCastleTo(castle, *location.Castles, location.PlaceOf(castle.IdCastle), 1);
    infoCastle->Owner()->SetActive(false);
    backBtn->Owner()->SetActive(false);
}

void MapWithCastles::OpenMetaCastle() {
    if (!selectCastle)
        return;
    try {
        // If the battle can't begin, the selection is kept and the panel stays open, so the player
        // can try again or close it.
        Campaign::Fight(selectCastle->IdCastle);
    } catch (const std::exception& error) {
        engine::Log(engine::LogLevel::Error, error.what());
        framework::ShowToast(framework::NotificationType::Warning, "BATTLE_NOT_BEGUN");
        return;
    }
    selectCastle = nullptr;
}

// First shows the map as it was before the victory, then what the victory has changed.
engine::Task<> MapWithCastles::Celebrate(int idCastle) {
    constexpr float untilFall = 0.6f, untilWay = 0.5f, untilNextRegion = 0.5f;
    using State = MetaCastleButton::State;
    const std::vector<int> opened = OpenedBy(idCastle);
    MapLocationContainer& location = mapContainer->CurrentLocation();
    MetaCastleButton* won = location.Castle(idCastle);
    // Without a button there is nothing to animate. The victory still counts as celebrated, or the
    // map would try again at each opening.
    if (!won) {
        Campaign::SetCelebrated();
        co_return;
    }
    // The save already holds the victory. Only the look of the buttons and lines is set back here;
    // StateNow() still reports the real state.
    won->Show(State::Available);
    for (LineDotsContainer* line : location.LinesFrom(idCastle))
        line->SetActive(false);
    for (const int id : opened)
        if (MetaCastleButton* next = location.Castle(id))
            next->Show(State::Locked);

    // The changes wait until the map is uncovered, so that the player sees them.
    co_await SceneLoader::Get().Uncover();
    co_await engine::Seconds(untilFall);
    won->Change(State::Passed);
    co_await engine::Seconds(untilWay);
    Campaign::SetCelebrated();  // if the player closes the map earlier, he sees the celebration next time
    if (Campaign::IsLast(idCastle) || Campaign::IsOver()) {
        framework::Window::Open<BellHome>("menu/BellHome");
        if (!Campaign::IsOver())
            UpdateMap(NextLocation());  // the player has skipped a castle on the way
        co_return;
    }
    float way = 0;
    for (LineDotsContainer* line : location.LinesFrom(idCastle))
        way = std::max(way, line->LightUp());
    co_await engine::Seconds(way);
    for (const int id : opened) {
        MetaCastleButton* next = location.Castle(id);
        // The region of the victory has no button for this castle, so the map turns to the region
        // that holds it.
        if (!next) {
            co_await engine::Seconds(untilNextRegion);
            if (selectCastle || &mapContainer->CurrentLocation() != &location)
                co_return;  // the player has opened something else in the meantime
            UpdateMap(LocationOf(id));
            next = mapContainer->CurrentLocation().Castle(id);
        }
        // In a newly opened region the button already looks available, and Change only adds the
        // animation and the sound. The button may be missing there too, if the castle isn't shown.
        if (next)
            next->Change(State::Available);
    }
}

}  // namespace game
