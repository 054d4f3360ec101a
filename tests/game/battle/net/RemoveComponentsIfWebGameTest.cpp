/*
 * Checks which components RemoveComponentsIfWebGame leaves on a map object, depending on the kind
 * of battle and on who plays the object's owner. LeftOn spawns an object and lists what remains
 * after two frames. The test asks for this offline, then in a duel without a room, and last in a
 * duel whose room has another device as its master.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/match/RoomClient.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Template.h"
#include "engine/rooms/RoomServer.h"
#include "game/battle/BattleManager.h"
#include "game/units/MapObject.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

// Returns which components stay on an object of the player `owner`. In duels, the particles are only for the device
// that plays the owner's side. The sound is only for duels.
std::string LeftOn(engine::Stage& stage, int owner) {
    const auto source = engine::Template::Read(engine::Json::parse(R"({"components": [
        {"type": "MapObject"}, {"type": "Particles"}, {"type": "SoundSource"}, {"type": "RemoveComponentsIfWebGame",
         "components": ["Particles"], "componentsOffline": ["SoundSource"]}]})"),
                                               "a map object");
    engine::Object* object = engine::Instantiate(&source->Root());
    // The owner is set before the first frame runs, because what has to go depends on him.
    object->Get<MapObject>()->PlayerId = owner;
    stage.Frames(2);
    std::string left;
    // Names are joined in the order of the components. The expected strings don't contain
    // RemoveComponentsIfWebGame, so it has to remove itself as well.
    for (const engine::Component* component : object->Components())
        left.append(component->ClassName()).append(" ");
    return left;
}

engine::RoomClient& EnterLobby(engine::Stage& stage, engine::RoomServer& server) {
    // Two stages live side by side in this test. The stage's app must be the current one before
    // RoomClient::Get is called, so that the client belongs to this stage.
    stage.app->MakeCurrent();
    engine::RoomClient& rooms = engine::RoomClient::Get();
    rooms.local = &server;
    rooms.Connect("local://rooms", "1");
    // Each request gets two frames to be answered before the next one builds on it.
    stage.Frames(2);
    rooms.JoinLobby("Custom");
    stage.Frames(2);
    return rooms;
}

TEST(RemoveComponentsIfWebGameTest, EachDeviceKeepsOnlyTheComponentsThatItNeeds) {
    Battlefield alone;
    EXPECT_EQ(LeftOn(alone.stage, 1), "MapObject Particles ");

    Battlefield field(3, {}, {.NetGame = true});
    // Side 2 belongs to the computer, so the device that plays it can change when a room is
    // joined.
    BattleManager::Players()[2]->PlayerType = PlayerType::AI;
    const std::string played = "MapObject Particles SoundSource ", shown = "MapObject SoundSource ";
    EXPECT_EQ(LeftOn(field.stage, 0), played);
    EXPECT_EQ(LeftOn(field.stage, 1), shown);
    EXPECT_EQ(LeftOn(field.stage, 2), played) << "somebody must play for the computer";

    engine::RoomServer server([] { return 0.0; });
    engine::Stage master;
    // The first stage creates the room and so becomes its master. The field joins afterwards as a
    // guest, which moves side 2 to the other device but leaves side 0 here.
    EnterLobby(master, server).Create("castle", {});
    master.Frames(2);
    EnterLobby(field.stage, server).Join("castle");
    field.stage.Frames(2);
    EXPECT_EQ(LeftOn(field.stage, 2), shown) << "the room's master plays for it";
    EXPECT_EQ(LeftOn(field.stage, 0), played);
}

}  // namespace
}  // namespace game
