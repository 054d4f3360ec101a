#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"

namespace game {

// Bundles are groups of records that can be updated together after a release. A bundle is either a folder such as
// content/records/quests/ or the downloaded archive "quests".
struct BundleKeys {
    static constexpr std::string_view quests = "quests";
};

// The names of records. Only the quests come in a bundle of their own.
struct AssetKeys {
    static constexpr std::string_view localizationConfig = "LocalizationSourcesConfig", airdropConfig = "AirDropConfig",
                                      effectsConfig = "EffectsConfig", propsConfig = "PropsConfig",
                                      poolConfig = "PoolConfig", menuConfig = "MenuConfig",
                                      routerConfig = "RouterConfig", tutorialConfig = "TutorialConfig",
                                      narrativeConfig = "NarrativeConfig", blueprintConfig = "BlueprintConfig",
                                      blueprintsConfig = "BlueprintsConfig", chestsConfig = "ChestsConfig",
                                      resourcesRequestConfig = "ResourcesRequestConfig", equipsConfig = "EquipsConfig",
                                      mapConfig = "MapConfig", paletteConfig = "PaletteConfig",
                                      perksConfig = "PerksConfig", portalConfig = "PortalConfig",
                                      deckHintConfig = "DeckHintConfig", versionUpgradeConfig = "VersionUpgradeConfig",
                                      locationBuilderConfig = "LocationBuilderConfig",
                                      autobattleConfig = "AutobattleConfig", arenaViewConfig = "ArenaViewConfig",
                                      arenaConfig = "ArenaConfig", questsConfig = "QuestsConfig";
};

// Loads records from bundles, once when the game starts.
class BundleUtils {
public:
    static void Init();  // does nothing after the first call

    template <class T>
    static engine::Asset<T> GetAsset(std::string_view assetKey) {  // null before Init, or for another class
        return std::dynamic_pointer_cast<const T>(Find(assetKey));
    }
    template <class T>
    static engine::Asset<T> GetAsset(std::string_view bundleKey, std::string_view assetKey) {
        return GetAssetFromBundleByName<T>(bundleKey, assetKey);
    }
    template <class T>
    static engine::Asset<T> GetAssetFromBundleByName(std::string_view bundleName, std::string_view fileName) {
        return std::dynamic_pointer_cast<const T>(Load(bundleName, fileName));
    }
    // Returns the path of the downloaded bundle, or of the shipped one if there is no download.
    static std::filesystem::path GetAssetBundlePath(std::string_view bundleName);
    static void ClearLoadedBundles();  // records that are still in use stay valid

private:
    static engine::Asset<engine::Record> Find(std::string_view assetKey);
    static engine::Asset<engine::Record> Load(std::string_view bundleName, std::string_view fileName);
};

}  // namespace game
