/*
 * Checks that a Broker delivers a message to those who asked for its topic, at once and in the
 * call of Publish. Listeners come in three kinds: methods of an object, functions kept by a
 * subscription, and onPublished, which hears every message here.
 */
#include <gtest/gtest.h>
#include <memory>
#include <string>

#include "engine/core/App.h"
#include "engine/core/Broker.h"

namespace engine {
namespace {

enum class Topic { Gold = 3, Siege };

struct GoldMsg : Message {
    int Id() const override { return static_cast<int>(Topic::Gold); }
    int amount = 0;
};
// Has the same id as GoldMsg but another type. A listener chosen by the id alone would read an
// amount that isn't there.
struct RumourMsg : Message {
    int Id() const override { return static_cast<int>(Topic::Gold); }
};

struct Treasurer : Referable {
    void OnGold(const GoldMsg& message) { counted += message.amount; }
    int counted = 0;
};

TEST(BrokerTest, CarriesMessagesToThoseWhoAskedForThem) {
    App app;
    Broker& broker = Broker::Get();
    auto treasurer = std::make_unique<Treasurer>();
    broker.Connect(treasurer.get(), Topic::Gold, &Treasurer::OnGold);
    // The same method connected twice is called once, so 5 gold count as 5 and not as 10.
    broker.Connect(treasurer.get(), Topic::Gold, &Treasurer::OnGold);
    std::string log;
    const Subscription gossip = broker.Subscribe(Topic::Gold, [&](const Message&) { log += "gossip "; });
    const Subscription siege = broker.Subscribe(Topic::Siege, [&](const Message&) { log += "siege "; });
    const Subscription all = broker.onPublished.Subscribe([&](const Message&) { log += "all "; });

    GoldMsg gold;
    gold.amount = 5;
    broker.Publish(gold);
    EXPECT_EQ(treasurer->counted, 5);
    broker.Publish(RumourMsg());
    EXPECT_EQ(treasurer->counted, 5) << "a message of another kind, though of the same id";
    // Connect returns nothing that the treasurer would have to keep. Its end alone must stop the
    // calls, or the next message would reach a destroyed object.
    treasurer.reset();
    broker.Publish(gold);
    EXPECT_EQ(log, "gossip all gossip all gossip all ");
}

}  // namespace
}  // namespace engine
