#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "foundation/Block.h"
#include "framework/screens/Fragment.h"
#include "framework/screens/FragmentOptions.h"

// What the screens of players and clans stand on. Those who know players and clans tell it to the ScreensController.
namespace framework {
class Clan;
class ClanUser;

class IPlayerCoreState {
public:
    virtual ~IPlayerCoreState() = default;
    virtual bool Registered() const = 0;  // the local player has a profile on the game's server
};

class IClanStatus {
public:
    virtual ~IClanStatus() = default;
    virtual bool Registered() const = 0;                      // the local player may see the clans
    virtual std::shared_ptr<const Clan> OwnClan() const = 0;  // none: he is in no clan
    // What a player's clan knows of him; none: he is in none, or the clans don't answer.
    virtual void FindUser(const std::string& playerId,
                          foundation::Block<std::shared_ptr<const ClanUser>> onFound) const {
        onFound({});
    }
    virtual bool SupportsBattleEvents() const { return true; }
    virtual bool SupportsGlobalChat() const { return true; }
    virtual std::int64_t UnreadedMessageCount() const { return 0; }
    virtual void CheckCounters() const {}  // whoever shows them says so, as often as he likes
};

enum class InfoType { Info, Users, Requests, Upgrades, Badges };  // the pages of a clan
enum class TopTargetType { Clans, Players };
enum class TopType { Local, World, Recommendations };

class PlayerFragment : public Fragment {
public:
    virtual PlayerFragmentKind Kind() const = 0;
    int FragmentId() const override { return FragmentKindUtils::GetFragmentId(Kind()); }
};

class ClanFragment : public Fragment {
public:
    virtual ClanFragmentKind Kind() const = 0;
    int FragmentId() const override { return FragmentKindUtils::GetFragmentId(Kind()); }

    void Describe(engine::Archive& archive) override;

    const std::string& Title() const { return title; }  // above the page: a key, or a finished text
    std::string TitleText() const;
    void SetTitle(std::string next);
    engine::Event<> OnTitleChanged;

    static bool InLandscapeOrientation();  // how the player holds the device

private:
    std::string title;
};

// What a fragment is about: its class derives from About<PlayerSubject>, too, and finds the subject in OnStart.
template <class T>
class About {
public:
    T Subject;
};

struct PlayerSubject {
    std::string playerId;
    std::shared_ptr<const ClanUser> user;  // what his clan knows of him, if he was found there
    std::shared_ptr<const Clan> clan;
};
struct ClanSubject {
    std::shared_ptr<const Clan> clan;
    InfoType page = InfoType::Info;
};
struct TopSubject {
    TopTargetType target = TopTargetType::Clans;
    TopType type = TopType::Local;
};
struct ClanEditSubject {
    std::shared_ptr<const Clan> clan;  // none: a new one, or his own
    foundation::Block<> onCreateOrUpdate, onClanDelete;
};

class PlayerRegisterPanelOptions : public PanelOptions {
public:
    foundation::Block<> RegistrationSuccessHandler, RegistrationCancelHandler;
};
class PVPArenaLeaguesPanelOptions;

}  // namespace framework
