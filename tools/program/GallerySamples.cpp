/*
 * Supplies the contents that a screen would otherwise get from its caller, so that it can be shown
 * on its own. Prepare() goes first: it stores a clan in the shared `clan` member, which JoinClan()
 * and Fill() read later and which stays null if none was found. AlertFor() and Moments() work with
 * closures that build their alert or screen only when called, and Fill() writes into a screen that
 * already exists. Texts go through the text table at the time of the call, so a sample follows
 * whatever language the table then holds.
 */
#include "tools/program/GallerySamples.h"

#include <filesystem>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/translations/TextTable.h"
#include "framework/alerts/AdditionalInformationAlert.h"
#include "framework/alerts/AlertController.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/ErrorAlert.h"
#include "framework/alerts/YesNoAlert.h"
#include "framework/alerts/toasts/NotificationController.h"
#include "framework/arena/PVPArenaBadgeAlert.h"
#include "framework/clans/AlertsBuilder.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/ClanMembers.h"
#include "framework/clans/ClanTops.h"
#include "framework/clans/badges/BadgeAlert.h"
#include "framework/clans/badges/NewPlayerBadgeAlert.h"
#include "framework/clans/chat/stickers/NewStickerAlert.h"
#include "framework/clans/panels/perks/PerksResetAlert.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/rate/RateAlerts.h"
#include "framework/marketing/tracking/AppTrackingAlert.h"
#include "framework/marketing/updates/AppUpdateAlerts.h"
#include "framework/quests/QuestsFeature.h"
#include "framework/quests/view/QuestTabButton.h"
#include "framework/save/alerts/SaveSelectAlert.h"
#include "framework/screens/PeopleScreens.h"
#include "framework/store/offers/OffersFeature.h"
#include "framework/store/wheel/RewardAlert.h"
#include "framework/uikit/Window.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/goods/shop/RtsOfferTriggers.h"
#include "game/tutorial/TutorialBuilder.h"
#include "game/tutorial/TutorialGuy.h"
#include "game/ui/meta/alerts/AlertAgeAvailable.h"
#include "game/ui/meta/alerts/AlertInfoChest.h"
#include "game/ui/meta/alerts/AlertUnitInfo.h"
#include "game/ui/meta/houses/AlertSlotAvailable.h"
#include "game/ui/meta/houses/AlertUpgradeAvailable.h"
#include "game/ui/meta/store/offers/OfferScreen.h"

