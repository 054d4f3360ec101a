/*
 * Looks up texts across all sources and keeps the player's present language. The constructor loads
 * the sources in their listed order and picks the language to start with; Choose finds a language
 * that players can select, and SetLanguage makes it the present one. Both forms of Find, and Has,
 * rely on Look. Listeners learn through onChanged that texts they have fetched may be out of date.
 */
#include "engine/translations/TextTable.h"

#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Preferences.h"
#include "engine/data/Records.h"
#include "engine/language/Culture.h"
#include "engine/language/Format.h"

namespace engine {

namespace {
constexpr std::string_view languagePreference = "language";
}

TextTable& TextTable::Get() { return Singles::Now().Of<TextTable>(); }

TextTable::TextTable() {
    const std::string file = "languages/sources.json";
    const auto bytes = Files::Get().Read(Files::Get().Path(Root::Shipped, file));
    if (!bytes)
        throw Error(file + ": there is no such file");
    std::vector<std::string> names;
    ReadRecord(ParseJson(*bytes, file), names, file);
    for (std::string& name : names) {
        sources.push_back(std::make_unique<TextSource>(std::move(name)));
        // `news` is declared after `sources`, so the subscriptions end before the events they
        // belong to are destroyed.
        news.push_back(sources.back()->onTexts.Subscribe([this] { onChanged.Raise(); }));
    }
    // The saved choice goes first, then the local culture, then the first enabled language of any
    // source. If there is none, `now` stays empty.
    const Language* first = Choose(Preferences::Get().GetText(languagePreference));
    if (!first)
        first = Choose(Culture::Local().Code());
    for (const auto& source : sources)
        for (const Language& language : source->languages)
            if (!first && language.enabled)
                first = &language;
    if (first)
        now = *first;
}

TextTable::~TextTable() = default;

void TextTable::LayOver(const TextSource::ReadNewer& read) {
    for (const auto& source : sources)
        source->LayOver(read);
    // Raised once after the loop, so that no listener sees some sources with the new texts and
    // others without.
    onChanged.Raise();
}

const Language* TextTable::Choose(std::string_view nameOrCode) const {
    // An exact match in a later source beats a match without the region in an earlier one. If the
    // first source has "en" and the second "en-GB", "en-GB" finds the second.
    for (const bool anyRegion : {false, true})
        for (const auto& source : sources) {
            const int index = source->IndexOf(nameOrCode, anyRegion, true);
            if (index >= 0)
                return &source->languages[static_cast<std::size_t>(index)];
        }
    return nullptr;
}

TextTable::Found TextTable::Look(std::string_view key, std::span<const TextValue> values,
                                 std::string_view language) const {
    // Each source is asked in the wanted language and then in its first one, before the next
    // source gets its turn. So an earlier source's fallback wins over a later source's
    // translation. Disabled languages count here, too.
    for (const auto& source : sources)
        for (const int index : {source->IndexOf(language, true, false), 0})
            if (const std::string* text = source->Find(key, values, index))
                return {text, &source->languages[static_cast<std::size_t>(index)]};
    return {};
}

std::string TextTable::Find(std::string_view key, std::span<const TextValue> values, LetterCase letters,
                            std::string_view language) const {
    const Found found = Look(key, values, language.empty() ? now.code : language);
    // A key that is returned as it is gets neither values nor a change of case.
    if (!found.text)
        return std::string(key);
    if (values.empty())
        return ChangeCase(*found.text, letters, found.language->code);
    // The case is changed last, so it also applies to the inserted values. It follows the language
    // the text was found in, which may be the fallback.
    return ChangeCase(Format(*found.text, values), letters, found.language->code);
}

std::string TextTable::Find(std::string_view key, std::initializer_list<TextValue> values, LetterCase letters,
                            std::string_view language) const {
    return Find(key, std::span<const TextValue>(values.begin(), values.size()), letters, language);
}

// A text in a source's first language counts as well, but an empty one doesn't.
bool TextTable::Has(std::string_view key) const { return Look(key, {}, now.code).text; }

void TextTable::SetLanguage(std::string_view nameOrCode, bool remember) {
    const Language* language = Choose(nameOrCode);
    if (!language) {
        Log(LogLevel::Warning, "There are no texts in the language \"" + std::string(nameOrCode) + "\".");
        return;
    }
    // Saved even if the language is already in use, so that one picked from the local culture can
    // become the player's own choice.
    if (remember) {
        Preferences::Get().Set(languagePreference, language->code);
        Preferences::Get().Flush();
    }
    if (language->code == now.code)
        return;
    // Set before the event, so that listeners get texts in the new language.
    now = *language;
    onChanged.Raise();
}

}  // namespace engine
