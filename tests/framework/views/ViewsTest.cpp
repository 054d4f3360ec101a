/*
 * Runs single views in a real stage and checks what they show and report. Each test passes Show
 * the JSON of one or more objects, which is written as a scene into a content folder and loaded,
 * and then takes the component under test with Find. After that it drives the view by calls or by
 * a simulated finger, lets frames or seconds pass, and compares the result. Signals are collected
 * in a string or a counter, so their order and number are checked too.
 */
#include <optional>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/data/Records.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Dropdown.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Toggle.h"
#include "framework/core/TimeModule.h"
#include "framework/uikit/scaling/AddressableSprite.h"
#include "framework/views/AddressableSpriteView.h"
#include "framework/views/BaseCountrySelector.h"
#include "framework/views/CircleLoader.h"
#include "framework/views/CountriesContainer.h"
#include "framework/views/DropdownEvents.h"
#include "framework/views/ScrollPaginator.h"
#include "framework/views/TimerContainer.h"
#include "framework/views/ToggledItem.h"
#include "tests/framework/started/OwnContent.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

using engine::Seconds;

// Builds a small scene for each test. Show must come before Find or any use of `stage`, since the
// stage is empty until then.
class ViewsTest : public testing::Test {
public:
    // Scenes name their components by type, so the classes are registered before a scene is
    // loaded.
    ViewsTest() { app::RegisterClasses(); }
    // `children` is pasted into a JSON list, so it holds complete objects separated by commas, or
    // nothing. The three frames let the new components start before the test touches them.
    void Show(const std::string& children) {
        content.Write(
            "scenes/Views.json",
            R"({"objects": [{"name": "Views", "template": "common/Canvas", "children": [)" + children + "]}]}");
        stage.emplace(engine::AppOptions{.scene = "Views", .content = content.Path()});
        stage->Frames(3);
    }
    template <class T>
    static T& Find() {
        // The result is dereferenced without a check, so T has to be in the scene that was shown.
        return *engine::Scenes::Get().Find<T>();
    }

    // Stands before `stage` and is therefore destroyed after it, so the files outlive the app that
    // reads them.
    OwnContent content;
    std::optional<engine::Stage> stage;
};

TEST_F(ViewsTest, TheCountryUnderTheFrameIsChosen) {
    Show(R"({"name": "Picker", "template": "screens/live/CountryPicker"})");
    const auto countries = engine::Assets::Get().LoadNow<CountriesContainer>("records/Countries");
    auto& picker = Find<CountrySelector>();
    std::string heard;
    picker.OnCountryChange.Connect(&picker, [&](const std::string& code) { heard += code + " "; });
    picker.Inject(countries);
    // Upper case on purpose: the code must be found even though the list is searched with "de"
    // below.
    picker.Initiate("DE");
    stage->Frames(3);
    const auto name = [&] { return StartedGame::TextOf(*stage, "Picker/Title"); };
    EXPECT_EQ(name(), "Germany");

    engine::Finger finger(*stage->app);
    // Flag[2] stands two places after the chosen country, and a second is enough for the row to
    // come to rest.
    finger.Tap("Content/Flag[2]");
    stage->Advance(Seconds(1));
    EXPECT_EQ(picker.Selected(), countries->countries[countries->GetCountryIndex("de") + 2]);
    const std::string before = picker.Selected();
    // A slow pull to the right by 60 brings the previous country under the frame, hence the index
    // minus one.
    finger.Drag("Picker/List", {60, 0}, 0.5f);
    stage->Advance(Seconds(1));
    EXPECT_EQ(picker.Selected(), countries->countries[countries->GetCountryIndex(before) - 1]);

    // Five quick pulls of 3000 in each direction would carry the row far past its first or last
    // flag. It has to stop there, so at least one flag is still visible after a second.
    for (const float way : {3000.0f, -3000.0f}) {
        for (int i = 0; i < 5; ++i)
            finger.Drag("Picker/List", {way, 0}, 0.1f);
        stage->Advance(Seconds(1));
        EXPECT_GT(std::ranges::count_if(engine::VisibleWidgets(*stage->app),
                                        [](const auto& widget) { return widget.path.ends_with("Content/Flag"); }),
                  0)
            << "it has ends";
    }
    // Index 2 is the first real country, as "any" and "unk" stand before it.
    picker.Select(countries->countries[2]);
    int flings = 0;
    // The limit of 20 ends the loop if the last country is never reached, so the test fails at the
    // check below and doesn't hang.
    for (; picker.Selected() != countries->countries.back() && flings < 20; ++flings) {
        finger.Drag("Picker/List", {-300, 0}, 0.12f);
        stage->Advance(Seconds(1.2f));
    }
    EXPECT_LT(flings, 10) << "from one end of the world to the other";
    // A code that isn't in the list falls back to "unk", and listeners hear that code, not the one
    // that was passed.
    picker.Select("nowhere");
    EXPECT_EQ(name(), "Unknown");
    EXPECT_TRUE(heard.ends_with("unk ")) << heard;
}

