/*
 * Checks in which order the broker delivers messages while its listeners come, go and publish, and
 * that a handler gets only records of its own type. The listeners write their name and a sign for
 * the pause to one shared log, so the text of the log shows who heard what and when.
 */
#include <gtest/gtest.h>

#include "engine/core/Broker.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "foundation/Block.h"
#include "game/common/GameMessages.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

class Listener : public engine::Component {
public:
    // Writes to the log before it reacts, so that the entry stands before those of messages
    // published in the reaction.
    void Hear(const PauseGameMsg& message) {
        log->append(name).append(message.IsPause ? "+ " : "- ");
        react(message.IsPause);
    }

    std::string name;
    std::string* log = nullptr;
    // Left empty by most listeners; Hear calls it regardless.
    foundation::Block<bool> react;
};

class GameMessagesTest : public testing::Test {
protected:
    Listener& Add(const std::string& name) {
        auto& listener = *engine::NewObject(name)->Add<Listener>();
        listener.name = name;
        listener.log = &log;
        engine::Broker::Get().Connect(&listener, MessageID::PauseGame, &Listener::Hear);
        return listener;
    }

    engine::Stage stage;
    std::string log;
};

TEST_F(GameMessagesTest, ListenersMayJoinPublishAndEndDuringAMessage) {
    Listener& first = Add("first");
    Listener& dying = Add("dying");
    Add("last");
    first.react = [&](bool isPause) {
        // The inner message reaches this listener too. Without this line it would react again and
        // publish without end.
        first.react = nullptr;
        Add("new");
        engine::DestroyNow(dying.Owner());
        Publish(PauseGameMsg(!isPause));
    };
    Publish(PauseGameMsg(true));
    // The inner message reaches "new", which joined before it was published. The outer one had
    // already begun, so it goes on to "last" alone and skips both "new" and the destroyed "dying".
    EXPECT_EQ(log, "first+ first- last- new- last+ ") << "the inner message is over before the outer one goes on";
    log.clear();
    Publish(PauseGameMsg(true));
    EXPECT_EQ(log, "first+ last+ new+ ");
}

TEST_F(GameMessagesTest, ListenersGetOnlyTheirKindOfMessage) {
    Add("a");
    Publish(EmptyMsg(MessageID::GameOver));
    // Has the id of a pause but isn't a PauseGameMsg, so Hear must not be called with it.
    Publish(EmptyMsg(MessageID::PauseGame));
    EXPECT_EQ(log, "") << "a record that does not belong to its name is ignored";

    std::string all;
    // Add("b") also makes a second listener, hence "b+" in the log. The connection sees messages
    // of every kind, but only from now on: the two empty ones above are missing from the result.
    engine::Broker::Get().onPublished.Connect(
        &Add("b"), [&](const engine::Message& message) { all += std::to_string(message.Id()) + " "; });
    Publish(HighLightPlaceToBuildMsg(-1, false));
    Publish(PauseGameMsg(true));
    EXPECT_EQ(all, "16 17 ");
    EXPECT_EQ(log, "a+ b+ ");
}

}  // namespace
}  // namespace game
