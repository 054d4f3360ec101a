/*
 * Tests calling a component's functions by a name and a JSON value taken from data, and finding
 * calls in data that can't work. Shop registers its functions in Describe and appends a word to
 * its log when one runs, so a single string shows which ran, in what order and with which
 * converted argument. Lever carries a list of Call records, and BrokenActions inspects them below
 * a given object without running them.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/objects/CallAction.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

enum class Tab { Food, Tools };

class Shop : public Component {
public:
    void Describe(Archive& archive) override {
        // The order of registration shows in the error messages: they list SetActive of the object
        // first, then these names as they were added.
        archive("log", log).Action("Open", &Shop::Open).Action("Turn", &Shop::Turn).Action("Sell", &Shop::Sell);
        archive.Action("Greet", &Shop::Greet);
    }
    void Open() { log += "open "; }
    void Turn(Tab tab) { log += tab == Tab::Tools ? "tools " : "food "; }
    void Sell(int count) { log += std::to_string(count) + " "; }
    void Greet(Ref<Object> guest) { log += "hello " + guest->name; }

    std::string log;
};

TEST(CallActionTest, CallsTheFunctionsNamedInData) {
    Stage stage;
    Object* street = NewObject("street");
    Object* house = NewObject("house", street);
    NewObject("cat", street);
    Shop* shop = house->Add<Shop>();
    CallAction(*house, "Open", nullptr);
    CallAction(*house, "Turn", "tools");
    CallAction(*house, "Sell", 3);
    // The string becomes a reference to the object of that name, here a sibling of the house.
    CallAction(*house, "Greet", "cat");
    EXPECT_EQ(shop->log, "open tools 3 hello cat");
    CallAction(*house, "SetActive", false);
    EXPECT_FALSE(house->IsActive());

    const struct {
        const char* action;
        Json value;
        const char* expected;
    } broken[] = {
        {"Opn", nullptr, "street/house: there is no action \"Opn\"; known: SetActive, Open, Turn, Sell, Greet"},
        {"Sell", "all", "street/house: Sell: expected a whole number, found \"all\""},
        {"Sell", nullptr, "street/house: Sell: needs a value"},
        {"Greet", "dog", "street/house: Greet: there is no fitting object \"dog\""},
    };
    for (const auto& c : broken)
        try {
            CallAction(*house, c.action, c.value);
            // Reached when the call didn't throw; without it a missing error would pass unnoticed.
            ADD_FAILURE() << c.expected;
        } catch (const Error& error) {
            EXPECT_STREQ(error.what(), c.expected);
        }
}

struct Call {
    void Describe(Archive& archive) { archive("target", target)("operation", operation)("value", value); }
    Ref<Object> target;
    std::string operation;
    Json value;
};
class Lever : public Component {
public:
    void Describe(Archive& archive) override { archive("calls", calls); }
    std::vector<Call> calls;
};

TEST(CallActionTest, FindsWrongCallsInData) {
    Stage stage;
    Object* house = NewObject("house");
    Shop* shop = house->Add<Shop>();
    Object* door = NewObject("door", house);
    // Two of the six calls are reported. The one without a target is passed over, though "Fly" is
    // no action, and so is "Sell" without a value, for which CallAction throws.
    door->Add<Lever>()->calls = {{house, "Open", nullptr}, {house, "Sell", 3},        {house, "Sell", nullptr},
                                 {nullptr, "Fly", 1},      {house, "Close", nullptr}, {house, "SetActive", 7}};
    EXPECT_EQ(BrokenActions(*house),
              (std::vector<std::string>{
                  "house/door: Lever: house: there is no action \"Close\"; known: SetActive, Open, Turn, Sell, Greet",
                  "house/door: Lever: house: SetActive: expected true or false, found 7"}));
    // An empty log proves that checking "Open" and "Sell" didn't call them.
    EXPECT_EQ(shop->log, "");
}

}  // namespace
}  // namespace engine
