/*
 * Opens fragments by kind, by template name or by a custom key, and hands them to the
 * FragmentsController. The functions for single kinds lead to ShowKind, which looks up the
 * template, opens its window and calls Add; ShowAbout does the same and then passes the fragment
 * its subject. Custom keys go through the providers until one knows the template. The factory
 * supplies the templates and the clan state, and it prepares each new system with the core
 * provider before others can add theirs.
 */
#include "framework/screens/FragmentsSystem.h"

#include <algorithm>
#include <type_traits>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Enums.h"
#include "framework/screens/ClanPages.h"
#include "framework/screens/FragmentControls.h"
#include "framework/screens/FragmentsController.h"

namespace framework {

void ExternalFragments::Describe(engine::Archive& archive) { archive.Any(customFragments); }

// An empty result means that the key is unknown; ShowCustomFragment then asks the next provider.
std::string ExternalFragments::GetCustomFragment(const std::string& fragmentKey) const {
    const auto found = customFragments.find(fragmentKey);
    return found == customFragments.end() ? std::string() : found->second;
}

namespace {

const std::string* TemplateOf(const std::map<std::string, std::string>& templates, const std::string& kind) {
    const auto found = templates.find(kind);
    return found == templates.end() ? nullptr : &found->second;
}
// The enum chooses the map, so equal names don't clash: PlayerFragmentKind::Player finds "Player"
// in PlayerFragments, and ClanFragmentKind::Player finds "Player" in ClanFragments. Null means
// that the game has no such template.
const std::string* TemplateOf(const FragmentTemplates& all, CoreFragmentKind kind) {
    return TemplateOf(all.CoreFragments, engine::NameOf(kind));
}
const std::string* TemplateOf(const FragmentTemplates& all, PlayerFragmentKind kind) {
    return TemplateOf(all.PlayerFragments, engine::NameOf(kind));
}
const std::string* TemplateOf(const FragmentTemplates& all, ClanFragmentKind kind) {
    return TemplateOf(all.ClanFragments, engine::NameOf(kind));
}

}  // namespace

// The factory is kept by reference and must outlive the system. In return, a Clans pointer that is
// set later also reaches systems that already exist.
FragmentsSystem::FragmentsSystem(FragmentsController& controller, const FragmentsSystemFactory& factory)
    : fragmentsController(&controller), factory(factory) {}

engine::Object* FragmentsSystem::Root() const { return fragmentsController->Owner(); }

// Clan fragments open inside the page of ClanPages if the panel has one, otherwise directly in the
// panel like the others.
engine::Object* FragmentsSystem::RootOfClans() const {
    auto* controls = Root()->Get<FragmentControls>();
    return controls && controls->clanPages ? &controls->clanPages->Page() : Root();
}

// System and Options must be set first, since AddFragment already reads the options for the opaque
// background.
void FragmentsSystem::Add(Fragment& fragment, Options options) {
    fragment.System = this;
    fragment.Options = std::move(options);
    fragmentsController->AddFragment(fragment);
}

// Returns null and opens nothing if there is no template for the kind, so callers must check the
// result before they use it. The type of the kind, not its value, decides on the parent object.
template <class Kind>
Fragment* FragmentsSystem::ShowKind(Kind kind, Options options) {
    const std::string* name = TemplateOf(factory.Templates, kind);
    if (!name)
        return nullptr;
    const bool isOfClans = std::is_same_v<Kind, ClanFragmentKind>;
    auto& fragment = Window::Open<Fragment>(*name, isOfClans ? RootOfClans() : Root());
    Add(fragment, std::move(options));
    return &fragment;
}

// The cast also covers the null from ShowKind, so a missing template ends here quietly. A fragment
// that isn't an About<T> for this very subject type is still opened, but gets no subject. The
// subject arrives after AddFragment has run, so a fragment can't use it during that call.
template <class T, class Kind>
void FragmentsSystem::ShowAbout(T subject, Kind kind, Options options) {
    if (auto* about = dynamic_cast<About<T>*>(ShowKind(kind, std::move(options))))
        about->Subject = std::move(subject);
}

void FragmentsSystem::ShowFragment(CoreFragmentKind kind, Options options) { ShowKind(kind, std::move(options)); }

// PlayerFragmentKind::Player is ignored, because it needs a player's id; ShowPlayerInfo opens it.
void FragmentsSystem::ShowFragment(PlayerFragmentKind kind, Options options) {
    if (kind == PlayerFragmentKind::PlayerEdit)
        ShowPlayerEdit(std::move(options));
}

// Opens the kinds that need no further data. ClanTop gets default values, the local top of clans,
// while kinds such as ClanInfo are ignored because their subject would be missing. A new kind
// falls under `default` and won't open from here until it gets a case.
void FragmentsSystem::ShowFragment(ClanFragmentKind kind, Options options) {
    switch (kind) {
        case ClanFragmentKind::ClanTop:
            return ShowClanTop(TopTargetType::Clans, TopType::Local, std::move(options));
        case ClanFragmentKind::Invites:
        case ClanFragmentKind::GlobalChatIntroduce:
        case ClanFragmentKind::Games:
        case ClanFragmentKind::PlayerBadges:
            ShowKind(kind, std::move(options));
            return;
        default:
            return;
    }
}

void FragmentsSystem::ShowSettings(Options options) { ShowKind(CoreFragmentKind::Settings, std::move(options)); }
void FragmentsSystem::ShowDevMode(Options options) { ShowKind(CoreFragmentKind::DebugMode, std::move(options)); }
void FragmentsSystem::ShowLanguages(Options options) { ShowKind(CoreFragmentKind::Languages, std::move(options)); }
void FragmentsSystem::ShowPVPArena(Options options) { ShowKind(CoreFragmentKind::PVPArena, std::move(options)); }
void FragmentsSystem::ShowEvents(Options options) { ShowKind(CoreFragmentKind::Events, std::move(options)); }
void FragmentsSystem::ShowBattlePass(Options options) { ShowKind(CoreFragmentKind::BattlePass, std::move(options)); }
void FragmentsSystem::ShowLuckyWheel(Options options) { ShowKind(CoreFragmentKind::LuckyWheel, std::move(options)); }
void FragmentsSystem::ShowQuests(Options options) { ShowKind(CoreFragmentKind::Quests, std::move(options)); }

// With just an id, the player's own kind is used and the user and clan in the subject stay null.
// The overload below opens the clans' kind instead, which has a separate template and fragment id.
void FragmentsSystem::ShowPlayerInfo(const std::string& playerId, Options options) {
    ShowAbout(PlayerSubject{playerId, {}, {}}, PlayerFragmentKind::Player, std::move(options));
}

void FragmentsSystem::ShowPlayerInfo(const std::string& playerId, std::shared_ptr<const ClanUser> user,
                                     std::shared_ptr<const Clan> clan, Options options) {
    ShowAbout(PlayerSubject{playerId, std::move(user), std::move(clan)}, ClanFragmentKind::Player, std::move(options));
}

void FragmentsSystem::ShowPlayerEdit(Options options) { ShowKind(PlayerFragmentKind::PlayerEdit, std::move(options)); }

void FragmentsSystem::ShowClanInfo(std::shared_ptr<const Clan> clan, InfoType page, Options options) {
    ShowAbout(ClanSubject{std::move(clan), page}, ClanFragmentKind::ClanInfo, std::move(options));
}

// Clans is null until its feature is connected; until then the call does nothing.
void FragmentsSystem::ShowCurrentUserClanUpgrades(Options options) {
    if (factory.Clans)
        ShowClanInfo(factory.Clans->OwnClan(), InfoType::Upgrades, std::move(options));
}

void FragmentsSystem::ShowClanTop(TopTargetType target, TopType type, Options options) {
    ShowAbout(TopSubject{target, type}, ClanFragmentKind::ClanTop, std::move(options));
}

// Leaves the clan in the subject null and passes the two callbacks, whereas the other overload
// passes a clan and empty callbacks.
void FragmentsSystem::ShowClanEdit(foundation::Block<> onCreateOrUpdate, foundation::Block<> onClanDelete) {
    ShowAbout(ClanEditSubject{{}, std::move(onCreateOrUpdate), std::move(onClanDelete)}, ClanFragmentKind::ClanEdit,
              {});
}

void FragmentsSystem::ShowClanEdit(std::shared_ptr<const Clan> clan, Options options) {
    ShowAbout(ClanEditSubject{std::move(clan), {}, {}}, ClanFragmentKind::ClanEdit, std::move(options));
}

void FragmentsSystem::ShowClanJoinRequests() { ShowKind(ClanFragmentKind::ClanJoinRequests); }
void FragmentsSystem::ShowResourceRequests() { ShowKind(ClanFragmentKind::ResourceRequest); }
void FragmentsSystem::ShowResourceTake() { ShowKind(ClanFragmentKind::ResourceTake); }
void FragmentsSystem::ShowSupport(Options options) { ShowKind(ClanFragmentKind::Support, std::move(options)); }
void FragmentsSystem::ShowInvites(Options options) { ShowKind(ClanFragmentKind::Invites, std::move(options)); }
void FragmentsSystem::ShowPlayerBadges(Options options) {
    ShowKind(ClanFragmentKind::PlayerBadges, std::move(options));
}
void FragmentsSystem::ShowGames(Options options) { ShowKind(ClanFragmentKind::Games, std::move(options)); }
void FragmentsSystem::ShowGlobalChatIntroduction(Options options) {
    ShowKind(ClanFragmentKind::GlobalChatIntroduce, std::move(options));
}

void FragmentsSystem::ShowBattleEvent() {
    if (factory.Clans && factory.Clans->SupportsBattleEvents())
        ShowKind(ClanFragmentKind::BattleEvent);
}

// Providers are asked in the order in which they were added, and the first one with a template
// wins; a later provider can't replace its fragment. If none knows the key, nothing opens. The
// data is injected right after Show, and only into fragments that implement
// IDataInjectingFragment.
void FragmentsSystem::ShowCustomFragment(const std::string& fragmentKey,
                                         std::shared_ptr<const CustomFragmentOptions> options) {
    for (const auto& provider : customFragmentProviders)
        if (const std::string name = provider->GetCustomFragment(fragmentKey); !name.empty()) {
            auto& fragment = Show(name, options);
            if (auto* taker = dynamic_cast<IDataInjectingFragment*>(&fragment); taker && options)
                taker->Inject(options->Data);
            return;
        }
}

// False if no fragment was open or the controller no longer exists.
bool FragmentsSystem::CloseCurrentFragment() { return fragmentsController && fragmentsController->CloseCurrent(); }

// Tells whether a template is listed for the kind, not whether such a fragment is open.
bool FragmentsSystem::Has(ClanFragmentKind kind) const { return TemplateOf(factory.Templates, kind); }

void FragmentsSystem::AddCustomFragmentProvider(std::shared_ptr<const ICustomFragmentProvider> provider) {
    if (provider)
        customFragmentProviders.push_back(std::move(provider));
}

// Compares pointers, not contents, and removes one entry. A provider that was added twice must
// therefore be removed twice; an unknown one is ignored.
void FragmentsSystem::RemoveCustomFragmentProvider(const std::shared_ptr<const ICustomFragmentProvider>& provider) {
    const auto found = std::find(customFragmentProviders.begin(), customFragmentProviders.end(), provider);
    if (found != customFragmentProviders.end())
        customFragmentProviders.erase(found);
}

// Templates is a reference to the caller's object, which must live as long as the factory and its
// systems.
FragmentsSystemFactory::FragmentsSystemFactory(const FragmentTemplates& templates,
                                               std::shared_ptr<const ICustomFragmentProvider> coreExternalFragments)
    : Templates(templates), coreExternalFragments(std::move(coreExternalFragments)) {}

// The core provider is added before the event, so it is asked first and its keys take precedence
// over those that listeners add. Listeners receive the system before the caller does.
std::unique_ptr<FragmentsSystem> FragmentsSystemFactory::Create(FragmentsController& controller) const {
    auto system = std::make_unique<FragmentsSystem>(controller, *this);
    system->AddCustomFragmentProvider(coreExternalFragments);
    FragmentsSystemBuilding.Raise(*system);
    return system;
}

}  // namespace framework
