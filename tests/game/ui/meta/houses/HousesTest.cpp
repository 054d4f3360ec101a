/*
 * Plays through the houses of the menu: perks, the gold mine, the castle, unit cards and their
 * decks, towers, and the events reported about them. The tests prepare a state through Saves or
 * the controllers, act on a started game with taps, drags or direct calls, and compare what is
 * shown with what is saved. Saves is shared by the game and the tests, so a value written there
 * counts once the screen or object concerned reads it again. Waits on the stage give windows and
 * animations the game time they need before a check.
 */
#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Broker.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scene.h"
#include "engine/objects/Template.h"
#include "engine/phone/PhoneScript.h"
#include "engine/sound/Mixer.h"
#include "engine/touch/PointerEvent.h"
#include "framework/uikit/Window.h"
#include "game/common/GameMessages.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUnit.h"
#include "game/goods/CrystalController.h"
#include "game/goods/GoldMine.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/PerksController.h"
#include "game/goods/UnitsCards.h"
#include "game/goods/chests/MenuChests.h"
#include "game/players/PerkProcessor.h"
#include "game/progress/Lessons.h"
#include "game/progress/Saves.h"
#include "game/start/SceneLoader.h"
#include "game/ui/meta/houses/LevelMark.h"
#include "game/ui/meta/houses/TownHall.h"
#include "game/ui/meta/houses/cards/CardDeckUnit.h"
#include "game/ui/meta/houses/cards/CardSlotButton.h"
#include "game/ui/meta/houses/cards/CardState.h"
#include "game/ui/meta/houses/cards/CardUnitItem.h"
#include "game/ui/meta/houses/cards/SpineMenuLoader.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

class HousesTest : public framework::StartedGame {
public:
    // Finds the widget by its path, with [n] for the n-th match counted from 0. Where TextOf gives
    // an empty string for a missing widget, this throws engine::Error, so absence has to be
    // checked with TextOf or EXPECT_THROW.
    std::string TextIn(std::string_view path) { return engine::Finger(*stage.app).Find(path).text; }
    // The first deck as it is saved: one id for each of four slots, joined by colons, with -1 for
    // a free slot. In "101:111:-1:-1" the first two slots are taken.
    static std::string Deck() { return Saves::Get().GetString("slots_units0"); }
    static std::string Marks() {  // the stars of the upgrade on the screen, such as "++---"; +: the star is lit
        std::string marks;
        for (const engine::Object* root : engine::Scenes::Get().Active()->Roots())
            for (const LevelMark* mark : root->GetBelow<LevelMark>())
                marks += mark->Owner()->Child("openState")->IsActiveSelf() ? '+' : '-';
        return marks;
    }
    // Sets the mine's saved gold and moves the moment from which it counts to so many seconds ago.
    // Negative seconds put that moment into the future, as after a clock that was set back.
    static void Left(std::int64_t gold, std::int64_t seconds) {
        Saves::Get().PutLong("craft_gold_before_upg", gold);
        Saves::Get().PutLong("time_get_money", P::Get().GetTimeSeconds() - seconds);
    }
};

TEST_F(HousesTest, ASecondTapOnCloseOpensNothingBehindTheHouse) {
    engine::Finger finger(*stage.app);
    const engine::Vec2 behind = finger.Find("Menu/Settings").pixels.Center();
    Tap("Menu/Castle");
    stage.Advance(engine::Seconds(1));
    const engine::Vec2 close = finger.Find("Panel/Close").pixels.Center();
    // The first press closes the house. The second lands on the place of the settings button a
    // quarter of a second after the release, and it must not reach the menu yet.
    for (const engine::Vec2 place : {close, behind}) {
        finger.Press(place);
        stage.Frames(2);
        finger.Release();
        stage.Advance(engine::Seconds(0.25f));
    }
    EXPECT_EQ(TextOf("Settings/Panel/Ribbon/Title"), "");
}

