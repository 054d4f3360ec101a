#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "foundation/NativeUtils.h"
#include "foundation/Protected.h"
#include "framework/core/AppEvents.h"
#include "framework/core/CoreParams.h"
#include "framework/core/CrystalOrders.h"
#include "framework/core/SpritePack.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace framework {
class IAnalyticsAdapter;
class IGameAdapter;

class CoreDefaultsFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::string configName = "core_defaults.json";
    SpritePack softCurrencyIconPack, hardCurrencyIconPack, scoreIconPack;
    SubscriptionSpritesContainer subscriptionSprites;
};

// What the whole framework needs: the application's links and intervals, the icons of its currencies, the player's
// sessions, and access to the game.
class CoreDefaultsFeature : public Feature, public ICoreSaveable, public IAppResumeListener {
public:
    CoreDefaultsFeature(const CoreDefaultsFeatureConfig& config, IAppEvents& appEvents);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    // A link is empty if there is no such page.
    const std::string& AppStoreLink() const { return params.appStoreLink; }
    const std::string& DevStoreId() const { return params.devStoreId; }
    const std::string& PrivacyUrl() const { return params.privacyUrl; }
    const std::string& TermsUrl() const { return params.termsUrl; }
    const std::string& PrivacyPartnersUrl() const { return params.privacyPartnersUrl; }
    const std::string& VkSupportLink() const { return params.vkSupportLink; }
    const std::string& SupportMail() const { return params.supportMail; }
    const std::string& SupportMailSubject() const { return params.supportMailSubject; }
    const std::string& DiscordLink() const { return params.discordLink; }
    const std::string& ShareLink() const;  // the page that players share; devices that are set to Russia have their own
    foundation::RateData RateData() const { return {params.appStoreLink}; }

    std::int64_t CloudSaveTime() const { return params.cloudSaveTime; }
    std::int64_t QnGamesTimeToLive() const { return params.qnGamesTimeToLive; }
    const std::vector<std::string>& Countries() const { return params.countries; }

    const SpritePack& SoftCurrencyIconPack() const { return config.softCurrencyIconPack; }
    const SpritePack& HardCurrencyIconPack() const { return config.hardCurrencyIconPack; }
    const SpritePack& ScoreIconPack() const { return config.scoreIconPack; }
    const SubscriptionSpritesContainer& SubscriptionSprites() const { return config.subscriptionSprites; }

    std::int64_t SessionsCount() const { return static_cast<std::int64_t>(sessionCount); }
    // The game's version when the player started it for the first time.
    const std::string& StartVersion() const { return startVersion; }

    // analytics: null if the game has none.
    void ConnectWithGame(IGameAdapter* game, IAnalyticsAdapter* analytics);
    void ConnectGameAdapter(IGameAdapter* game);
    void ConnectAnalyticsAdapter(IAnalyticsAdapter* analytics);
    bool GameConnected() const { return gameConnected; }
    IGameAdapter* GameAdapter() const { return gameAdapter; }  // null before ConnectWithGame
    IAnalyticsAdapter* AnalyticsAdapter() const { return analyticsAdapter; }
    std::string PlayerId() const;
    engine::Event<> OnGameConnectedToCore;  // raised once; check GameConnected if it may have happened already
    framework::CrystalOrders CrystalOrders;

    int Priority() const override { return AppEventPriority::CoreDefaults; }
    void OnAppResumed() override;

    std::string SaveKey() const override { return "crdfts"; }
    void DescribeState(engine::Archive& state) override;
    void StateRead(bool found) override;

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void CheckForNewSession();

    const CoreDefaultsFeatureConfig config;
    IAppEvents& appEvents;
    CoreParams params;
    foundation::PLong sessionCount = 1;
    std::string startVersion;
    IGameAdapter* gameAdapter = nullptr;
    IAnalyticsAdapter* analyticsAdapter = nullptr;
    bool gameConnected = false;
};

}  // namespace framework
