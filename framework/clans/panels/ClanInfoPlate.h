#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "framework/clans/Clan.h"

namespace engine {
class Text;
}

namespace framework {
class ClanRequestController;

// What the player sees of his clan from everywhere in its window: who it is, where it stands, and what waits for him.
class ClanInfoPlate : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Validate();  // shows how he stands to it now

private:
    struct Unread {
        void Show(std::int64_t count) const;

        engine::Ref<engine::Object> mark;
        engine::Ref<engine::Text> amount;
    };

    void UpdateViews(const Clan& clan);
    void ShowUnread();
    void ShowPlayersPlace(const std::string& place);
    engine::Task<> LoadPlaces();

    engine::Ref<engine::Text> nameText, scoreText, placeText, playerPlaceText, playerTopText, requestCountText;
    engine::Ref<engine::Object> placeChangeIcon;                         // higher than yesterday
    engine::Ref<engine::Object> placeGameObject, clanRequestGameObject;  // or how many ask to join, in its place
    Unread clanChat, worldChat;
    engine::Ref<ClanRequestController> clanRequestController;
    std::vector<engine::Ref<engine::Object>> clanObjects, noClanObjects;  // shown to members, and to all others
    std::string shownClan;
    std::int64_t nextLook = 0;  // at the top lists, Unix seconds
};

}  // namespace framework
