/*
 * Holds the data of one leader, the row that shows it and the alert with the list, which
 * LobbyScreen opens over itself. LoadData is a coroutine, so it can wait for the data while the
 * alert is on screen.
 */
#pragma once

#include <string>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {
class Rows;
}

namespace game {

struct Leader {
    int place = 0, points = 0;
    std::string id, nick, icon;
};

class PlayerInfoLeader : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Show(const Leader& leader);

private:
    engine::Ref<engine::Text> playerPlace, scoreText, playerName;
    engine::Ref<engine::Image> iconView;
    engine::Ref<engine::Object> selectedBackground, selectedMark;
};

class LeaderListAlert : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Task<> LoadData();

    engine::Ref<framework::Rows> leaderListContent;
};

}  // namespace game
