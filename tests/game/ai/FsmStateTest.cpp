#include <gtest/gtest.h>

#include "game/ai/FsmState.h"

namespace game {
namespace {

class Idle : public FsmState {
    engine::Task<> UpdateState(engine::Object& gameObject) override { co_return; }
};

struct Way {
    const char* to;
    int weight;
    bool isOpen;
};

std::string Asked(bool allByOrder, const std::vector<Way>& ways, int steps) {
    Idle state;
    state.AllByOrder = allByOrder;
    std::string log;
    for (const Way& way : ways)
        state.AddTransition(
            way.to,
            [&log, way] {
                log += way.to;
                return way.isOpen;
            },
            way.weight);
    for (int i = 0; i < steps; ++i) {
        const std::string* next = state.ReturnTransitionStateId();
        log += next ? "=" + *next + " " : "=stays ";
    }
    return log;
}

TEST(FsmStateTest, ChoosesTheNextStateByWeightAndCondition) {
    const struct {
        const char* when;
        bool allByOrder;
        std::vector<Way> ways;
        const char* expected;
    } cases[] = {
        {"there is none", false, {}, "=stays =stays =stays "},
        {"the heaviest open one", false, {{"a", 1, true}, {"b", 3, false}, {"c", 2, true}}, "bc=c bc=c bc=c "},
        {"of equal ones the first", false, {{"a", 1, true}, {"b", 1, true}}, "a=a a=a a=a "},
        {"one after the other", true, {{"a", 3, false}, {"b", 2, false}, {"c", 1, true}}, "a=stays b=stays c=c "},
        {"always one before", true, {{"a", 1, true}, {"b", -1, true}}, "b=b b=b b=b "},
        {"before whose turn it is", true, {{"a", 1, true}, {"b", -1, false}, {"c", 0, true}}, "ba=a bc=c ba=a "},
        {"that one alone", true, {{"a", -1, false}}, "a=stays a=stays a=stays "},
    };
    for (const auto& c : cases)
        EXPECT_EQ(Asked(c.allByOrder, c.ways, 3), c.expected) << c.when;
}

}  // namespace
}  // namespace game
