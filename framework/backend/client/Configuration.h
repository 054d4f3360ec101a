#pragma once

#include <string>
#include <vector>

namespace engine {
class Archive;
}

namespace framework::zelk {

// Codes and links that the game takes for bonus codes, as regular expressions.
class BonusCodePatternsConfig {
public:
    void Describe(engine::Archive& archive);

    std::string CodeKey = "code";  // the group that holds the code of a link
    std::vector<std::string> BonusLinkPatterns, BonusCodePatterns;
    std::vector<std::string> PromoCodes;  // accepted whatever the patterns say
};

// How the game talks to the maker's backend. The secret by which both sign is the setting "backend".
class Configuration {
public:
    void Describe(engine::Archive& archive);

    std::string Version;                     // of the client
    std::string ApiUrl = "local://backend";  // of the backend
    std::string ApiKey;                      // by which the backend knows the application
    bool VerboseLogging = false;
    std::string UrlScheme;  // of links that open the game
    bool VersionCheckOnResume = false;
    bool ForceFilesCheck = true;
    bool WorkWithoutInternet = true;  // a failed launch check does not keep the game from starting
    bool EncryptFiles = true;         // downloaded parameters are not left in the open
    std::string ConfigName = "zelk_defaults.json";
    std::vector<std::string> FilesToEncryptExtensions = {".json"};
    BonusCodePatternsConfig PatternsConfig;
};

}  // namespace framework::zelk
