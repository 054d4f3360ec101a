#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"

namespace game {

// Records that the makers may deliver anew together, by the name of their bundle: content/records/quests/ or the
// downloaded archive "quests".
struct BundleKeys {
    static constexpr std::string_view quests = "quests";
};

// Their names. Only the quests come in a bundle of their own.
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

// Takes them out of their bundles once, when the game starts.
class BundleUtils {
public:
    static void Init();  // only the first call of a run counts

    template <class T>
    static engine::Asset<T> GetAsset(std::string_view assetKey) {  // none before Init, and when it is of another kind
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
    static std::filesystem::path GetAssetBundlePath(std::string_view bundleName);  // the download, if there is one
    static void ClearLoadedBundles();                                              // who holds a record keeps it

private:
    static engine::Asset<engine::Record> Find(std::string_view assetKey);
    static engine::Asset<engine::Record> Load(std::string_view bundleName, std::string_view fileName);
};

}  // namespace game
