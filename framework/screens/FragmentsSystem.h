#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/objects/Object.h"
#include "framework/screens/Fragment.h"
#include "framework/screens/FragmentOptions.h"
#include "framework/screens/PeopleScreens.h"
#include "framework/uikit/Window.h"

namespace engine {
class Archive;
}

namespace framework {
class FragmentsController;
class FragmentsSystemFactory;

// Finds the template of a custom fragment by its key: "menu/BattleHistory" for "battle_history".
class ICustomFragmentProvider {
public:
    virtual ~ICustomFragmentProvider() = default;
    virtual std::string GetCustomFragment(const std::string& fragmentKey) const = 0;
};

class ExternalFragments : public ICustomFragmentProvider {
public:
    void Describe(engine::Archive& archive);

    std::string GetFragmentWithKey(const std::string& key) const { return GetCustomFragment(key); }
    std::string GetCustomFragment(const std::string& fragmentKey) const override;

private:
    std::map<std::string, std::string> customFragments;
};

class IDataInjectingFragment {
public:
    virtual ~IDataInjectingFragment() = default;
    virtual void Inject(const std::map<std::string, std::any>& data) = 0;
};

// For each kind of fragment that the game has, its template in screens/. The keys are the kinds' names.
struct FragmentTemplates {
    std::map<std::string, std::string> CoreFragments, PlayerFragments, ClanFragments;
};

class FragmentsSystem {
public:
    using Options = std::shared_ptr<const FragmentOptions>;

    FragmentsSystem(FragmentsController& controller, const FragmentsSystemFactory& factory);

    // Opens a template from screens/. The caller must set the fragment's fields right after this call, before its
    // OnStart.
    template <class T = Fragment>
    T& Show(const std::string& name, Options options = {}) {
        T& fragment = Window::Open<T>(name, Root());
        Add(fragment, std::move(options));
        return fragment;
    }

    // Does nothing if the game has no template for this kind, or if this kind must be opened with its own function
    // below.
    void ShowFragment(CoreFragmentKind kind, Options options = {});
    void ShowFragment(PlayerFragmentKind kind, Options options = {});
    void ShowFragment(ClanFragmentKind kind, Options options = {});
    void ShowCustomFragment(const std::string& fragmentKey, std::shared_ptr<const CustomFragmentOptions> options = {});
    bool CloseCurrentFragment();
    bool Has(ClanFragmentKind kind) const;

    void ShowSettings(Options options = {});
    void ShowDevMode(Options options = {});
    void ShowLanguages(Options options = {});
    void ShowPVPArena(Options options = {});
    void ShowEvents(Options options = {});
    void ShowBattlePass(Options options = {});
    void ShowQuests(Options options = {});
    void ShowLuckyWheel(Options options = {});
    void ShowPlayerInfo(const std::string& playerId, Options options = {});
    void ShowPlayerInfo(const std::string& playerId, std::shared_ptr<const ClanUser> user,
                        std::shared_ptr<const Clan> clan, Options options = {});
    void ShowPlayerEdit(Options options = {});
    void ShowClanInfo(std::shared_ptr<const Clan> clan, InfoType page, Options options = {});
    void ShowCurrentUserClanUpgrades(Options options = {});
    void ShowClanTop(TopTargetType target, TopType type, Options options = {});
    void ShowClanEdit(foundation::Block<> onCreateOrUpdate, foundation::Block<> onClanDelete);
    // `clan` has no effect: the player edits his own clan, or a new one if he has none.
    void ShowClanEdit(std::shared_ptr<const Clan> clan, Options options = {});
    void ShowClanJoinRequests();
    void ShowResourceRequests();
    void ShowResourceTake();
    void ShowSupport(Options options = {});
    void ShowInvites(Options options = {});
    void ShowPlayerBadges(Options options = {});
    void ShowGames(Options options = {});
    void ShowGlobalChatIntroduction(Options options = {});
    void ShowBattleEvent();

    void AddCustomFragmentProvider(std::shared_ptr<const ICustomFragmentProvider> provider);
    void RemoveCustomFragmentProvider(const std::shared_ptr<const ICustomFragmentProvider>& provider);

private:
    engine::Object* Root() const;
    engine::Object* RootOfClans() const;
    void Add(Fragment& fragment, Options options);
    template <class Kind>
    Fragment* ShowKind(Kind kind, Options options = {});
    template <class T, class Kind>
    void ShowAbout(T subject, Kind kind, Options options);

    const engine::Ref<FragmentsController> fragmentsController;
    const FragmentsSystemFactory& factory;
    std::vector<std::shared_ptr<const ICustomFragmentProvider>> customFragmentProviders;
};

class FragmentsSystemFactory {
public:
    FragmentsSystemFactory(const FragmentTemplates& templates,
                           std::shared_ptr<const ICustomFragmentProvider> coreExternalFragments);

    std::unique_ptr<FragmentsSystem> Create(FragmentsController& controller) const;

    // Raised for each new system, so that others can add their own fragments.
    engine::Event<FragmentsSystem&> FragmentsSystemBuilding;

    const FragmentTemplates& Templates;
    const IPlayerCoreState* Players = nullptr;  // Players and Clans are null until their features connect them
    const IClanStatus* Clans = nullptr;

private:
    const std::shared_ptr<const ICustomFragmentProvider> coreExternalFragments;
};

}  // namespace framework
