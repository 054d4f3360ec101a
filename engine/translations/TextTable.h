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

class TextTable {
public:
    static TextTable& Get();

    TextTable();  // loads the sources that content/languages/sources.json lists
    ~TextTable();

    std::vector<std::unique_ptr<TextSource>> sources;  // searched in this order
    // Lays newer texts over the game's own. `read` gets a file's path, such as "languages/game/de.json", and returns
    // the content of the newer file, if there is one.
    void LayOver(const TextSource::ReadNewer& read);

    // Returns the text in the present language, or else in the source's first language. If there is no such text,
    // returns the key itself, so that finished texts can be passed, too. `language` is a name or a code; if it is
    // empty, the present language is used. Placeholders without a value are kept for a later Format.
    std::string Find(std::string_view key, std::span<const TextValue> values = {},
                     LetterCase letters = LetterCase::Keep, std::string_view language = {}) const;
    std::string Find(std::string_view key, std::initializer_list<TextValue> values,
                     LetterCase letters = LetterCase::Keep, std::string_view language = {}) const;
    bool Has(std::string_view key) const;

    const Language& Now() const { return now; }
    // Only accepts languages that players can choose.
    void SetLanguage(std::string_view nameOrCode, bool remember = true);
    Event<> onChanged;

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
