#pragma once

#include <string>
#include <vector>

namespace engine {
class Archive;
}

namespace framework::zelk {

// Regular expressions that recognise bonus codes, and links that contain one.
class BonusCodePatternsConfig {
public:
    void Describe(engine::Archive& archive);

    std::string CodeKey = "code";  // the name of the group that contains the code, in BonusLinkPatterns
    std::vector<std::string> BonusLinkPatterns, BonusCodePatterns;
    std::vector<std::string> PromoCodes;  // accepted even if they don't match a pattern
};

// The secret that signs requests isn't here: engine::Secrets keeps it under the name "backend".
class Configuration {
public:
    void Describe(engine::Archive& archive);

    std::string Version;
    std::string ApiUrl = "local://backend";
    std::string ApiKey;
    bool VerboseLogging = false;
    std::string UrlScheme;  // the scheme of links that open the game
    bool VersionCheckOnResume = false;
    bool ForceFilesCheck = true;
    bool WorkWithoutInternet = true;  // true: the game starts even if the launch check fails
    // True: downloaded files with FilesToEncryptExtensions are stored with a checksum, so that nobody can edit them by
    // hand.
    bool EncryptFiles = true;
    std::string ConfigName = "zelk_defaults.json";
    std::vector<std::string> FilesToEncryptExtensions = {".json"};
    BonusCodePatternsConfig PatternsConfig;
};

}  // namespace framework::zelk
