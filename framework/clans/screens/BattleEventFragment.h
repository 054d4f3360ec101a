#pragma once

#include <string>
#include <vector>

#include "framework/clans/events/BattleEvent.h"
#include "framework/screens/PeopleScreens.h"

namespace engine {
class Button;
class Image;
class Text;
class Toggle;
}  // namespace engine

namespace framework {
class Rows;

class BattleEventFragment : public ClanFragment {
public:
    ClanFragmentKind Kind() const override { return ClanFragmentKind::BattleEvent; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void OpenClanFragment(const std::string& clanId);
    void OpenPlayerFragment(const ClanUserPtr& user);

private:
    static framework::BattleEvent* BattleEvent();  // null if this game has no events
    void LoadingRatingData();
    void OnTick();
    void ShowWords(const std::string& title, const std::string& text);
    engine::Task<> OpenClan(std::string clanId);
    engine::Task<> OpenPlayer(ClanUserPtr user);
    engine::Task<> TakeTopReward();

    engine::Ref<engine::Text> title, text, time, place, own;
    engine::Ref<engine::Object> placeLine, ownLine, guide, tabs;
    engine::Ref<engine::Toggle> clansTab, heroesTab;
    engine::Ref<engine::Button> fight, reward, topReward;
    engine::Ref<engine::Image> chest;
    engine::Ref<Rows> clans, heroes;
    std::vector<std::string> clanIds;
    std::vector<ClanUserPtr> users;
};

}  // namespace framework
