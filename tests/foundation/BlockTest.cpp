#include <gtest/gtest.h>
#include <memory>
#include <stdexcept>
#include <string>

#include "foundation/DelegateUtils.h"

namespace foundation {
namespace {

TEST(BlockTest, CallsAllItsTargetsInOrderUpToTheFirstThatThrows) {
    std::string log;
    Block<int> block;
    block(1);
    block += [&](int n) { log += "a" + std::to_string(n); };
    block += [&](int n) {
        log += "b";
        block = nullptr;
        if (n > 2)
            throw std::runtime_error("too much");
    };
    block += [&](int) { log += "c"; };
    const Block<int> copy = block;
    block(2);
    EXPECT_EQ(log, "a2bc");
    EXPECT_FALSE(block);
    EXPECT_THROW(copy(3), std::runtime_error);
    EXPECT_EQ(log, "a2bca3b");
}

TEST(BlockTest, IsNotCalledAfterTheOwnerOfItsFunctionHasEnded) {
    struct Purse : engine::Referable {
        void Add(int gold) { *total += gold; }
        int* total = nullptr;
    };
    int total = 0;
    auto purse = std::make_unique<Purse>();
    purse->total = &total;
    const Block<int> block(purse.get(), &Purse::Add);
    block(5);
    purse.reset();
    block(5);
    EXPECT_EQ(total, 5);
}

TEST(BlockTest, AFailureCarriesItsReason) {
    std::string heard;
    const FailBlock onFail = [&](std::int64_t code, const std::string& message) {
        heard = std::to_string(code) + message;
    };
    SafeInvoke(onFail);
    EXPECT_EQ(heard, "-1");
    SafeInvoke(onFail, 7, " full");
    EXPECT_EQ(heard, "7 full");
    SafeInvoke(onFail, AsyncResult<bool>(-3, " late"));
    EXPECT_EQ(heard, "-3 late");
    SafeInvoke(onFail, AsyncResult<bool>(true));
    EXPECT_EQ(heard, "0");
}

TEST(AsyncResultTest, FailsOnlyWithACodeOtherThanZero) {
    const struct {
        AsyncResult<int> result;
        bool success;
        int value;
    } cases[] = {{{}, true, 0}, {5, true, 5}, {{0, "odd"}, true, 0}, {{-1, "lost"}, false, 0}, {{404, ""}, false, 0}};
    for (const auto& c : cases) {
        EXPECT_EQ(c.result.Success(), c.success) << c.result.ErrorMessage();
        EXPECT_EQ(c.result.Result(), c.value) << c.result.ErrorMessage();
    }
    EXPECT_TRUE(cases[2].result.ErrorCode().has_value());
    EXPECT_FALSE(cases[1].result.ErrorCode().has_value());
}

}  // namespace
}  // namespace foundation
