#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "framework/core/features/JsonValueExtensions.h"

namespace framework {
namespace {

enum class Fruit { Apple = 1, Pear = 2 };

TEST(JsonValueTest, EnumerationsAreReadByNameAndNumber) {
    const std::pair<engine::Json, Fruit> cases[] = {
        {"Pear", Fruit::Pear}, {"pEAR", Fruit::Pear}, {2, Fruit::Pear},       {"2", Fruit::Pear},
        {"", Fruit::Apple},    {7, Fruit::Apple},     {"Plum", Fruit::Apple}, {nullptr, Fruit::Apple},
    };
    for (const auto& [token, fruit] : cases)
        EXPECT_EQ(JsonValueExtensions::EnumValueOrDefault(engine::JsonView(token), Fruit::Apple), fruit) << token;
}

}  // namespace
}  // namespace framework