TEST_F(HousesTest, EachLevelOfAPerkCostsMorePoints) {
    const auto& perk = PerkProcessor::Get().PerkList().front();
    // Three points pay for exactly two levels, since the price doubles: 1 for the first and 2 for
    // the second. The third would cost 4, which the hint reports as missing once no points are
    // left.
    PerksController::Get().Add(3);
    stage.Advance(engine::Seconds(1));
    EXPECT_TRUE(engine::Scenes::Get().FindObject("Books/Badge/Full")) << "an arrow says that a perk can be raised";
    EXPECT_EQ(TextOf("Books/Badge/Full/Amount"), "") << "9 perks can be raised, but he has points for three of them";

    Tap("Books");
    EXPECT_EQ(TextIn("Now[0]"), "0%");
    EXPECT_EQ(TextIn("Future[0]"), "2%");
    Tap("Upgrade[0]");
    EXPECT_EQ(TextIn("Now[0]"), "2%");
    EXPECT_EQ(TextIn("Upgrade/Price/Amount[0]"), "2");
    Tap("Upgrade[0]");
    EXPECT_EQ(TextOf("Points/Amount"), "0");
    Tap("Upgrade[0]");
    EXPECT_EQ(TextOf("Hint/Text"), "Points missing: 4");
    Tap("Upgrade[1]");
    EXPECT_EQ(TextOf("Hint/Text"), "Points missing: 1") << "the last hint has made room";
    EXPECT_EQ(perk->GetLevel(), 2);
    EXPECT_EQ(Saves::Get().GetInt("attack_archer_level"), 2);
}

TEST_F(HousesTest, AMasteredPerkOffersNoUpgrade) {
    const auto& perk = PerkProcessor::Get().PerkList().front();
    // No points were added here: TryUpgradePerk raises the level without asking for them. The
    // ASSERT also leaves the loop if a step is refused, which would otherwise repeat for ever.
    while (!perk->IsMaxUpgrade())
        ASSERT_TRUE(perk->TryUpgradePerk());
    Tap("Books");
    EXPECT_EQ(TextIn("Full/Title"), "Mastered");
    // The mastered perk shows no price any more, so index 0 now finds the second perk, whose first
    // level costs 1.
    EXPECT_EQ(TextIn("Upgrade/Price/Amount[0]"), "1") << "the next one's";
}

TEST_F(HousesTest, TheMineFillsWhileTheGameIsClosed) {
    const GoldMine mine;
    const auto& levels = P::Get().config->Data.OfflineGold.CraftGold;
    const std::int64_t step = P::Get().config->Data.OfflineGold.TimeCraft;
    EXPECT_TRUE(mine.IsFull()) << "for whoever comes the first time";
    // Each row gives the saved gold, the seconds since the mine last counted, and what it must
    // hold. Only whole steps count, so four and a half of them yield 4 * GoldInTime. New gold is
    // added to the old, the sum stops at Capacity, a moment in the future leaves the 5 as they
    // are, and a negative amount becomes 0.
    const struct {
        const char* what;
        std::int64_t gold, seconds, holds;
    } cases[] = {
        {"four whole steps", 0, 4 * step + step / 2, 4 * levels[0].GoldInTime},
        {"on top of what was there", 7, step, 7 + levels[0].GoldInTime},
        {"never more than fits in", 0, 1000000 * step, levels[0].Capacity},
        {"the clock went back", 5, -1000, 5},
        {"a damaged save", -5, 0, 0},
    };
    for (const auto& c : cases) {
        Left(c.gold, c.seconds);
        EXPECT_EQ(mine.CurrentGold(), c.holds) << c.what;
    }
    stage.Advance(engine::Seconds(1));
    // The saved moment now lies a million seconds ahead. Gold must appear after one step and a
    // second away all the same, so the mine may not wait until the clock has caught up with that
    // moment.
    Left(0, -1'000'000);
    EXPECT_EQ(GoldMine().CurrentGold(), 0);
    stage.Away(engine::Seconds(static_cast<float>(step + 1)));
    EXPECT_GT(GoldMine().CurrentGold(), 0) << "it digs on, though the clock has begun anew";
}

