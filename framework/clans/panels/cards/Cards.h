#pragma once

#include "engine/objects/Component.h"
#include "framework/marketing/games/BannerData.h"

namespace engine {
class Image;
class Object;
class Text;
}  // namespace engine

namespace framework {
class CardActivityMark;
class FragmentsSystem;
class QNGamesFeature;

// A card in the row that players without a clan see at the bottom of the clans' window (CardsListController).
class BaseCard : public engine::Component {
public:
    void OnStart() override;

    void Inject(framework::FragmentsSystem* system) { fragmentsSystem = system; }
    CardActivityMark* Mark() const;  // null if the card never has news

    virtual void OnClick() = 0;
    virtual void CheckForUpdates() {}

protected:
    framework::FragmentsSystem& System() const { return *fragmentsSystem; }

private:
    framework::FragmentsSystem* fragmentsSystem = nullptr;
};

class ClansCard : public BaseCard {
public:
    void OnStart() override;
    void OnClick() override;
    void CheckForUpdates() override;
};

class FriendsCard : public BaseCard {
public:
    void OnStart() override;
    void OnClick() override;
    void CheckForUpdates() override;

private:
    engine::Task<> Count();
};

class SupportCard : public BaseCard {
public:
    void OnClick() override;
};

class AllGamesCard : public BaseCard {
public:
    void OnClick() override;
};

class AppStoreCard : public BaseCard {
public:
    void OnStart() override;
    void OnClick() override;
};

// Cards that have no function yet: a tap does nothing. They are hidden, except for those of GPlay if the configuration
// enables them.
class MissingCard : public BaseCard {
public:
    void OnStart() override;
    void OnClick() override;
};
class GPlayAchievementsCard : public MissingCard {
public:
    void OnStart() override;
};
class GPlayLeaderboardCard : public GPlayAchievementsCard {};
class GameCenterCard : public MissingCard {};
class GlobalChatCard : public MissingCard {};
class SocialFriendsCard : public MissingCard {};
class FlyHistoryCard : public MissingCard {};

class GameCard : public BaseCard {
public:
    void Describe(engine::Archive& archive) override;
    void OnClick() override;

    void SetData(const BannerData& banner, QNGamesFeature& games);

    engine::Ref<engine::Text> title;
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Object> loader;

private:
    engine::Task<> Load(QNGamesFeature& games);

    BannerData bannerData;
};

}  // namespace framework
