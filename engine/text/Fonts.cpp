/*
 * Reads the list of fonts from fonts.json and builds a font, as a pair of plain and bold, when it
 * is first asked for. Faces are kept by file name, so fonts that name the same file share one
 * face. Nothing is taken out of the maps, so the references handed out stay valid as long as this
 * object lives.
 */
#include "engine/text/Fonts.h"

#include <nlohmann/json.hpp>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"
#include "engine/text/FontFace.h"

namespace engine {

namespace {

std::string ReadShipped(const std::string& name) {
    const Files& files = Files::Get();
    if (auto bytes = files.Read(files.Path(Root::Shipped, "fonts/" + name)))
        return std::move(*bytes);
    throw Error("fonts/" + name + ": there is no such file");
}

}  // namespace

Fonts& Fonts::Get() { return Singles::Now().Of<Fonts>(); }

Fonts::Fonts() {
    const Json list = ParseJson(ReadShipped("fonts.json"), "fonts.json");
    ReadRecord(list, entries, "fonts.json");
    // Find falls back to this entry without checking for it, so it has to exist.
    if (!entries.contains("main"))
        throw Error("fonts.json: the font \"main\" is missing");
}

Fonts::~Fonts() = default;

void Fonts::Entry::Describe(Archive& archive) {
    archive("plain", plain)("bold", bold)("fallbacks", fallbacks)("pictures", pictures);
}

std::string Fonts::Pictures() const {
    const auto emoji = entries.find("emoji");
    return emoji == entries.end() ? std::string() : emoji->second.pictures;
}

const FontFace& Fonts::Open(const std::string& file) {
    // This creates an empty slot for a new name. If loading throws, the slot stays empty and the
    // next call tries again.
    std::unique_ptr<FontFace>& face = faces[file];
    if (!face)
        face = std::make_unique<FontFace>(ReadShipped(file), file);
    return *face;
}

Fonts::Pair Fonts::Make(const Entry& entry) {
    // Both lists get one file from each entry, so the same position in them belongs to the same
    // font.
    std::vector<std::string> plain, bold;
    const auto add = [&](const Entry& from) {
        plain.push_back(from.plain);
        bold.push_back(from.bold.empty() ? from.plain : from.bold);
    };
    add(entry);
    // Only the entry's own fallbacks are followed, not the fallbacks of those, so fonts may name
    // each other without an endless loop.
    for (const std::string& name : entry.fallbacks)
        if (const auto other = entries.find(name); other != entries.end())
            add(other->second);
        else
            Log(LogLevel::Warning, "fonts.json: the fallback \"" + name + "\" isn't in this file");
    // The fonts keep this function and call it later for fallbacks, so they must not outlive this
    // object.
    const Font::Open open = [this](const std::string& file) -> const FontFace& { return Open(file); };
    return {std::make_unique<Font>(std::move(plain), open), std::make_unique<Font>(std::move(bold), open)};
}

Font& Fonts::Find(std::string_view name, bool bold) {
    auto found = fonts.find(name);
    if (found == fonts.end()) {
        auto entry = entries.find(name);
        if (entry == entries.end()) {
            Log(LogLevel::Warning,
                "There is no font \"" + std::string(name) + "\" in fonts.json; \"main\" is used instead.");
            entry = entries.find("main");
        }
        // Stored under the requested name even if "main" was used, so an unknown name is reported
        // only once. Its pair is a separate one, but shares the faces of "main".
        found = fonts.emplace(name, Make(entry->second)).first;
    }
    return bold ? *found->second.bold : *found->second.plain;
}

}  // namespace engine
