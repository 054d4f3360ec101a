#include "framework/backend/client/Configuration.h"

#include "engine/base/Archive.h"

namespace framework::zelk {

void BonusCodePatternsConfig::Describe(engine::Archive& archive) {
    archive("codeKey", CodeKey)("bonusLinkPatterns", BonusLinkPatterns)("bonusCodePatterns", BonusCodePatterns);
    archive("promoCodes", PromoCodes);
}

void Configuration::Describe(engine::Archive& archive) {
    archive("version", Version)("apiUrl", ApiUrl)("apiKey", ApiKey)("verboseLogging", VerboseLogging);
    archive("urlScheme", UrlScheme)("versionCheckOnResume", VersionCheckOnResume)("forceFilesCheck", ForceFilesCheck);
    archive("workWithoutInternet", WorkWithoutInternet)("encryptionFiles", EncryptFiles)("configName", ConfigName);
    archive("encryptionFilesExtensions", FilesToEncryptExtensions)("patternsConfig", PatternsConfig);
}

}  // namespace framework::zelk
