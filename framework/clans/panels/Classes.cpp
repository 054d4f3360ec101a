/*
 * Adds the component classes of the clans' panels to the engine's registry in a single chain of
 * calls. LoaderController is added under a name of its own, the others by type alone. The groups
 * roughly follow the folders: panels, tabs, cards, drops with events, perks, and widgets.
 * ClanPanel and LandingBaseController aren't in the lists, though classes derived from them are,
 * such as LandingClanPanel and ErrorController. GameSection is absent as well: it has pure virtual
 * methods, so no object of that exact class can exist.
 */
#include "framework/clans/panels/Classes.h"

#include "engine/base/Classes.h"
#include "framework/clans/panels/ClanInfoPlate.h"
#include "framework/clans/panels/ClansIntroductionController.h"
#include "framework/clans/panels/CloseKeyboardButtons.h"
#include "framework/clans/panels/ErrorController.h"
#include "framework/clans/panels/GlobalChatPanel.h"
#include "framework/clans/panels/HeaderController.h"
#include "framework/clans/panels/LandingClanPanel.h"
#include "framework/clans/panels/LoaderController.h"
#include "framework/clans/panels/NoClanController.h"
#include "framework/clans/panels/OpensClans.h"
#include "framework/clans/panels/PlayerInfoController.h"
#include "framework/clans/panels/TabBarController.h"
#include "framework/clans/panels/cards/CardActivityMark.h"
#include "framework/clans/panels/cards/Cards.h"
#include "framework/clans/panels/cards/CardsListController.h"
#include "framework/clans/panels/cards/GamesCardsSetup.h"
#include "framework/clans/panels/drops/ClanDropItemReceiver.h"
#include "framework/clans/panels/drops/ClanDropItemSystemInstaller.h"
#include "framework/clans/panels/drops/ClanDropItemViewBuilder.h"
#include "framework/clans/panels/events/BattleEventCard.h"
#include "framework/clans/panels/events/EventCardsContainer.h"
#include "framework/clans/panels/perks/PerkCellController.h"
#include "framework/clans/panels/perks/PerkIconView.h"
#include "framework/clans/panels/perks/PerkMarks.h"
#include "framework/clans/panels/perks/PerkView.h"
#include "framework/clans/panels/perks/PerksController.h"
#include "framework/clans/panels/perks/PerksResetAlertController.h"
#include "framework/clans/panels/perks/PerksScreenController.h"
#include "framework/clans/panels/widgets/BottomPanelController.h"
#include "framework/clans/panels/widgets/ButtonRaycastTargetSwitcher.h"
#include "framework/clans/panels/widgets/CircleAnimator.h"
#include "framework/clans/panels/widgets/ClanBlockMarkController.h"
#include "framework/clans/panels/widgets/ClanBlockView.h"
#include "framework/clans/panels/widgets/ClanRequestController.h"
#include "framework/clans/panels/widgets/CountryTopView.h"
#include "framework/clans/panels/widgets/CustomDropdownItem.h"
#include "framework/clans/panels/widgets/EdgeAnchoredMark.h"
#include "framework/clans/panels/widgets/HintController.h"
#include "framework/clans/panels/widgets/InputFieldSelectionListener.h"
#include "framework/clans/panels/widgets/NewMessagesLineAnimator.h"
#include "framework/clans/panels/widgets/PhotoController.h"
#include "framework/clans/panels/widgets/PlayerClanIconController.h"
#include "framework/clans/panels/widgets/ProfileIconView.h"
#include "framework/clans/panels/widgets/PullToRefresh.h"
#include "framework/clans/panels/widgets/PullToRefreshLoader.h"
#include "framework/clans/panels/widgets/QNClansRotator.h"
#include "framework/clans/panels/widgets/RollableItem.h"
#include "framework/clans/panels/widgets/SimpleContentRolldown.h"
#include "framework/clans/panels/widgets/ToggledViews.h"
#include "framework/clans/panels/widgets/UniversalCustomDropdownSettings.h"

namespace framework {

// A new component for these panels needs two changes here: its header among the includes, and its
// type in one of the lists. The two don't match one to one, since a header can declare several
// components. CloseKeyboardButtons.h, for example, brings in both FixedCloseKeyboardButton and
// FloatingCloseKeyboardButton, and each has to be listed. The names within a group are roughly in
// alphabetical order, which makes a missing one easier to notice.
void RegisterClanPanels() {
    // The result of one Add is what the next Add is called on, so the whole registration is one
    // statement, and a new group belongs before the final semicolon. The string in the first Add
    // sets the registered name apart from the C++ name: code such as ClanPanel still refers to the
    // type as LoaderController, while the registry knows it as ClanLoaderController.
    engine::Classes::Get()
        .Add<LoaderController>("ClanLoaderController")  // the game has a class LoaderController, too
        .Add<ClanInfoPlate, ClansIntroductionController, ErrorController, FixedCloseKeyboardButton,
             FloatingCloseKeyboardButton, GlobalChatPanel, HeaderController, LandingClanPanel, NoClanController,
             OpensClans, PlayerInfoController>()
        .Add<ClanTabButton, ClanTopTabButton, GamesTabButton, GlobalChatTabButton, LeaguesTabButton, TabBarController,
             TabBarShadowController, TabButtonMark>()
        .Add<AllGamesCard, AppStoreCard, CardActivityMark, CardsListController, ClansCard, FlyHistoryCard, FriendsCard,
             GameCard, GameCenterCard, GamesCardsSetup, GlobalChatCard, GPlayAchievementsCard, GPlayLeaderboardCard,
             SocialFriendsCard, SupportCard>()
        .Add<BattleEventCard, ClanDropItemReceiver, ClanDropItemSystemInstaller, ClanDropItemViewBuilder,
             EventCardsContainer>()
        .Add<PerkCellController, PerkIconView, PerkMarkController, PerkSpawnController, PerkView, PerksController,
             PerksResetAlertController, PerksScreenController>()
        .Add<BottomPanelController, ButtonRaycastTargetSwitcher, CircleAnimator, CirclePullToRefreshLoader,
             ClanBlockMarkController, ClanBlockViewController, ClanPlateDataFoldController, ClanRequestController,
             CountryTopView, CustomDropdownItem, EdgeAnchoredMark, HintController, InputFieldSelectionListener,
             JoinRequestsGlareController, NewMessageLineItem, NewMessagesLineAnimator, PhotoController,
             PlayerClanIconController, ProfileIconView, PullToRefresh, PullToRefreshHandler, QNClansRotator,
             RollableItem, SimpleContentRolldown, ToggledLabel, ToggledObjectsGroup, UniversalCustomDropdownSettings>();
}

}  // namespace framework
