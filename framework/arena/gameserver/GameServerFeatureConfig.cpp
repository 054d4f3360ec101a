#include "framework/arena/gameserver/GameServerFeatureConfig.h"

#include "framework/core/PredefinedIconsContainer.h"
#include "framework/views/CountriesContainer.h"

namespace framework {

void ProfileConfiguration::Describe(engine::Archive& archive) {
    archive("profileIcons", profileIcons)("countries", countries);
}

void GameServerFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("paramsFileName", paramsFileName)("profileConfiguration", profileConfiguration);
}

}  // namespace framework
