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

// How the case of a text's letters is changed.
enum class Modificator { DontModify, ToUpper, ToLower, ToUpperFirst, ToTitle };

class LocalizationFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    bool FixCurrentLanguageOnStartup = true;
    std::string ParamsFileName = "localization_defaults.json";
    framework::LanguagesContainer LanguagesContainer;
};

enum class UpdateFrequency { Always, Never, Daily, Weekly, Monthly, OnlyOnce, EveryOtherDay };

class LocalizationFeatureDefaultsConfig {
public:
    void Describe(engine::Archive& archive);

    bool EnableLanguageButtonInSettings = false;
    bool UpdateLocalizationOnStartup = false, ForceUpdateLocalization = false;
    UpdateFrequency LocalizationUpdateFrequency = UpdateFrequency::Daily;
};

// The texts are in engine::TextTable.
class LocalizationFeature : public Feature {
public:
    explicit LocalizationFeature(const LocalizationFeatureConfig& config);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    // Fills the text's placeholders with the parameters: Get("PLURAL_DAYS", {days}). A key without a text is returned
    // unchanged. An empty language is the player's own.
    std::string Get(std::string_view key, Modificator modificator = Modificator::DontModify,
                    std::string_view language = {}) const;
    std::string Get(std::string_view key, std::initializer_list<engine::TextValue> parameters,
                    Modificator modificator = Modificator::DontModify, std::string_view language = {}) const;
    bool HasTranslation(std::string_view key) const;
    engine::Event<> OnLocalizeEvent;  // raised when the language or the texts have changed

    const std::string& CurrentLanguageCode() const;
    // The choice is remembered for the next starts.
    void SetCurrentLanguageCode(const std::string& code);
    std::vector<std::string> GetActiveLanguageCodeList() const;  // the enabled languages that all text sources have
    std::string GetApplicationName(std::string_view language = {}) const;  // empty: the player's language
    // If only some text sources have the current language, switches to the first enabled language of the first source.
    void FixCurrentLanguage();

    const LocalizationFeatureConfig& Config() const { return config; }
    bool EnableLanguageButtonInSettings() const { return params.EnableLanguageButtonInSettings; }

    static bool MayUpdate(const engine::TextSource& source, UpdateFrequency frequency);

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
