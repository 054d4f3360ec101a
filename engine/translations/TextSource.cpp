/*
 * Provides the texts of one folder from up to three layers: the shipped file, the downloaded file
 * and what readNewer returns. The constructor reads only the list of languages; TextsOf loads a
 * language when Find first needs it and keeps it in `texts`. Import downloads an answer, and Take
 * checks its version and writes the files. Clearing `texts` makes the next Find read all layers
 * again, and it also ends the life of the pointers that Find returned before.
 */
#include "engine/translations/TextSource.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/core/Clock.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Preferences.h"
#include "engine/data/Records.h"
#include "engine/language/Times.h"
#include "engine/translations/Texts.h"
#include "engine/web/Web.h"

namespace engine {

namespace {

// If a separator is missing, find gives npos, the largest value, so min picks the first separator
// there is, or else the whole string. "German (Austria)" becomes "German".
std::string_view WithoutRegion(std::string_view language) {  // "en-GB" becomes "en"
    return language.substr(0, std::min(language.find_first_of("-_"), language.find(" (")));
}

std::optional<Json> ReadTree(const std::filesystem::path& file) {
    const auto bytes = Files::Get().Read(file);
    return bytes ? std::optional(ParseJson(*bytes, file.string())) : std::nullopt;
}

}  // namespace

void Language::Describe(Archive& archive) {
    archive("name", name)("code", code)("appName", appName)("enabled", enabled);
}

// The name comes from the folder and lastImport from the preferences, so neither is read here.
void TextSource::Describe(Archive& archive) {
    archive("remoteUrl", remoteUrl)("version", version)("languages", languages);
}

TextSource::TextSource(std::string folder) : name(std::move(folder)) {
    const std::string file = "languages/" + name + "/source.json";
    const auto tree = ReadTree(Files::Get().Path(Root::Shipped, file));
    // A source can't work without its list of languages, so this throws, while TextsOf accepts a
    // missing file of texts.
    if (!tree)
        throw Error(file + ": there is no such file");
    ReadRecord(*tree, *this, file);
    lastImport = Preferences::Get().GetText("languages." + name + ".lastImport");
}

TextSource::~TextSource() = default;

int TextSource::IndexOf(std::string_view language, bool anyRegion, bool enabledOnly) const {
    const auto find = [&](auto same) {
        const auto found = std::find_if(languages.begin(), languages.end(), [&](const Language& known) {
            return (known.enabled || !enabledOnly) && (same(known.code) || same(known.name));
        });
        return found == languages.end() ? -1 : static_cast<int>(found - languages.begin());
    };
    // An exact match goes before one without the region. If "en" and "en-GB" are listed in this
    // order, "en-GB" gives 1, and "en-US" gives 0 with `anyRegion`.
    const int exact = find([&](std::string_view known) { return SameLetters(known, language); });
    if (exact >= 0 || !anyRegion || language.empty())
        return exact;
    return find([&](std::string_view known) { return SameLetters(WithoutRegion(known), WithoutRegion(language)); });
}

std::string TextSource::FileOf(const Language& language) const {
    return "languages/" + name + "/" + language.code + ".json";
}

// The index must be valid; Find checks it. The reference stays valid while other languages are
// loaded, until `texts` is cleared.
const Texts& TextSource::TextsOf(int language) const {
    std::unique_ptr<Texts>& known = texts[language];
    if (known)
        return *known;
    const Language& which = languages[static_cast<std::size_t>(language)];
    known = std::make_unique<Texts>(which.code);
    const std::string path = FileOf(which);
    const auto shipped = Files::Get().Path(Root::Shipped, path);
    // The order matters, because Texts::Add replaces the keys it already has. An error in one file
    // is logged, and the next layer is still read.
    for (const auto& file : {shipped, Files::Get().Path(Root::Data, path)}) {
        try {
            const auto tree = ReadTree(file);
            const JsonView view = tree ? JsonView(*tree) : JsonView();
            // The two files are built differently: the shipped one has the keys at its root, the
            // downloaded one has them under "texts", beside the version, as Take writes it.
            if (file == shipped)
                known->Add(view, file.string());
            // An update of the game may have brought newer texts than those that were downloaded before it.
            else if (view["version"].Int() > version)
                known->Add(view["texts"], file.string());
        } catch (const std::exception& error) {
            Log(LogLevel::Error, error.what());
        }
    }
    // Added last, so these texts win over both files. Whatever could be loaded stays in `texts`,
    // so a failed layer isn't tried again until that is cleared.
    try {
        if (const std::optional<std::string> text = readNewer ? readNewer(path) : std::nullopt)
            known->Add(ParseJson(*text, path), path);
    } catch (const std::exception& error) {
        Log(LogLevel::Error, error.what());
    }
    return *known;
}

// This doesn't raise onTexts. TextTable::LayOver raises its own event once all sources are done.
void TextSource::LayOver(ReadNewer read) {
    readNewer = std::move(read);
    texts.clear();
}

const std::string* TextSource::Find(std::string_view key, std::span<const TextValue> values, int language) const {
    // The -1 that IndexOf returns for an unknown language is accepted and finds nothing.
    if (language < 0 || static_cast<std::size_t>(language) >= languages.size())
        return nullptr;
    return TextsOf(language).Find(key, values);
}

void TextSource::Import(bool force, bool checkOnly, bool apply) {
    // The source may be gone when the answer arrives, so the callback holds a Ref and tests it
    // first.
    Web::Get().Send({.url = remoteUrl, .seconds = 30}, [self = Ref(this), force, checkOnly, apply](WebAnswer answer) {
        if (!self)
            return;
        bool news = false;
        std::string error = std::move(answer.error);
        if (answer.end == WebEnd::Done) {
            try {
                news = self->Take(answer.body, force, checkOnly);
            } catch (const std::exception& broken) {
                error = broken.what();
            }
        }
        if (!error.empty())
            Log(LogLevel::Warning, "Texts of \"" + self->name + "\": " + error);
        if (news && apply && !checkOnly) {
            // Cleared before the event, so that listeners who look up texts already get the new
            // ones.
            self->texts.clear();
            self->onTexts.Raise();
        }
        // Tested again, because a listener of onTexts may have destroyed the source.
        if (self)
            self->onImported.Raise(*self, news, error);
    });
}

bool TextSource::Take(const std::string& answer, bool force, bool checkOnly) {
    const Json tree = ParseJson(answer, remoteUrl);
    const JsonView view(tree);
    if (!view["texts"].IsObject())
        throw Error(remoteUrl + ": expected {\"version\": 1, \"texts\": {...}}");
    Preferences& preferences = Preferences::Get();
    const std::string before = "languages." + name + ".";
    const int offered = view["version"].Int();
    const int known = std::max(version, preferences.GetInt(before + "version"));
    // With version 5 shipped and 7 downloaded, `known` is 7: an offered 8 is news, and 7 is news
    // only with `force`. With 7 shipped, an offered 7 is never news, since TextsOf would ignore a
    // download that isn't newer than the shipped texts.
    const bool news = offered > known || (force && offered == known && offered > version);
    if (news && !checkOnly) {
        // A language that the answer leaves out keeps the file it had.
        for (const Language& language : languages)
            if (const JsonView texts = view["texts"][language.code]; texts.IsObject())
                Files::Get().Replace(Files::Get().Path(Root::Data, FileOf(language)),
                                     WriteJson({{"version", offered}, {"texts", texts.Tree()}}));
        // Saved last, so that the texts are downloaded again if something fails before.
        preferences.Set(before + "version", offered);
    }
    if (checkOnly)
        return news;
    // Reached without news, too: an answer that was read counts as a successful import.
    lastImport = TimeText(static_cast<std::int64_t>(Clock::Get().Utc()), "yyyy-MM-ddTHH:mm:ssZ", false);
    preferences.Set(before + "lastImport", lastImport);
    return news;
}

}  // namespace engine
