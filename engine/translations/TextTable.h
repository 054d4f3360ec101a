#pragma once

#include <initializer_list>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/language/LetterCase.h"
#include "engine/language/TextValue.h"
#include "engine/translations/TextSource.h"

namespace engine {

// The texts of the game in the player's language.
class TextTable {
public:
    static TextTable& Get();

    TextTable();  // the sources that content/languages/sources.json names
    ~TextTable();

    std::vector<std::unique_ptr<TextSource>> sources;  // searched in order
    // Lays the texts of newer files, such as "languages/game/de.json", over those that the game knows.
    void LayOver(const TextSource::ReadNewer& read);

    // In the present language, else in the source's first, else the key itself, unchanged: a finished text may go
    // through here, too. `language`: a name or a code; empty: the present one. A place without a value stays for a
    // later Format.
    std::string Find(std::string_view key, std::span<const TextValue> values = {},
                     LetterCase letters = LetterCase::Keep, std::string_view language = {}) const;
    std::string Find(std::string_view key, std::initializer_list<TextValue> values,
                     LetterCase letters = LetterCase::Keep, std::string_view language = {}) const;
    bool Has(std::string_view key) const;

    const Language& Now() const { return now; }
    void SetLanguage(std::string_view nameOrCode, bool remember = true);  // one that players can choose
    Event<> onChanged;  // apply texts again: another language, or new texts

private:
    struct Found {
        const std::string* text = nullptr;
        const Language* language = nullptr;
    };

    Found Look(std::string_view key, std::span<const TextValue> values, std::string_view language) const;
    const Language* Choose(std::string_view nameOrCode) const;

    Language now;
    std::vector<Subscription> news;
};

}  // namespace engine
