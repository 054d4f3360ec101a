#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "engine/language/LetterCase.h"
#include "engine/language/TextValue.h"
#include "framework/core/LanguagesContainer.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"

namespace engine {
class TextSource;
}

namespace framework {

enum class Modificator { DontModify, ToUpper, ToLower, ToUpperFirst, ToTitle };  // of a text's letters

class LocalizationFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    bool FixCurrentLanguageOnStartup = true;
    std::string ParamsFileName = "localization_defaults.json";
    framework::LanguagesContainer LanguagesContainer;
};

enum class UpdateFrequency { Always, Never, Daily, Weekly, Monthly, OnlyOnce, EveryOtherDay };

// How the framework wants its texts, as a server may change it.
class LocalizationFeatureDefaultsConfig {
public:
    void Describe(engine::Archive& archive);

    bool EnableLanguageButtonInSettings = false;
    bool UpdateLocalizationOnStartup = false, ForceUpdateLocalization = false;
    UpdateFrequency LocalizationUpdateFrequency = UpdateFrequency::Daily;
};

// Keeps the languages of all texts in step, and brings newer texts when the game starts. The texts themselves are in
// engine::TextTable.
class LocalizationFeature : public Feature {
public:
    explicit LocalizationFeature(const LocalizationFeatureConfig& config);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    // The text of a key, in the player's language unless another one is named. Places in it take the parameters:
    // Get("DAYS_LEFT", {days}). A key without a text is given back as it is.
    std::string Get(std::string_view key, Modificator modificator = Modificator::DontModify,
                    std::string_view language = {}) const;
    std::string Get(std::string_view key, std::initializer_list<engine::TextValue> parameters,
                    Modificator modificator = Modificator::DontModify, std::string_view language = {}) const;
    bool HasTranslation(std::string_view key) const;
    engine::Event<> OnLocalizeEvent;  // texts must be written again: another language, or new texts

    const std::string& CurrentLanguageCode() const;
    void SetCurrentLanguageCode(const std::string& code);        // the player's choice, also for the next starts
    std::vector<std::string> GetActiveLanguageCodeList() const;  // those in which every text can be read
    std::string GetApplicationName(std::string_view language = {}) const;  // empty: in the player's
    void FixCurrentLanguage();  // a language that only some sources have gives way to one for all

    const LocalizationFeatureConfig& Config() const { return config; }
    bool EnableLanguageButtonInSettings() const { return params.EnableLanguageButtonInSettings; }

    static bool MayUpdate(const engine::TextSource& source, UpdateFrequency frequency);  // is it time to ask for more?

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void ReadParams();
    engine::Task<> UpdateLanguages();

    const LocalizationFeatureConfig config;
    LocalizationFeatureDefaultsConfig params;
    engine::Subscription changes;
};

}  // namespace framework
