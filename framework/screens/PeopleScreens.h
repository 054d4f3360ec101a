#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "foundation/Block.h"
#include "framework/screens/Fragment.h"
#include "framework/screens/FragmentOptions.h"

// The features for players and clans connect an IPlayerCoreState and an IClanStatus to the ScreensController.
namespace framework {
class Clan;
class ClanUser;

class IPlayerCoreState {
public:
    virtual ~IPlayerCoreState() = default;
    virtual bool Registered() const = 0;  // true: the local player has a public profile on the game's server
};

class IClanStatus {
public:
    virtual ~IClanStatus() = default;
    // The same as IPlayerCoreState::Registered: players without a public profile can't use the clans.
    virtual bool Registered() const = 0;
    virtual std::shared_ptr<const Clan> OwnClan() const = 0;
    // Finds a player as a member of his clan, for example to show his role there. Passes null if he isn't in a clan, or
    // if the clans' server doesn't answer.
    virtual void FindUser(const std::string& playerId,
                          foundation::Block<std::shared_ptr<const ClanUser>> onFound) const {
        onFound({});
    }
    virtual bool SupportsBattleEvents() const { return true; }
    virtual bool SupportsGlobalChat() const { return true; }
    virtual std::int64_t UnreadedMessageCount() const { return 0; }
    // Asks the server for news of the clan. Can be called in each frame, because it asks at most every few seconds.
    virtual void CheckCounters() const {}
};

enum class InfoType { Info, Users, Requests, Upgrades, Badges };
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

    const std::string& Title() const { return title; }  // a text key, or the text itself
    std::string TitleText() const;
    void SetTitle(std::string next);
    engine::Event<> OnTitleChanged;

    static bool InLandscapeOrientation();

private:
    std::string title;
};

// Passes a fragment its subject. The fragment's class also derives from About<PlayerSubject>, for example, and can use
// Subject from OnStart on.
template <class T>
class About {
public:
    T Subject;
};

struct PlayerSubject {
    std::string playerId;
    std::shared_ptr<const ClanUser> user;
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
    std::shared_ptr<const Clan> clan;
    foundation::Block<> onCreateOrUpdate, onClanDelete;
};

class PlayerRegisterPanelOptions : public PanelOptions {
public:
    foundation::Block<> RegistrationSuccessHandler, RegistrationCancelHandler;
};
class PVPArenaLeaguesPanelOptions;

}  // namespace framework
