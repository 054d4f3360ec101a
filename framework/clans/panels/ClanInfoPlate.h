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

// Fills the tabs at the side of the clans' window with facts about the player's clan, such as its place in the ranking
// and the number of unread messages.
class ClanInfoPlate : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Validate();  // shows the player's present clan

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
    engine::Ref<engine::Object> placeChangeIcon;
    // placeGameObject shows the clan's place. While players ask to join, moderators see clanRequestGameObject instead,
    // with the number of these players.
    engine::Ref<engine::Object> placeGameObject, clanRequestGameObject;
    Unread clanChat, worldChat;
    engine::Ref<ClanRequestController> clanRequestController;
    std::vector<engine::Ref<engine::Object>> clanObjects, noClanObjects;
    std::string shownClan;
    std::int64_t nextLook = 0;  // when the rankings may be loaded again, by TimeModule::ActualTime
};

}  // namespace framework