TEST_F(HousesTest, TheMineOpensAfterTheLessons) {
    EXPECT_EQ(TextOf("Mine/Plate/Title"), "");
    Saves::Get().PutInt("tutorial_arena_number", 99);
    Left(30, 0);
    SceneLoader::Get().LoadSceneMain("MenuScene");
    stage.Advance(engine::Seconds(2));
    EXPECT_EQ(TextOf("Mine/Bar/Amount"), "30");
    Left(1000000, 0);
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(TextOf("Mine/Bar/Amount"), "") << "it is full";
    EXPECT_EQ(TextOf("Mine/Badge/Full/Amount"), "1");
    // The scale at which the castle is drawn tells how near the view is. Opening the mine brings
    // the menu closer, to 1.8, though the castle itself wasn't tapped, and closing the window must
    // bring it back to 1.
    const auto nearness = [] {
        return engine::UiRect::Of(*engine::Scenes::Get().FindObject("Menu/Castle"))->drawn.scale;
    };
    Tap("Mine");
    EXPECT_EQ(TextOf("GoldMine/Panel/Ribbon/Title"), "Gold mine");
    EXPECT_FLOAT_EQ(nearness(), 1.8f);
    Tap("GoldMine/Panel/Close");
    EXPECT_FLOAT_EQ(nearness(), 1);
}

TEST_F(HousesTest, TheMineIsEmptiedAndGrows) {
    const auto& levels = P::Get().config->Data.OfflineGold.CraftGold;
    const auto money = [] { return MetaMoneyController::Get().DirectValue(); };
    // The purse is 20 short of the price, and exactly these 20 lie in the mine. So the upgrade is
    // refused first, and after collecting the purse holds the price to the last coin.
    Left(20, 0);
    MetaMoneyController::Get().Add(levels[1].PriceUpgradeCraft - 20);
    framework::Window::Open("houses/GoldMine");
    stage.Advance(engine::Seconds(0.5f));
    Tap("Upgrade");
    EXPECT_EQ(TextOf("Toast/Title"), "Not enough gold");
    EXPECT_EQ(TextIn("StorePack/Title[0]"), "1000") << "the shop has some";
    Tap("TopStrip/Back");
    Tap("Collect");  // the mine's window is still open
    EXPECT_EQ(money(), levels[1].PriceUpgradeCraft);
    EXPECT_THROW(Tap("Collect"), engine::Error) << "there is nothing left to collect";

    Left(30, 0);
    Tap("Upgrade");
    EXPECT_EQ(money(), 0);
    EXPECT_EQ(TextOf("Stage/Level/Title"), "LVL 2");
    EXPECT_EQ(TextOf("Speed/Title"), "Digs 7.5 gold an hour, then 10");
    EXPECT_EQ(GoldMine().CurrentGold(), 30) << "it keeps what it holds";

    // A saved level beyond the end of the list must be shown as the top level, and the window is
    // opened anew to read it. The million gold is added so that Buy doesn't fail merely for want
    // of money.
    Saves::Get().PutInt("craft_gold_level", 99);
    Tap("Close");
    framework::Window::Open("houses/GoldMine");
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_EQ(TextOf("Best/Title"), "Top level");
    MetaMoneyController::Get().Add(1'000'000);
    EXPECT_FALSE(GoldMine().Upgrade().Buy());
}

TEST_F(HousesTest, UpgradesRaiseTheCastlesLevel) {
    const auto money = [] { return MetaMoneyController::Get().DirectValue(); };
    Tap("Castle");
    EXPECT_EQ(TextOf("Level/Title"), "LVL 1");
    EXPECT_EQ(TextOf("Level/Locked/Text"), "Max out one upgrade first");
    EXPECT_EQ(TextIn("CastleRow/Values/Amount[0]"), "2400");

    // These 200 gold pay for two things: 100 for the first row, which rises from 2400 to 2800, and
    // 100 for the castle's own level. The row has to come first, because the castle stays locked
    // until one upgrade has reached its present limit. The castle's second level then frees the
    // row again, at a price of 400.
    MetaMoneyController::Get().Add(200);
    Tap("CastleRow/Upgrade[0]");
    EXPECT_EQ(money(), 100);
    EXPECT_EQ(TextIn("CastleRow/Values/Amount[0]"), "2800");
    EXPECT_EQ(TextIn("CastleRow/Locked/Text"), "Castle level 2 needed");
    Tap("Level/Upgrade");
    EXPECT_EQ(TextOf("Level/Title"), "LVL 2");
    EXPECT_EQ(money(), 0);
    EXPECT_EQ(TextIn("CastleRow/Upgrade/Price/Amount[0]"), "400") << "it can go on";
}

