#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Referable.h"
#include "engine/language/TextValue.h"
#include "engine/translations/Language.h"

namespace engine {

class Texts;

// A folder of content/languages: source.json with the languages, and a file of texts for each.
// Newer texts may come from a server, as {"version": 7, "texts": {"de": {"KEY": "text"}}}; or see TextTable::LayOver.
class TextSource : public Referable {
public:
    explicit TextSource(std::string name);  // an Error when its source.json is missing or broken
    ~TextSource() override;
    void Describe(Archive& archive);

    std::string name, remoteUrl;
    std::string lastImport;  // when the server was last heard, in ISO form; kept across starts
    std::vector<Language> languages;

    // By name or code; -1: none. Any region: "en-US" finds "en", and "en" finds "en-GB".
    int IndexOf(std::string_view language, bool anyRegion, bool enabledOnly) const;

    // Fetches newer texts; `force` takes those of the same version, too. They are used from the next start on, or at
    // once with `apply`; `checkOnly` throws them away. Always ends in one onImported, in a later frame.
    void Import(bool force, bool checkOnly, bool apply);
    Event<TextSource&, bool, const std::string&> onImported;  // new data?, error or empty
    Event<> onTexts;                                          // other texts are in use now

    using ReadNewer = std::function<std::optional<std::string>(const std::string& file)>;
    void LayOver(ReadNewer read);  // see TextTable

    const std::string* Find(std::string_view key, std::span<const TextValue> values, int language) const;

private:
    const Texts& TextsOf(int language) const;
    std::filesystem::path ImportedFile(const Language& language) const;
    bool Take(const std::string& answer, bool force, bool checkOnly);  // were there new ones?

    int version = 0;
    ReadNewer readNewer;
    mutable std::map<int, std::unique_ptr<Texts>> texts;  // by language, read when needed
};

}  // namespace engine