TEST_F(ViewsTest, TheSameFlagCanBeChosenAgainAfterAReset) {
    Show(R"({"name": "Picker", "template": "screens/live/CountryPicker"})");
    const auto countries = engine::Assets::Get().LoadNow<CountriesContainer>("records/Countries");
    auto& picker = Find<CountrySelector>();
    picker.Inject(countries);
    picker.Initiate("de");
    stage->Frames(3);
    engine::Finger finger(*stage->app);
    const std::string& other = countries->countries[countries->GetCountryIndex("de") + 2];
    int heard = 0;
    // Connected after Initiate, so the first choice isn't counted.
    picker.OnCountryChange.Connect(&picker, [&](const std::string&) { ++heard; });
    for (const float seconds : {1.0f, 0.05f}) {  // after 0.05 s, the row of flags is still moving
        finger.Tap("Content/Flag[2]");
        stage->Advance(Seconds(seconds));
        // The choice counts from the tap on, not from the end of the movement, since it is checked
        // here after only 0.05 s in the second round.
        EXPECT_EQ(picker.Selected(), other);
        picker.Select("de");
        stage->Advance(Seconds(1));
        EXPECT_EQ(picker.Selected(), "de");
        // Back at "de" the row has to rest at 0 again. If the reset left it elsewhere, the next
        // tap on Flag[2] would hit another country.
        EXPECT_EQ(Find<ScrollPaginator>().Owner()->Get<engine::ScrollView>()->content->position.x, 0);
    }
    // Two rounds with two changes each: the tap and the return to "de".
    EXPECT_EQ(heard, 4);
}

TEST_F(ViewsTest, CountriesAreSorted) {
    Show("");
    const auto countries = engine::Assets::Get().LoadNow<CountriesContainer>("records/Countries");
    // The first three codes joined: "any", "unk", "ad". The two special entries come before the
    // alphabet.
    EXPECT_EQ(countries->countries[0] + countries->countries[1] + countries->countries[2], "anyunkad");
    EXPECT_EQ(countries->GetCountryIndex("tw"), countries->GetCountryIndex("cn"));
    // With false, "any" is left out. The preferred codes follow "unk" in the order given, so "ru"
    // comes before "de", and the alphabet starts after them with "ad".
    const std::vector<std::string> sorted = countries->GetCountriesSorted(false, {"ru", "de"});
    EXPECT_EQ(sorted[0] + sorted[1] + sorted[2] + sorted[3], "unkrudead");
}

TEST_F(ViewsTest, OfSeveralPicturesTheLastOneIsShown) {
    Show(R"({"name": "Icon", "components": [{"type": "UiRect"}, {"type": "Image"},
        {"type": "AddressableSpriteView", "address": "sprites/icons/gold", "presetImageTransparency": true}]})");
    auto& view = Find<AddressableSpriteView>();
    const engine::Image& image = *view.Owner()->Get<engine::Image>();
    // Waits for a picture and gives its name, or an empty text if there is none or the image is
    // switched off.
    const auto shown = [&] {
        stage->Until([&] { return image.sprite != nullptr; }, Seconds(3));
        return image.sprite && image.IsEnabled() ? image.sprite->name : "";
    };
    EXPECT_EQ(shown(), "gold");
    // Three requests without a frame between them: only the last may win, whatever the order in
    // which they finish. SetSprite also has to drop the old picture at once, or the wait in
    // `shown` would end on gold.
    for (const char* name : {"sword", "no such thing", "crown"})
        view.SetSprite(std::make_shared<AddressableNamedSprite>(std::string("sprites/icons/") + name));
    EXPECT_EQ(shown(), "crown");
    view.Clear();
    stage->Frames(3);
    EXPECT_FALSE(image.sprite);
}

