#include <gtest/gtest.h>

#include "engine/base/Enums.h"
#include "engine/base/Error.h"
#include "engine/base/Referable.h"

namespace engine {
namespace {

struct Sound {
    virtual ~Sound() = default;
    int loudness = 3;
};
struct Body : Referable {
    using Referable::End;
    using Referable::IsKept;
    int weight = 70;
};
struct Drummer : Body, Sound {};

TEST(ReferableTest, RefsAreEmptyOnceTheirObjectHasEnded) {
    auto drummer = std::make_unique<Drummer>();
    Ref<Drummer> ref = drummer.get();
    Ref<Sound> sound = ref;
    Ref<const Body> body = ref;
    Keep<Drummer> keep = drummer.get();
    EXPECT_EQ(sound->loudness, 3);
    EXPECT_TRUE(drummer->IsKept());

    drummer->End();
    EXPECT_FALSE(ref || sound || body || keep);
    EXPECT_EQ(ref, nullptr);
    EXPECT_THROW((void)ref->weight, Error);
    EXPECT_EQ(keep->weight, 70) << "the remains stay readable";

    keep = {};
    EXPECT_FALSE(drummer->IsKept());
    drummer.reset();
    EXPECT_FALSE(Ref<Sound>(sound));
}

enum class Weather { Sun, Rain = 4, Snow = 64 };

TEST(EnumsTest, ConvertValuesToNamesAndBack) {
    const EnumNames& names = EnumNames::Of<Weather>();
    EXPECT_EQ(names.NameOf(4), "Rain");
    EXPECT_EQ(names.NameOf(5), "");
    EXPECT_EQ(names.ValueOf("snow"), 64);
    EXPECT_EQ(names.ValueOf("Hail"), std::nullopt);
    EXPECT_EQ(names.All(), (std::vector<std::string_view>{"Sun", "Rain", "Snow"}));
}

}  // namespace
}  // namespace engine