namespace tools {

using namespace framework;

namespace {

std::string Words(const char* key, std::initializer_list<engine::TextValue> values = {}) {
    return engine::TextTable::Get().Find(key, values);
}

std::shared_ptr<Alert> UpdateNews() {
    auto news = std::make_shared<AppUpdateNewsAlert>();
    news->HeaderKey = "UPDATE_NEWS_TITLE";
    news->DescriptionKey = "UPDATE_NEWS_TEXT";
    news->ChangeKeysList = {"UPDATE_NEWS_1", "UPDATE_NEWS_2", "UPDATE_NEWS_3", "UPDATE_NEWS_4"};
    return news;
}

std::shared_ptr<Alert> TwoCastles() {
    // Both saves share one name, and the second number of the cloud save is one day, 86,400
    // seconds, below the local one. The numbers are fixed rather than taken from the clock, so
    // each run shows the same values.
    constexpr std::int64_t day = 24 * 60 * 60, played = 1'800'000'000;
    auto castles = std::make_shared<SaveSelectAlert>(12 * day, 31 * day, nullptr, nullptr);
    castles->Local = {"Greta", played};
    castles->Cloud = {"Greta", played - day};
    return castles;
}

// Returns a factory that keeps copies of the arguments and makes a new alert at each call. Passing
// by value turns string literals into plain pointers, which stay valid for the whole run.
template <class T, class... Values>
auto Made(Values... values) {
    return [=]() -> std::shared_ptr<Alert> { return std::make_shared<T>(values...); };
}

// The map is built once, before main() starts. Entries that need Words() are therefore functions
// of their own: as an argument of Made the text would be looked up right then, before any language
// is chosen, and kept for all later calls. Made suits entries with constant arguments, such as the
// keys of common/YesNo, which it passes on as keys.
const std::map<std::string, std::function<std::shared_ptr<Alert>()>> alerts = {
    {"chat/NewStickerAlert", [] { return std::make_shared<NewStickerAlert>("", Words("CHAT_STICKERS_NEW_STICKER")); }},
    {"clans/AboutBadge", [] { return std::make_shared<BadgeAlert>(nullptr, Words("BADGE_CLAN_BATTLES", {12}), true); }},
    {"clans/NewBadge", Made<NewPlayerBadgeAlert>("player_life_time", 1, BadgeOffsetType::CurrentIcon, true)},
    {"clans/PerkReset",
     [] { return std::make_shared<PerksResetAlert>(340, Words("CLANS_PERKS_RESET_PLURAL", {12}), "150", nullptr); }},
    {"common/Error",
     [] {
         return std::make_shared<ErrorAlert>(
             Words("QNGC_INIT_ERROR_TITLE"), Words("QNGC_INIT_ERROR_DESC"), Words("QNGC_INIT_ERROR_BTN"), [] {}, 504);
     }},
    {"common/Information", Made<AdditionalInformationAlert>()},
    {"common/Rate", Made<RateAlert>()},
    {"common/RateReview", Made<ReviewRateAlert>()},
    {"common/SaveSelect", &TwoCastles},
    {"common/Tracking", Made<AppTrackingAlert>(AppTrackingAlertParams{})},
    {"common/UpdateNews", &UpdateNews},
    {"common/YesNo", Made<YesNoAlert>(AlertType::Negative, "QNGC_EXIT_HEADER", "QNGC_EXIT_MESSAGE", "QNGC_EXIT_CONFIRM",
                                      "CANCEL", nullptr, nullptr)},
    {"live/ArenaBadge", Made<PVPArenaBadgeAlert>(4, nullptr)},
    {"live/ArenaTopBadge", Made<PVPArenaTopLeagueBadgeAlert>(8, nullptr)},
    {"store/WheelReward",
     [] { return std::make_shared<RewardAlert>("sprites/chest/royal", Words("CHEST_ROYAL"), "1"); }},
};

}  // namespace

// Each call builds a new alert, so a screen shown several times never gets one that an earlier
// showing has used. A name that isn't in the map gives null.
std::shared_ptr<Alert> GallerySamples::AlertFor(const std::string& screen) const {
    const auto found = alerts.find(screen);
    return found == alerts.end() ? nullptr : found->second();
}

namespace {

// Shows the question in the common/YesNo window, whose own AlertController fills it in. The caller
// gets a reference to the window's object and doesn't own it.
engine::Object& Ask(const std::shared_ptr<Alert>& question) {
    Window& window = Window::Open<Window>("common/YesNo");
    window.Owner()->Get<AlertController>()->Show(*QNGC::Feature<AlertsFeature>(), question);
    return *window.Owner();
}

// Adds the template to the game's own canvas, which lies below all windows.
engine::Object& Put(const std::string& name) {
    // `look` has to live until Instantiate() returns, since that gets only a pointer into the
    // template. A canvas must already exist in the scenes.
    const auto look = engine::Assets::Get().LoadNow<engine::Template>("templates/screens/common/" + name);
    return *engine::Instantiate(&look->Root(), engine::Scenes::Get().Find<engine::Canvas>()->Owner());
}

// Takes the text size from a default TutorialBuilder, so the lesson changes along with the
// builder's own setting.
engine::Object& Teach(const std::string& key) {
    engine::Object& guide = Put("TutorialGuide");
    guide.Get<game::TutorialGuy>()->SetText(Words(key.c_str()), game::TutorialBuilder().sizeText);
    return guide;
}

// Gives the same two values, 12 and 34, to every toast text. Opacity and position are set by hand,
// so that the toast is fully visible at position zero whatever its template says.
engine::Object& Toast(const std::string& key) {
    engine::Object& toast = Put("Notification");
    toast.Get<NotificationController>()->text->text = Words(key.c_str(), {"12", "34"});
    toast.Get<engine::CanvasGroup>()->alpha = 1;
    toast.Get<engine::UiRect>()->position = {};
    return toast;
}

// Uses the English file only as a list of keys; the texts in it are ignored. Keys keep their
// prefix, so they can go to Words() unchanged, and a new text with a matching key gets its moment
// without a change here.
std::vector<std::string> KeysOf(const std::string& source, const std::string& begin) {
    const std::filesystem::path file =
        engine::Files::Get().Path(engine::Root::Shipped, "languages/" + source + "/en.json");
    const engine::Json texts = engine::ParseJson(engine::Files::Read(file).value(), file.string());
    std::vector<std::string> keys;
    for (const auto& [key, text] : texts.items())
        if (key.starts_with(begin))
            keys.push_back(key);
    return keys;
}

}  // namespace

// Joins only if Prepare() found a clan, but validates in either case, and after the join. The
// method can be const because it only reads `clan`; the membership itself changes in ClanCore.
engine::Task<> GallerySamples::JoinClan() const {
    if (clan)
        co_await ClanCore::Get().Members->JoinClan(clan);
    co_await ClanCore::Get().Validate();
}

// Only builds the list; no window opens until a moment's `show` is called. None of the closures
// uses this object, so the list may outlive it.
std::vector<GalleryMoment> GallerySamples::Moments() const {
    std::vector<GalleryMoment> moments = {
        {"clans/AskToKick",
         []() -> engine::Object& { return Ask(AlertsBuilder::CreateKickUserAlert("Greta", {}, {})); }},
        {"clans/AskToLeave",
         []() -> engine::Object& { return Ask(AlertsBuilder::CreateLeaveClanAlert(nullptr, {}, {})); }},
        {"clans/AskToEnd",
         []() -> engine::Object& { return Ask(AlertsBuilder::CreateDestroyClanAlert(nullptr, {}, {})); }},
        {"clans/AskForBadges", []() -> engine::Object& { return Ask(AlertsBuilder::BadgesProAlert({}, {})); }},
        {"live/QuestsAllTaken",
         []() -> engine::Object& {
             // Marks the rewards before the window opens, so that it finds the quests already
             // taken. This changes the quests of the running game rather than copies.
             for (const auto& block : QNGC::Feature<QuestsFeature>()->QuestsBlocks())
                 for (const QuestPtr& quest : block->ActiveQuests())
                     quest->SetRewardTaken();
             return Window::Open("live/Quests");
         },
         [](engine::Object& quests) {  // selects the tab of the month, whose new quests come next month
             // Relies on the month's tab being the last button that GetBelow() returns, and on
             // there being at least one.
             QuestTabButton& last = *quests.GetBelow<QuestTabButton>().back();
             // Raises the button's own event with its block id, so whatever listens for a click
             // reacts as it would to the player's.
             last.OnSelectButtonClicked.Raise(last.BlockId());
         }}};
    // The closure copies the key, because the loop's reference is gone when `show` runs. A key
    // LESSON_X becomes the moment "lessons/LESSON_X", with `then` left empty.
    for (const std::string& key : KeysOf("game", "LESSON_"))
        moments.push_back({"lessons/" + key, [key]() -> engine::Object& { return Teach(key); }});
    for (const std::string& key : KeysOf("clans", "CLANS_NOTIF_"))
        moments.push_back({"toasts/" + key, [key]() -> engine::Object& { return Toast(key); }});
    return moments;
}

engine::Task<> GallerySamples::Prepare() {
    auto& offers = *QNGC::Feature<OffersFeature>();
    // Reports by hand what a player would reach by playing, so that offers waiting for these
    // events can start in a fresh game.
    offers.RegisterTriggerEvent(game::LocationPassedTriggerEvent(17));
    offers.RegisterTriggerEvent(game::BattlesCountTriggerEvent(25));
    offers.RegisterTriggerEvent(game::TimeAfterTutorialTriggerEvent(14400));
    co_await ClanCore::Get().Validate();
    const auto clans = co_await ClanCore::Get().Tops->GetRecommendedClans();
    // Takes just the id from the first recommendation and fetches the clan by it, since Fill()
    // also needs its members. If the request fails or recommends nothing, `clan` stays null.
    if (clans.Success() && !clans.Result().Clans.empty())
        clan = (co_await ClanCore::Get().GetClan(clans.Result().Clans.front()->Id)).Result();
}

// Finds its targets by object name where a text sits at a fixed path, and by component type
// elsewhere. The paths must match the templates: renaming a child there needs the same change
// here. A screen that matches no test is left as it was.
void GallerySamples::Fill(engine::Object& screen) const {
    // Sets the arena's texts directly: the classes of its screens would also save that the player has seen the news.
    if (screen.name == "LeagueUp" || screen.name == "LeagueDown")
        screen.Child("Panel/Ribbon/Title")->Get<engine::Text>()->text = Words("PVP_ARENA_LEAGUE_NAME_2");
    if (screen.name == "SeasonBadge")
        screen.Child("Text")->Get<engine::Text>()->text = Words("PVP_ARENA_SEASON_END_DESC_1", {12});
    if (screen.name == "SeasonOver")
        screen.Child("Panel/Text")->Get<engine::Text>()->text = Words("PVP_ARENA_SEASON_END_DESC_4", {12});
    if (screen.name == "ClanEdit")
        screen.Child("Emblem/Submit/Title")->Get<engine::Text>()->text = Words("CLANS_CREATE");
    if (screen.name == "SpeedUp")
        screen.Child("Panel/Content/SpeedUpButtons/Ads/Title")->Get<engine::Text>()->text = Words("MINUTES_LESS", {30});
    if (auto* page = screen.Get<About<ClanSubject>>())
        page->Subject.clan = clan;
    // The first member stands for the player. Without a clan or members the page keeps the subject
    // it had.
    if (auto* page = screen.Get<About<PlayerSubject>>(); page && clan && !clan->Users().empty())
        page->Subject = {clan->Users().front()->Id, clan->Users().front(), clan};
    // OfferUnit gets "crossbow", OfferTwoUnits gets "pair", and an offer screen of any other name
    // gets "gambit".
    if (auto* offer = screen.Get<game::OfferScreen>())
        offer->offerId = screen.name == "OfferUnit" ? "crossbow" : screen.name == "OfferTwoUnits" ? "pair" : "gambit";
    const game::MainGameData& data = game::MainGameData::Get();
    // Looked up for every screen, even one that shows no unit, so the game data must be available
    // and the list must not be empty at each call.
    const game::ModelSpawnMapObject* unit =
        data.ReturnListUnitBySelectedType(game::TypeSelectedIcon::SquadFight).back();
    if (auto* alert = screen.Get<game::AlertUnitInfo>())
        alert->Model = unit;
    if (auto* alert = screen.Get<game::AlertSlotAvailable>())
        alert->Model = unit;
    if (auto* alert = screen.Get<game::AlertAgeAvailable>())
        alert->AgeNum = Words("AGE_CLOSE", {"V"});
    if (auto* alert = screen.Get<game::AlertInfoChest>())
        alert->chestId = 3;
    // Like the chest id above, this id has to exist in the game data; if it is dropped there,
    // choose another here.
    if (auto* alert = screen.Get<game::AlertUpgradeAvailable>())
        alert->UpgradeModel = data.FindUpgradeById(10006);
}

}  // namespace tools