TEST_F(ViewsTest, APictureLoadsFromEachKindOfAddress) {
    Show(R"({"name": "Icon", "components": [{"type": "UiRect"}, {"type": "Image"},
        {"type": "AddressableSpriteView"}]})");
    auto& view = Find<AddressableSpriteView>();
    const engine::Image& image = *view.Owner()->Get<engine::Image>();
    // Fills one field of a sprite from JSON, the way a record in a scene would. The sprite is
    // taken by value, so each call works on its own copy, and its type decides what is returned.
    const auto read = [](auto sprite, const char* field, const char* address) {
        engine::ReadRecord(engine::Json::object({{field, address}}), sprite, field);
        return std::make_shared<decltype(sprite)>(sprite);
    };
    AddressableSingleSprite set;
    set.SetAsset("sprites/icons/gold");
    using FromAtlas = AddressableSpriteFromNamedAtlas;
    // In the addresses, # separates the atlas from the picture in it. An atlas that exists isn't
    // enough: without the named picture, Exists has to be false.
    const struct {
        const char* kind;
        std::shared_ptr<const AddressableSprite> sprite;
        bool exists;
    } cases[] = {
        {"single", read(AddressableSingleSprite(), "spriteReference", "sprites/icons/gold"), true},
        {"single, set", std::make_shared<AddressableSingleSprite>(set), true},
        {"single, unset", std::make_shared<AddressableSingleSprite>(), false},
        {"of an atlas", read(AddressableAtlasSprite(), "atlasSpriteReference", "sprites/icons#gold"), true},
        {"of an atlas without it", read(AddressableAtlasSprite(), "atlasSpriteReference", "sprites/icons#no"), false},
        {"any asset", read(AddressableReferenceSprite(), "assetReference", "sprites/icons/gold"), true},
        {"named atlas", std::make_shared<FromAtlas>("sprites/icons", "gold"), true},
        {"named atlas, no name", std::make_shared<FromAtlas>("sprites/icons", ""), false},
        {"no atlas", std::make_shared<FromAtlas>("", "gold"), false},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(c.sprite->Exists(), c.exists) << c.kind;
        view.SetSprite(c.sprite);
        // A picture that exists ends the wait as soon as it appears. For a missing one the full
        // 0.1 s passes, which gives a wrong picture the time to show up.
        stage->Until([&] { return image.sprite != nullptr; }, Seconds(c.exists ? 3 : 0.1f));
        EXPECT_EQ(image.sprite ? image.sprite->name : "", c.exists ? "gold" : "") << c.kind;
    }
}

TEST_F(ViewsTest, ADropdownReportsThatItOpensAndCloses) {
    // DropdownEvents is added to the object of the template, next to its Dropdown, which is why
    // both are reached through the same owner.
    Show(R"({"name": "Sort", "template": "kit/Dropdown", "components": [{"type": "DropdownEvents"}]})");
    std::string heard;
    auto& events = Find<DropdownEvents>();
    events.OnDropdownStateChanged.Connect(&events, [&](bool open) { heard += open ? "open " : "closed "; });
    auto& dropdown = *events.Owner()->Get<engine::Dropdown>();
    dropdown.Open();
    stage->Frames(3);
    dropdown.Close();
    stage->Frames(3);
    EXPECT_EQ(heard, "open closed ");
}

