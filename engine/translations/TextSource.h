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

// The texts in one folder of content/languages. The folder contains source.json with the languages, and one file of
// texts for each language. Newer texts may come from a server, as {"version": 7, "texts": {"de": {"KEY": "text"}}}, or
// from TextTable::LayOver.
class TextSource : public Referable {
public:
    explicit TextSource(std::string name);
    ~TextSource() override;
    void Describe(Archive& archive);

    std::string name, remoteUrl;
    // Time of the last successful Import without `checkOnly`, in ISO form; kept after a restart.
    std::string lastImport;
    std::vector<Language> languages;

    // Finds a language by its name or code, or returns -1. With `anyRegion`, "en-US" also finds "en", and "en" finds
    // "en-GB".
    int IndexOf(std::string_view language, bool anyRegion, bool enabledOnly) const;

    // Downloads newer texts; with `force`, also the version that was downloaded last. With `apply` they are used at
    // once, otherwise after the next start of the game at the latest. With `checkOnly` they are not kept. In every
    // case, onImported is raised once, in a later frame.
    void Import(bool force, bool checkOnly, bool apply);
    // Gives whether the server had newer texts, and the error, which is empty if the import succeeded.
    Event<TextSource&, bool, const std::string&> onImported;
    Event<> onTexts;  // raised when Import has applied new texts

    using ReadNewer = std::function<std::optional<std::string>(const std::string& file)>;
    void LayOver(ReadNewer read);  // lays the texts that `read` returns over the others

    const std::string* Find(std::string_view key, std::span<const TextValue> values, int language) const;

private:
    const Texts& TextsOf(int language) const;
    // The file's path below content/. A downloaded file has the same path below the data folder.
    std::string FileOf(const Language& language) const;
    bool Take(const std::string& answer, bool force, bool checkOnly);  // true: the answer has new texts

    int version = 0;
    ReadNewer readNewer;
    mutable std::map<int, std::unique_ptr<Texts>> texts;
};

}  // namespace engine
