#include <gtest/gtest.h>

#include "engine/base/Archive.h"
#include "foundation/ComponentActivityPool.h"
#include "foundation/ItemPool.h"
#include "tests/stage/Stage.h"

namespace foundation {
namespace {

// Logs whether its object is active when it is taken from the pool and when it is put back.
class TabButton : public engine::Component, public IPoolActivityItem {
public:
    void Activate() override { log += Owner()->IsActive() ? "on " : "too early "; }
    void Deactivate() override { log += Owner()->IsActive() ? "too early " : "off "; }

    std::string log;
};

class PoolTest : public testing::Test {
protected:
    PoolTest() {
        engine::Classes::Get().Add<TabButton>();
        source = engine::NewObject("button")->Add<TabButton>();
        source->Owner()->SetLocalPosition({1, 2});
        root = engine::NewObject("root");
        root->SetPosition({5, 5});
    }

    engine::Stage stage;
    TabButton* source;
    engine::Object* root;
};

TEST_F(PoolTest, ReturnedItemsAreKeptUnderTheRoot) {
    ComponentActivityPool<TabButton> pool(*source, 3, root);
    EXPECT_TRUE(source->Owner()->IsActiveSelf());
    ASSERT_EQ(root->Children().size(), 4u);
    EXPECT_TRUE(root->Children()[0]->name.starts_with("~TabButton_proto_"));
    for (const engine::Object* waiting : root->Children())
        EXPECT_FALSE(waiting->IsActiveSelf());

    engine::Object* bar = engine::NewObject("bar");
    bar->SetPosition({10, 0});
    std::vector<engine::Ref<TabButton>> taken;
    for (int i = 0; i < 4; ++i)
        taken.push_back(pool.TakeItem(bar));
    EXPECT_EQ(taken[0]->Owner()->Position(), engine::Vec3(1, 2)) << "where it was, whatever is above it";
    EXPECT_EQ(bar->Children().size(), 4u) << "a fourth one is made";
    const engine::Ref<TabButton> last = taken.back();
    pool.PutItems(taken);
    EXPECT_EQ(root->Children().size(), 5u);
    EXPECT_EQ(last->log, "on off ");
    EXPECT_EQ(pool.TakeItem(), last) << "the last one comes first";
}

TEST_F(PoolTest, TakenItemsSurviveThePoolAndEndedOnesAreForgotten) {
    ComponentActivityPool<TabButton> pool(*source, 1, root);
    const engine::Ref<TabButton> kept = pool.TakeItem(), ended = pool.TakeItem();
    pool.PutItem(ended);
    engine::DestroyNow(ended->Owner());
    pool.PutItem(pool.TakeItem());
    pool.Dispose();
    pool.Dispose();
    stage.Frames();
    EXPECT_TRUE(kept);
    EXPECT_EQ(root->Children().size(), 1u) << "only the one that was kept";
}

TEST(ItemPoolTest, MakesNewOnesLikeThePrototype) {
    struct Note final : IPoolItem<Note> {
        void ApplyPrototype(const Note& prototype) override { text = prototype.text; }
        void Disable() override { text += " (used)"; }
        std::string text;
    };
    auto prototype = std::make_unique<Note>();
    prototype->text = "hello";
    ItemPool<Note> pool(std::move(prototype), 1);
    auto first = pool.TakeItem(), second = pool.TakeItem();
    EXPECT_EQ(first->text + second->text, "hellohello");
    pool.PutItem(nullptr);
    pool.PutItem(std::move(first));
    EXPECT_EQ(pool.TakeItem()->text, "hello (used)");
}

}  // namespace
}  // namespace foundation