TEST_F(ViewsTest, AWheelFinishesItsTurn) {
    Show(R"({"name": "Wheel", "components": [{"type": "UiRect"}, {"type": "Image"}, {"type": "CircleLoader"}]})");
    auto& wheel = Find<CircleLoader>();
    std::string told;
    wheel.OnShow.Connect(&wheel, [&] { told += "shown "; });
    wheel.OnHide.Connect(&wheel, [&] { told += "hidden "; });
    wheel.Show();
    // Hide comes while the wheel is still appearing. It must not cut that short: nothing is told
    // after 0.4 s, and by 1.9 s both signals have come in order.
    wheel.Hide();
    stage->Advance(Seconds(0.4f));
    EXPECT_EQ(told, "");
    stage->Advance(Seconds(1.5f));
    EXPECT_EQ(told, "shown hidden ");
    EXPECT_FALSE(wheel.IsWork());
}

TEST_F(ViewsTest, AnInverseToggleHidesItsItem) {
    // The path of the lamp starts with Views, the root object that Show puts around its children.
    Show(R"({"name": "Quiet", "template": "kit/Toggle", "components": [
        {"type": "Toggle", "isOn": true}, {"type": "ToggledItem", "item": "Views/Quiet/Lamp", "isInverse": true}],
        "children": [{"name": "Lamp", "new": true}]})");
    auto& item = Find<ToggledItem>();
    // The toggle starts switched on, and being inverse it hides the lamp. The tap switches it off
    // and the lamp appears.
    EXPECT_FALSE(item.GetActivity());
    engine::Finger(*stage->app).Tap("Quiet");
    EXPECT_TRUE(item.GetActivity() && item.item->IsActive() && !item.IsOn());
    // It works the other way too: hiding the item by code switches the toggle on, so the two never
    // disagree.
    item.SetActivity(false);
    EXPECT_TRUE(item.IsOn() && !item.item->IsActive());
}

TEST_F(ViewsTest, ACountdownHidesWhenItsTimeHasCome) {
    Show(R"({"name": "Countdown", "template": "screens/live/Countdown"})");
    auto& countdown = Find<TimerContainer>();
    int ends = 0;
    countdown.OnComplete.Connect(&countdown, [&] { ++ends; });
    countdown.InstantComplete();
    EXPECT_EQ(ends, 0) << "none runs yet";
    const std::int64_t now = TimeModule::TotalTime();
    // 5400 s are an hour and a half, and 360000 s are 100 hours, so the hours may grow beyond two
    // digits. The short form drops the hours only while they are zero: 125 s give 02:05, but 3600
    // s still give 01:00:00.
    const struct {
        bool isShort;
        std::int64_t left;
        const char* text;
    } cases[] = {{false, 5400, "01:30:00"},
                 {false, 360000, "100:00:00"},
                 {true, 125, "02:05"},
                 {false, 125, "00:02:05"},
                 {true, 3600, "01:00:00"}};
    for (const auto& c : cases) {
        countdown.isSimplify = c.isShort;
        // Each start replaces the timer that is still running, and the text is right at once,
        // without waiting for a frame.
        countdown.StartTimer(now, now + c.left);
        EXPECT_EQ(countdown.value->text, c.text);
    }
    countdown.StartTimer(now, now + 20);
    stage->Advance(Seconds(10));
    // Ten of twenty seconds are gone. The tolerance of 0.06 allows for 1.2 s of difference.
    EXPECT_NEAR(countdown.progressBar->fillAmount, 0.5f, 0.06f);
    countdown.isCountingUp = true;
    stage->Frames(1);
    EXPECT_EQ(countdown.value->text, "00:10");
    EXPECT_EQ(ends, 0) << "those before it tell nothing more";
    // 10 + 11 = 21 seconds are more than the 20 of the timer, so it ends once and hides its
    // object.
    stage->Advance(Seconds(11));
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(countdown.Owner()->IsActiveSelf());

    // `now` is about 21 seconds old here, which leaves most of the hour. The start has to show the
    // hidden object again.
    countdown.StartTimer(now, now + 3600);
    EXPECT_TRUE(countdown.Owner()->IsActiveSelf());
    countdown.InstantComplete();
    stage->Frames(2);
    EXPECT_EQ(ends, 2);
    // Start and end are equal, so the end is reported within the call itself, before any frame
    // passes.
    countdown.StartTimer(100, 100);
    EXPECT_EQ(ends, 3) << "there is nothing to wait for";
}

}  // namespace
}  // namespace framework
