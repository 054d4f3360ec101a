/*
 * Connects the framework's feature system with engine::TextTable, which holds the texts and the
 * current language. Most methods only pass a question on to the table, and its change event is
 * raised again as OnLocalizeEvent. At the start the feature can repair the current language, then
 * reads its parameters, and with these decides whether to import newer texts. Neither unreadable
 * parameters nor a slow import makes the start fail.
 */
#include "framework/core/LocalizationFeature.h"

#include <algorithm>
#include <exception>
#include <memory>
#include <nlohmann/json.hpp>
#include <optional>

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"
#include "engine/language/Times.h"
#include "engine/translations/TextTable.h"
#include "foundation/DateUtils.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/core/features/IFeatureStorage.h"

namespace framework {

using engine::Clock;
using engine::TextSource;
using engine::TextTable;

void LocalizationFeatureConfig::Describe(engine::Archive& archive) {
    archive("FixCurrentLanguageOnStartup", FixCurrentLanguageOnStartup)("ParamsFileName", ParamsFileName);
    archive("LanguagesContainer", LanguagesContainer);
}

// These strings are the names in the data and differ in style from the members, so a member can be
// renamed without touching them.
void LocalizationFeatureDefaultsConfig::Describe(engine::Archive& archive) {
    archive("enable_language_button_in_settings", EnableLanguageButtonInSettings);
    archive("update_on_startup", UpdateLocalizationOnStartup)("force_update", ForceUpdateLocalization);
    archive("update_frequency", LocalizationUpdateFrequency);
}

LocalizationFeature::LocalizationFeature(const LocalizationFeatureConfig& config)
    : Feature(FeatureDependencyType::Localization, "Localization Feature"),
      config(config),
      changes(TextTable::Get().onChanged.Subscribe([this] { OnLocalizeEvent.Raise(); })) {}

std::string LocalizationFeature::Get(std::string_view key, Modificator modificator, std::string_view language) const {
    return Get(key, {}, modificator, language);
}

std::string LocalizationFeature::Get(std::string_view key, std::initializer_list<engine::TextValue> parameters,
                                     Modificator modificator, std::string_view language) const {
    // The cast goes by number, so Modificator and engine::LetterCase must list their values in the
    // same order.
    return TextTable::Get().Find(key, parameters, static_cast<engine::LetterCase>(modificator), language);
}

bool LocalizationFeature::HasTranslation(std::string_view key) const { return TextTable::Get().Has(key); }

std::vector<FeatureDependencyType> LocalizationFeature::DependencyMask() const {
    return {FeatureDependencyType::ZELK, FeatureDependencyType::ZELKFiles};
}

engine::Task<foundation::AsyncResult<>> LocalizationFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    if (config.FixCurrentLanguageOnStartup)
        FixCurrentLanguage();
    // Must come before the next check, because params holds only the defaults until then, and by
    // default there is no update at startup.
    ReadParams();
    if (params.UpdateLocalizationOnStartup)
        co_await UpdateLanguages();
    co_return foundation::AsyncResult<>();
}

void LocalizationFeature::ReadParams() {
    try {
        // params is assigned only after the whole read has succeeded. If it throws, the values
        // from before stay, and the feature starts with them.
        params = ContentFiles::Get().ReadParams<LocalizationFeatureDefaultsConfig>(config.ParamsFileName);
    } catch (const std::exception&) {
        engine::ReportException(Name());
    }
}

void LocalizationFeature::FixCurrentLanguage() {
    const auto& sources = TextTable::Get().sources;
    const std::string now = TextTable::Get().Now().name;
    // Counts the sources that know the current language by its name.
    const auto having = std::count_if(sources.begin(), sources.end(),
                                      [&](const auto& source) { return source->IndexOf(now, true, true) >= 0; });
    // With three sources, a count of 1 or 2 goes on to the switch, while 0 or 3 leaves the
    // language alone. An empty list also returns here, since both numbers are 0, so front() below
    // has an element.
    if (having == 0 || having == std::ssize(sources))
        return;
    for (const engine::Language& language : sources.front()->languages)
        if (language.enabled)
            return TextTable::Get().SetLanguage(language.name, false);
}