TEST_F(HousesTest, TwoQuickTapsUpgradeTheCastleOnce) {
    MetaMoneyController::Get().Add(100'000);
    framework::Window::Open("houses/TownHall");
    stage.Advance(engine::Seconds(0.5f));
    const auto& strength = TownHall::Strengths.front();
    // Ten frames follow each tap, so the second one comes before the player can have read the new
    // price. With 100,000 gold at hand, a lack of money can't be what stops it.
    const auto tap = [this] {
        engine::Finger(*stage.app).Tap("CastleRow/Upgrade[0]");
        stage.Frames(10);
    };
    const auto price = [&] { return TownHall().UpgradeParam(strength).prices.front().amount; };
    const auto first = price();
    tap();
    // Proves that the first tap did buy a level. Otherwise the level 2 at the end could come from
    // the second tap alone.
    ASSERT_GT(price(), first * 2);
    tap();
    EXPECT_EQ(TownHall().Level(strength), 2) << "he has not seen the next price";
}

TEST_F(HousesTest, EachAgeOfTheCastleShowsWhatItUnlocks) {
    Tap("Castle");
    EXPECT_EQ(TextOf("Values/Workers/Amount"), "4");
    Tap("AgeTab[1]");
    EXPECT_EQ(TextOf("Values/Workers/Amount"), "6");
    Tap("AgeTile[1]");
    EXPECT_EQ(TextOf("SlotAlert/Panel/Content/Text"), "Archers");
    EXPECT_EQ(TextOf("SlotAlert/Panel/Ribbon/Title"), "AGE 2");
    PressBack();
    Tap("AgeTile[4]");
    EXPECT_EQ(TextOf("UpgradeAlert/Panel/Ribbon/Title"), "Quick blades");
    // One character for each star found: five steps in all, two of them lit.
    EXPECT_EQ(Marks(), "++---") << "the steps that this age allows";
    PressBack();
    PressBack();
    EXPECT_EQ(TextOf("Values/Workers/Amount"), "");
}

TEST_F(HousesTest, CardsUnlockAndUpgradeUnits) {
    const auto* paladin = dynamic_cast<const InfoUnit*>(MainGameData::Get().GetModelFromName({"Paladin", ""}));
    // A failed cast gives null, and CardState is built from a reference, so the test has to stop
    // here in that case.
    ASSERT_TRUE(paladin);
    const CardState state(*paladin);
    MetaMoneyController::Get().Add(100'000);
    EXPECT_FALSE(state.NextStep().Buy()) << "there are no cards";
    // One card more than the step needs: buying uses up Needed() and leaves 1, which shows that
    // the cards are subtracted and not set to zero.
    UnitsCards::AddUnitCard(paladin->idObject, state.Needed() + 1);
    EXPECT_TRUE(state.NextStep().Buy());
    EXPECT_TRUE(state.IsOpen() && state.IsNew());
    EXPECT_EQ(state.Held(), 1);
    state.MarkSeen();
    EXPECT_FALSE(state.IsNew());

    const int level = state.Level();
    UnitsCards::AddUnitCard(paladin->idObject, state.Needed());
    EXPECT_TRUE(state.NextStep().Buy());
    EXPECT_EQ(state.Level(), level + 1);
    EXPECT_EQ(state.Held(), 1);
}

TEST_F(HousesTest, UpgradesAndOpenedChestsAreReported) {
    // Collects the events sent to the profile from the log of calls to the phone. They are keyed
    // by name, so if one is sent twice, the later parameters replace the earlier ones.
    const auto reported = [] {
        std::map<std::string, engine::Json> events;
        for (const auto& call : engine::PhoneScript().calls)
            if (call["call"] == "profile/send")
                events[call["event"]] = call["parameters"];
        return events;
    };
    const auto* fighter = dynamic_cast<const InfoUnit*>(MainGameData::Get().GetModelFromName({"Fighter", ""}));
    const auto* tower =
        dynamic_cast<const ModelSpawnMapObject*>(MainGameData::Get().GetModelFromName({"GunTower", ""}));
    MetaMoneyController::Get().Add(100'000);
    CrystalController::Get().Add(1000);
    for (const ModelSpawnMapObject* card : {static_cast<const ModelSpawnMapObject*>(fighter), tower}) {
        UnitsCards::AddUnitCard(card->idObject, 100);
        ASSERT_TRUE(CardState(*card).NextStep().Buy());
    }
    // The fight count is raised only after both upgrades. Their events therefore carry
    // fight_number 0 and the chest's event carries 7, so each must take the number at the moment
    // it is sent.
    Saves::Get().PutInt("count_all_fight", 7);
    MenuChests::Add(1);
    MenuChests::StartChestWait(0);
    const std::int64_t price = MenuChests::OpenNow(0).prices.front().amount.ToLong();
    ASSERT_TRUE(MenuChests::OpenNow(0).Buy());
    ASSERT_TRUE(MenuChests::OpenChest(0));

    // Not const, because operator[] of a map inserts. An event that was never sent comes back as a
    // null Json and simply fails its comparison.
    auto events = reported();
    const engine::Json today = {{"day", 0}, {"session", 1}, {"fight_number", 0}};
    EXPECT_EQ(events["unit_upgrade"], engine::Json({{"101_unit", {{"level_2", today}}}}));
    EXPECT_EQ(events["turret_upgrade"], engine::Json({{"201_turret", {{"level_2", today}}}}));
    EXPECT_EQ(events["crystals"], engine::Json({{"source", {{"speed_up_win_chest", nullptr}}}, {"amount", price}}));
    engine::Json opened = today;
    opened["fight_number"] = 7;
    opened["open_by_crystals"] = "yes";
    EXPECT_EQ(events["chests"], engine::Json({{"win_chest", {{"1", opened}}}}));
}

TEST_F(HousesTest, TheDeckCanBeChangedByTaps) {
    Tap("Barracks");
    Tap("Slots/Card/Body/Face[0]");
    Tap("Chosen/Select/Buttons/Info");
    EXPECT_EQ(TextOf("Info/Title"), "Fighter") << "everybody has one";
    Tap("Effects/Content/EffectLine");
    EXPECT_NE(TextOf("Hint/Text"), "") << "a tap explains its ability";
    PressBack();
    Tap("Slots/Card/Body/Face[0]");
    Tap("Chosen/Select/Buttons/Remove");
    // Removing the first card leaves a gap and doesn't move the archers forward. Use then fills
    // this first free slot, which restores the deck.
    EXPECT_EQ(Deck(), "-1:111:-1:-1");
    EXPECT_EQ(TextOf("Deck/Waits"), "In battle, all of these wait for a bigger castle.")
        << "Archers alone begin no battle";
    Tap("Available/Card/Body/Face");
    Tap("Chosen/Select/Buttons/Use");
    EXPECT_EQ(Deck(), "101:111:-1:-1");
    EXPECT_EQ(TextOf("Deck/Hint"), "These cards march into battle with you.");

    // The save is changed behind the open window, so switching to the other deck and back makes it
    // show the four new cards.
    Saves::Get().PutString("slots_units0", "111:121:122:131");
    Tap("Decks/DeckTab[1]");
    Tap("Decks/DeckTab[0]");
    Tap("Filters/Filter[1]");
    // With no free slot left, choosing a card from the list asks at once whom it should replace.
    // The chosen card isn't from the deck, so Face[2] still means the third slot: 122 goes out and
    // 101 comes in.
    Tap("Available/Card/Body/Face[0]");
    EXPECT_EQ(TextOf("ReplaceHint/Text"), "Swap with whom?");
    Tap("Slots/Card/Body/Face[2]");
    EXPECT_EQ(Deck(), "111:121:101:131");
    stage.Advance(engine::Seconds(0.5f));
    const std::string pushedOut = MainGameData::Get().FindUnitOrBuildingModelById(122)->GetNameFromLocale();
    EXPECT_TRUE(std::ranges::any_of(engine::VisibleWidgets(*stage.app), [&](const engine::Widget& widget) {
        return widget.path.find("Main/Cards/") != std::string::npos && widget.text == pushedOut;
    })) << "he sees where it went, though he looked at fighters";
    Tap("Barracks/Panel/Close");
    EXPECT_EQ(TextOf("Barracks/Panel/Ribbon/Title"), "");
}

TEST_F(HousesTest, AChosenCardStaysInItsDeck) {
    Saves::Get().PutString("slots_units0", "101:111:-1:-1");
    Saves::Get().PutString("slots_units1", "121:122:-1:-1");
    Tap("Barracks");
    Tap("Slots/Card/Body/Face[0]");
    // While a card is chosen, the first tap on another tab just lays it down, and the next one
    // changes the deck. That is why the tab is tapped twice below, and why Remove then strikes 122
    // from the second deck and leaves the first as it was.
    Tap("Decks/DeckTab[1]");
    EXPECT_EQ(TextOf("Chosen/Select/Buttons/Remove/Title"), "") << "first he lays it down";
    Tap("Slots/Card/Body/Face[0]");
    Tap("Decks/DeckTab[1]");
    Tap("Decks/DeckTab[1]");
    Tap("Slots/Card/Body/Face[1]");
    Tap("Chosen/Select/Buttons/Remove");
    EXPECT_EQ(Deck(), "101:111:-1:-1");
    EXPECT_EQ(Saves::Get().GetString("slots_units1"), "121:-1:-1:-1");

    Tap("Slots/Card/Body/Face[0]");
    EXPECT_EQ(TextOf("ReplaceHint/Text"), "") << "there is nobody else";
    Tap("Barracks/Panel/Close");
    EXPECT_EQ(TextOf("Barracks/Panel/Ribbon/Title"), "") << "one tap is enough to leave";
}

TEST_F(HousesTest, TheChosenCardsButtonsCoverNoCardOfTheDeck) {
    Saves::Get().PutString("slots_units0", "101:111:121:-1");
    Tap("Barracks");
    Tap("Slots/Card/Body/Face[0]");
    EXPECT_EQ(TextOf("ReplaceHint/Text"), "Swap with whom?");
    EXPECT_NE(TextOf("Chosen/Select/Buttons/Remove/Title"), "");
    // The chosen card has moved from Slots to Chosen, so the indexes close up: Face[0] is now 111
    // and Face[1] is 121, which lies in the third slot, right below the first. The buttons of the
    // chosen card must leave this slot free for the tap.
    Tap("Slots/Card/Body/Face[1]");
    EXPECT_EQ(Deck(), "121:111:101:-1") << "he swaps with the card below him";
}

TEST_F(HousesTest, ASeparateCardSlotIsSelectedOnlyIfItsOwnerAllowsIt) {
    const auto source = engine::Template::Read(engine::Json::parse(R"({
        "name": "Slot",
        "components": [{"type": "UiRect"}, {"type": "Image"},
                       {"type": "CardSlotButton", "selectUnitColor": "FF0000FF", "selectTowerColor": "00FF00FF"}],
        "children": [{"name": "Icon", "components": [{"type": "UiRect"}, {"type": "Image"}]},
                     {"name": "Triangle", "components": [{"type": "UiRect"}, {"type": "Image"}]},
                     {"name": "Level", "components": [{"type": "UiRect"}, {"type": "Text"}]},
                     {"name": "Plus"}]})"),
                                               "a slot");
    engine::Object& object = *engine::Instantiate(&source->Root());
    auto& slot = *object.Get<CardSlotButton>();
    const engine::Color& mark = object.Child("Triangle")->Get<engine::Image>()->color;
    const engine::Color own = mark;
    stage.Frames();
    // Levels are passed counting from 0 and shown counting from 1, so 2 appears as "3".
    slot.InitParams(nullptr, 2, 101);
    EXPECT_EQ(object.Child("Level")->Get<engine::Text>()->text, "3");
    slot.SetSelect(true);
    EXPECT_EQ(mark, own) << "this slot doesn't change its colour";
    // The slot shows its selection only once it has a handler that agrees. Units then get
    // selectUnitColor, red here, towers get selectTowerColor, green, and deselecting brings the
    // first colour back.
    slot.onClick = [] { return true; };
    slot.SetSelect(true);
    EXPECT_EQ(mark, (engine::Color{1, 0, 0, 1}));
    slot.isTowerSlot = true;
    slot.SetSelect(true);
    EXPECT_EQ(mark, (engine::Color{0, 1, 0, 1}));
    slot.SetSelect(false);
    EXPECT_EQ(mark, own);
}

TEST_F(HousesTest, OnlyOneSmallCardIsSelected) {
    const auto source = engine::Template::Read(engine::Json::parse(R"({
        "name": "Item", "components": [{"type": "UiRect"}, {"type": "CardUnitItem", "triangleColorUnit": "FF0000FF"}],
        "children": [{"name": "Icon", "components": [{"type": "UiRect"}, {"type": "Image"}]},
                     {"name": "Triangle", "components": [{"type": "UiRect"}, {"type": "Image"}]},
                     {"name": "Level", "components": [{"type": "UiRect"}, {"type": "Text"}]},
                     {"name": "Normal"}, {"name": "Tower", "active": false}, {"name": "Unit", "active": false}]})"),
                                               "a card");
    const ModelSpawnMapObject* told = nullptr;
    const engine::Subscription ear = engine::Broker::Get().Subscribe(
        MessageID::SelectCard,
        [&told](const engine::Message& message) { told = dynamic_cast<const SelectCardMsg&>(message).Model; });
    std::vector<CardUnitItem*> items;
    for (const int id : {101, 111, 201}) {  // 201 is a tower
        items.push_back(engine::Instantiate(&source->Root())->Get<CardUnitItem>());
        items.back()->Model = MainGameData::Get().FindUnitOrBuildingModelById(id);
    }
    stage.Frames();
    engine::PointerEvent tap;
    // The tower is clicked first, then the two units. The second unit takes the selection from the
    // first but not from the tower, because a selection ends only that of its own kind.
    for (CardUnitItem* item : {items[2], items[0], items[1]})
        item->OnClick(tap);
    EXPECT_EQ(told, items[1]->Model);
    EXPECT_FALSE(items[0]->IsSelect());
    EXPECT_TRUE(items[1]->IsSelect());
    EXPECT_TRUE(items[2]->IsSelect()) << "towers are another kind";
    EXPECT_EQ(items[1]->Owner()->Child("Triangle")->Get<engine::Image>()->color, (engine::Color{1, 0, 0, 1}));
    items[0]->IsCanSelect = false;
    items[0]->OnClick(tap);
    EXPECT_TRUE(items[1]->IsSelect());
}

TEST_F(HousesTest, CardsOfTheDeckAreDragged) {
    Saves::Get().PutString("slots_units0", "101:111:-1:-1");
    Tap("Barracks");
    const auto drag = [this](const char* card, engine::Vec2 way) {
        engine::Finger(*stage.app).Drag(card, way);
        stage.Advance(engine::Seconds(0.5f));
    };
    constexpr float next = 136, below = -226;  // the distances between slots, in pixels
    drag("Slots/Card/Body/Face[0]", {next, 0});
    EXPECT_EQ(Deck(), "111:101:-1:-1") << "they swap";
    // The slots stand two by two, with y pointing up. One step right and one down leads from the
    // first slot to the fourth, so 111 lands there.
    drag("Slots/Card/Body/Face[0]", {next, below});
    EXPECT_EQ(Deck(), "-1:101:-1:111") << "into a free slot";
    drag("Slots/Card/Body/Face[0]", {0, 3 * next});
    EXPECT_EQ(Deck(), "-1:101:-1:111") << "dropped nowhere";
    EXPECT_NE(TextOf("Chosen/Select/Buttons/Remove/Title"), "") << "it stays chosen";
    // The failed drop left 101 chosen, so its path now begins with Chosen. Four steps to the
    // right, 544 pixels, bring it over the list and thereby out of the deck.
    drag("Chosen/Card/Body/Face", {4 * next, 0});
    EXPECT_EQ(Deck(), "-1:-1:-1:111") << "back into the list";
    drag("Slots/Card/Body/Face[0]", {4 * next, 0});
    EXPECT_EQ(Deck(), "-1:-1:-1:111") << "nobody fights alone";
}

TEST_F(HousesTest, ACardCanBeDraggedWhileTheListStillScrolls) {
    Saves::Get().PutString("slots_units0", "101:-1:-1:-1");
    Tap("Barracks");
    engine::Finger finger(*stage.app);
    const auto drag = [&](const char* path, engine::Vec2 way) {
        const engine::Vec2 from = finger.Find(path).pixels.Center();
        finger.Press(from);
        stage.Frames();
        finger.Move(from + way);
        stage.Frames(2);
    };
    // Pushes the list and lets go, which leaves it rolling. The next drag begins at once on a card
    // of the deck, and the finger stays down while that card is checked.
    drag("Close/Card/Body/Face[0]", {0, 100});
    finger.Release();
    drag("Slots/Card/Body/Face[0]", {60, 0});
    EXPECT_NE(TextOf("Chosen/Card/Body/Face/Title"), "") << "it stays in his hand";
}

TEST_F(HousesTest, LessonsCanLockTheDeck) {
    Saves::Get().PutString("slots_units0", "101:111:-1:-1");
    Tap("Barracks");
    const auto swap = [this](const char* card, float way = 136) {
        engine::Finger(*stage.app).Drag(card, {way, 0});
        stage.Advance(engine::Seconds(0.5f));
        return Deck();
    };
    Lessons::Get().areOn = true;
    EXPECT_EQ(swap("Slots/Card/Body/Face[0]"), "101:111:-1:-1");
    EXPECT_NE(TextOf("Toast/Title"), "") << "he is told why";
    // Lifts the ban although the lessons stay on. The refused drag left the card chosen, so this
    // time it is taken from Chosen.
    Lessons::Get().ForceDoWhatCant = true;
    EXPECT_EQ(swap("Chosen/Card/Body/Face", -170), "111:101:-1:-1");
    // The block on the cards themselves must hold even while ForceDoWhatCant is set.
    for (CardDeckUnit* card : engine::Scenes::Get().FindAll<CardDeckUnit>())
        card->IsBlockDrag = true;
    EXPECT_EQ(swap("Slots/Card/Body/Face[0]"), "111:101:-1:-1");
}

TEST_F(HousesTest, TowersAreChosenAndUpgradedInTheirOwnHouse) {
    Tap("Menu/Towers");
    Tap("Slots/Card/Body/Face");
    EXPECT_EQ(TextOf("Buttons/Remove/Title"), "") << "nobody fights without one";
    Tap("Buttons/Info");
    EXPECT_EQ(TextOf("Info/Title"), "Cannon tower");
    PressBack();
    Tap("Cards/View/Content/Close/Card/Body/Face[0]");
    Tap("Buttons/Info");
    EXPECT_EQ(TextOf("NoCards/Text"), "Collect more cards");
    EXPECT_THROW(TextIn("Rare/Age/Icon"), engine::Error) << "only units tell their age";
    EXPECT_EQ(TextOf("Info/Stage/Cards/Level/Amount"), "5") << "where rare ones begin";
    EXPECT_EQ(TextOf("Targets/Title"), "Targets");
    PressBack();
    Tap("Cards/View/Content/Close/Card/Body/Face[1]");
    Tap("Buttons/Info");
    EXPECT_EQ(TextOf("Info/Title"), "Horn tower");
    EXPECT_EQ(TextOf("Targets/Title"), "") << "it only heals";
}

TEST_F(HousesTest, AnUpgradePlaysItsSoundAndAnimation) {
    constexpr int gunTower = 201;
    MetaMoneyController::Get().Add(1000);
    UnitsCards::AddUnitCard(gunTower, 20);
    Tap("Menu/Towers");
    Tap("Slots/Card/Body/Face");
    Tap("Buttons/Update");
    std::vector<std::string>& heard = engine::Mixer::Get().heard;
    // Forgets the sounds of the taps so far, so that the count below covers the upgrade alone.
    heard.clear();
    // Tapped with a bare finger and followed by just a tenth of a second, to catch the figure in
    // mid-jump: its y is above 0 now and back at 0 a second later.
    engine::Finger(*stage.app).Tap("Info/Buttons/Upgrade");
    stage.Advance(engine::Seconds(0.1f));
    EXPECT_EQ(std::ranges::count(heard, "card_upgrade"), 1);
    EXPECT_EQ(TextOf("Info/Stage/Cards/Level/Amount"), "2");
    EXPECT_GT(engine::Scenes::Get().FindAll<SpineMenuLoader>().front()->Owner()->Get<engine::UiRect>()->position.y, 0);
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(engine::Scenes::Get().FindAll<SpineMenuLoader>().front()->Owner()->Get<engine::UiRect>()->position.y, 0);
}

}  // namespace
}  // namespace game
