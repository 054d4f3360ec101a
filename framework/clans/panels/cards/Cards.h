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

// One card of the strip: a short way to somewhere.
class BaseCard : public engine::Component {
public:
    void OnStart() override;

    void Inject(framework::FragmentsSystem* system) { fragmentsSystem = system; }  // before it starts
    CardActivityMark* Mark() const;                                                // none: nothing ever waits behind it

    virtual void OnClick() = 0;
    virtual void CheckForUpdates() {}

protected:
    framework::FragmentsSystem& System() const { return *fragmentsSystem; }

private:
    framework::FragmentsSystem* fragmentsSystem = nullptr;
};

// The way to other clans, for who has none.
class ClansCard : public BaseCard {
public:
    void OnStart() override;
    void OnClick() override;
    void CheckForUpdates() override;
};

class FriendsCard : public BaseCard {  // counts the rewards that wait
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

class AllGamesCard : public BaseCard {  // those that found no place in the strip, too
public:
    void OnClick() override;
};

class AppStoreCard : public BaseCard {  // the makers' page
public:
    void OnStart() override;
    void OnClick() override;
};

// What the phone's games service or this game does not offer: its card is not there.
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

// Another game of the makers. It is marked until the player has looked at it.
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
