#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"

namespace game {

// Bundles are groups of records that can be updated together after a release.
struct BundleKeys {
    static constexpr std::string_view quests = "quests";
};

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

class BundleUtils {
public:
    static void Init();

    // Returns null if Init has loaded no such record of this class.
    template <class T>
    static engine::Asset<T> GetAsset(std::string_view assetKey) {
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
    static std::filesystem::path GetAssetBundlePath(std::string_view bundleName);
    static void ClearLoadedBundles();

private:
    static engine::Asset<engine::Record> Find(std::string_view assetKey);
    static engine::Asset<engine::Record> Load(std::string_view bundleName, std::string_view fileName);
};

}  // namespace game
