/*
 * Builds the modules of the networks that only hold configuration. The base class is constructed
 * first, so Enabled and Read can already be used while the members are initialised. Most
 * identifiers therefore stay empty when the network is disabled.
 */
#include "framework/marketing/ads/PlaceholderNetModules.h"

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "framework/marketing/ads/Distribution.h"

namespace framework {

using engine::JsonView;

EngineAdsNetModule::EngineAdsNetModule(JsonView section)
    : PlaceholderNetModule(section, Constants::EngineAdsKey), advertiseId(Read(section, "engad_and_ad_id")) {}

// The key comes from the common settings, not from the network's own section.
ApplovinAdsNetModule::ApplovinAdsNetModule(JsonView section, const AdsSettings& settings)
    : PlaceholderNetModule(section, Constants::ApplovinAdsKey), sdkKey(Enabled() ? settings.applovinSdkKey : "") {}

IronSrcOfferwallBehaviour* IronSrcOfferwallBehaviour::Build() {
    engine::Object* object = engine::NewObject("IronSrcOfferwall");
    // Keeps the object alive when the scene changes.
    engine::Scenes::Get().Survive(object);
    return object->Add<IronSrcOfferwallBehaviour>();
}

// The scene object is built only for an enabled network; otherwise timerBehaviour is null.
IronSrcAdsNetModule::IronSrcAdsNetModule(JsonView section)
    : PlaceholderNetModule(section, Constants::IronSrcAdsKey),
      appkey(Read(section, "app_key")),
      timerBehaviour(Enabled() ? IronSrcOfferwallBehaviour::Build() : nullptr) {}

GoogleAdsNetModule::GoogleAdsNetModule(JsonView section)
    : PlaceholderNetModule(section, Constants::GoogleAdsKey),
      appId(Read(section, "android_app_id")),
      rewardedAdUnitId(Read(section, "android_reward_ad_unit_id")),
      interstitialAdUnitId(Read(section, "android_interstitial_ad_unit_id")) {}

// These two identifiers are read directly, so they are filled even if the network is disabled.
HuaweiAdsNetModule::HuaweiAdsNetModule(JsonView section)
    : PlaceholderNetModule(section, Constants::HuaweiAdsKey),
      rewardedId(section["rewarded_placement_id"].Text()),
      interstitialId(section["interstitial_placement_id"].Text()) {}

MetaAdsNetModule::MetaAdsNetModule(JsonView section)
    : PlaceholderNetModule(section, Constants::MetaAdsKey),
      rewardedPlacementId(Read(section, "rewarded_placement_id_android")),
      interstitialPlacementId(Read(section, "interstitial_placement_id_android")) {}

}  // namespace framework
