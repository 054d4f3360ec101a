/*
 * Rents, returns and destroys the objects of a small pool and reads the order of its callbacks
 * from a log.
 */
#include <gtest/gtest.h>
#include <string>

#include "engine/objects/RentPool.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

class Arrow : public Component {
public:
    void OnEnable() override { ++flights; }
    int flights = 0;
};

TEST(RentPoolTest, GivesTheLastReturnedFirst) {
    Stage stage;
    Arrow* source = NewObject("arrow")->Add<Arrow>();
    Object* quiver = NewObject("quiver");
    RentPool<Arrow> pool(source, quiver, 2);
    std::string log;
    // A part that was already enabled when it is reported as made would log "flown".
    pool.onMade = [&](Arrow& arrow) { log += arrow.flights == 0 ? "made " : "flown "; };
    pool.onRent = [&](Arrow& arrow) { log += arrow.Owner()->IsActive() ? "rent " : "asleep "; };
    pool.onReturn = [&](Arrow& arrow) { log += arrow.Owner()->IsActive() ? "awake " : "return "; };
    EXPECT_EQ(quiver->Children().size(), 2u);

    Arrow* first = pool.Rent();
    Arrow* second = pool.Rent();
    Arrow* third = pool.Rent();
    // The pool made two of them before onMade was set, yet they are reported too, each just before
    // its first rent.
    EXPECT_EQ(log, "made rent made rent made rent ");
    EXPECT_EQ(quiver->Children().size(), 3u);
    log.clear();
    // The first arrow is returned twice, but the log shows three returns, so the repetition has no
    // effect.
    for (Arrow* arrow : {second, first, first, third})
        pool.Return(arrow);
    EXPECT_EQ(log, "return return return ");
    // The third arrow would be next, being the last returned; as it is destroyed, the pool passes
    // over it.
    DestroyNow(third->Owner());
    EXPECT_EQ(pool.Rent(), first);
    EXPECT_EQ(first->flights, 2);
    EXPECT_EQ(pool.Rent(), second);
}

}  // namespace
}  // namespace engine