// Tells whether a source is due for an import, from the age of its last one. A source without a
// remote URL is never due.
bool LocalizationFeature::MayUpdate(const TextSource& source, UpdateFrequency frequency) {
    if (source.remoteUrl.empty() || frequency == UpdateFrequency::Never)
        return false;
    const std::optional<std::int64_t> last = engine::ParseTime(source.lastImport);
    // No readable time counts as never imported. This is also what lets OnlyOnce through the first
    // time, as the switch below refuses it.
    if (!last)
        return true;
    // The fraction is kept: after 36 hours days is 1.5, which is enough for Daily but not for
    // EveryOtherDay.
    const double days = (Clock::Get().Utc() - static_cast<double>(*last)) / foundation::DateUtils::SecondsInDay;
    switch (frequency) {
        case UpdateFrequency::Daily:
            return days >= 1;
        case UpdateFrequency::EveryOtherDay:
            return days >= 2;
        case UpdateFrequency::Weekly:
            return days >= 8;
        case UpdateFrequency::Monthly:
            return days >= 31;
        case UpdateFrequency::OnlyOnce:
            return false;
        // Always ends up here.
        default:
            return true;
    }
}

engine::Task<> LocalizationFeature::UpdateLanguages() {
    constexpr double longestWait = 10;  // seconds; after that the game starts with the texts that it has
    // Shared with the callbacks, each of which holds its own reference to the counter.
    const auto coming = std::make_shared<int>(0);
    // Keeps the subscriptions until the wait below is over.
    std::vector<engine::Subscription> ends;
    for (const std::unique_ptr<TextSource>& source : TextTable::Get().sources) {
        // ForceUpdateLocalization does not get past this check; it is only handed to Import for
        // the sources that are due.
        if (!MayUpdate(*source, params.LocalizationUpdateFrequency))
            continue;
        // Counting and subscribing come before Import, so that an import which ends at once is
        // still counted down correctly.
        ++*coming;
        ends.push_back(source->onImported.Subscribe([coming](TextSource&, bool, const std::string&) { --*coming; }));
        source->Import(params.ForceUpdateLocalization, false, true);
    }
    const double end = Clock::Get().RealTime() + longestWait;
    // If no source was due, the counter is 0 and the condition holds from the beginning.
    co_await engine::Until([&] { return *coming == 0 || Clock::Get().RealTime() >= end; });
}

const std::string& LocalizationFeature::CurrentLanguageCode() const { return TextTable::Get().Now().code; }

void LocalizationFeature::SetCurrentLanguageCode(const std::string& code) { TextTable::Get().SetLanguage(code); }

std::string LocalizationFeature::GetApplicationName(std::string_view language) const {
    // Needs at least one text source, and only the first is searched for the language.
    const TextSource& source = *TextTable::Get().sources.front();
    // An index of -1 leads to the current language's name, for an empty language as for one that
    // the source lacks.
    const int index = language.empty() ? -1 : source.IndexOf(language, true, false);
    return index < 0 ? TextTable::Get().Now().appName : source.languages[static_cast<std::size_t>(index)].appName;
}

std::vector<std::string> LocalizationFeature::GetActiveLanguageCodeList() const {
    const auto& sources = TextTable::Get().sources;
    std::vector<std::string> codes;
    // The codes keep the order of the first source, which must exist. Its enabled flag is the one
    // tested here; the other sources are asked through IndexOf.
    for (const engine::Language& language : sources.front()->languages)
        if (language.enabled && std::all_of(sources.begin(), sources.end(), [&](const auto& source) {
                return source->IndexOf(language.code, false, true) >= 0;
            }))
            codes.push_back(language.code);
    return codes;
}

}  // namespace framework
