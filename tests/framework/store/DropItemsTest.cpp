/*
 * Tests how dropped coins fly to a counter: their timing, the limit on their number, and what
 * happens if they or the system are destroyed on the way. The fixture gives the builder, the
 * receiver and the data the same tag, which ties them together. Each arrival raises the receiver's
 * event, which is counted in delivered.
 */
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "framework/store/drops/DropItemReceiver.h"
#include "framework/store/drops/DropItemSystem.h"
#include "framework/store/drops/DropItemView.h"
#include "framework/store/drops/DropItemViewBuilder.h"
#include "tests/stage/Stage.h"

namespace framework {
namespace {

using engine::Seconds;

class DropItemsTest : public testing::Test {
public:
    DropItemsTest() {
        builder->DropTag = receiver->DropTag = gold.DropTag = "gold";
        builder->Parent = Screen()->Get<engine::UiRect>();
        // The sample is inactive, which also keeps it out of the test below that destroys the
        // active children.
        engine::Object* sample = engine::NewObject("Coin", Screen(), false);
        sample->Add<engine::UiRect>();
        builder->sample = sample->Add<DropItemView>();
        gold.MinItemsCount = gold.MaxItemsCount = 5;
        system->RegisterViewBuilder(builder);
        system->RegisterReceiver(receiver);
        receiver->OnItemDelivered.Connect(receiver, [this] { ++delivered; });
    }
    engine::Object* Screen() {
        // Created on first use, because the initialiser of receiver already needs it as a parent.
        // For the same reason screen must stay declared before receiver.
        if (!screen) {
            screen = engine::NewObject("Screen");
            screen->Add<engine::UiRect>();
        }
        return screen.Get();
    }

    engine::Stage stage;
    engine::Ref<engine::Object> screen;
    DropItemSystem* system = engine::NewObject("System")->Add<DropItemSystem>();
    DropItemViewBuilder* builder = engine::NewObject("Coins")->Add<DropItemViewBuilder>();
    DropItemReceiver* receiver = engine::NewObject("Counter", Screen())->Add<DropItemReceiver>();
    DropItemData gold;
    int delivered = 0;
};

TEST_F(DropItemsTest, FlyOneAfterTheOtherUpToALimit) {
    system->DropItem(gold);
    stage.Advance(Seconds(1.55f));  // a coin needs 1.6 s
    EXPECT_EQ(delivered, 0);
    stage.Advance(Seconds(0.1f));
    EXPECT_EQ(delivered, 1);
    stage.Advance(Seconds(0.4f));
    EXPECT_EQ(delivered, 5);

    for (int i = 0; i < 5; ++i)
        system->DropItem(gold);
    stage.Advance(Seconds(3));
    // Five drops of 5 would be 25 coins, but 15 are the limit.
    EXPECT_EQ(delivered, 5 + 15) << "no more than that in the air";

    delivered = 0;
    for (int i = 0; i < 3; ++i)
        system->DropItem(gold, nullptr, nullptr, 7);
    stage.Advance(Seconds(3));
    EXPECT_EQ(delivered, 7) << "a caller may want fewer";
    // A limit of 0 doesn't hold back the 2 coins that are asked for by number.
    system->DropItem(gold, nullptr, nullptr, 0, 2);
    stage.Advance(Seconds(3));
    EXPECT_EQ(delivered, 7 + 2) << "a count that is asked for flies in any case";
}

TEST_F(DropItemsTest, AreNotDeliveredAfterTheirScreenHasEnded) {
    for (int i = 0; i < 3; ++i) {
        system->DropItem(gold);
        engine::Object* old = screen.Get();
        // Walks over a copy, since destroying children may change the list itself. The counter is
        // spared because it must still receive the last drop.
        for (engine::Object* child : std::vector(old->Children()))
            if (child->IsActiveSelf() && child->name != "Counter")
                engine::Destroy(child);
        stage.Advance(Seconds(3));
    }
    EXPECT_EQ(delivered, 0);
    // The destroyed drops had 15 coins, as many as may fly at once. If they still counted, none of
    // these 5 would start.
    system->DropItem(gold);
    stage.Advance(Seconds(3));
    EXPECT_EQ(delivered, 5) << "they do not count as flying for ever";

    system->DropItem(gold);
    stage.Advance(Seconds(1));
    // After one second all coins are still in the air, as the first needs 1.6 s.
    engine::Destroy(system);
    stage.Advance(Seconds(3));
    EXPECT_EQ(delivered, 5);
}

}  // namespace
}  // namespace framework
