/*
 * Keeps a list of the names that Describe functions ask for, and compares it with the members
 * really present when a level ends. The open levels share this list, and each level stores only
 * the position where its own names begin.
 */
#include "engine/data/StrictReader.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Text.h"
#include "engine/data/Log.h"

namespace engine {

StrictReader::StrictReader(JsonView tree, std::string_view source, std::string path)
    : JsonReader(tree, source, std::move(path)) {}

bool StrictReader::Enter(std::string_view name) {
    // Recorded even if the member is absent, so that Finish can suggest this name for a mistyped
    // one.
    asked.emplace_back(name);
    if (!JsonReader::Enter(name))
        return false;
    levels.push_back({asked.size()});
    return true;
}

void StrictReader::Leave() {
    // Must come first: it needs the names of this level, and Here() must still give the object
    // that is being left.
    Finish();
    asked.resize(levels.back().firstAsked);
    levels.pop_back();
    JsonReader::Leave();
}

std::size_t StrictReader::Keys(std::size_t now) {
    levels.back().acceptsAnyName = true;
    return JsonReader::Keys(now);
}

void StrictReader::Item(std::size_t index, std::string& key) {
    JsonReader::Item(index, key);
    levels.push_back({asked.size()});
}

void StrictReader::Tree(Json& value) {
    levels.back().acceptsAnyName = true;
    JsonReader::Tree(value);
}

void StrictReader::Finish() const {
    if (levels.back().acceptsAnyName || !Here().is_object())
        return;
    const auto first = asked.begin() + static_cast<std::ptrdiff_t>(levels.back().firstAsked);
    for (const auto& [name, value] : Here().get_ref<const Json::object_t&>())
        if (std::none_of(first, asked.end(), [&](std::string_view known) { return SameLetters(known, name); }))
            Log(LogLevel::Error, Where() + ": there is no \"" + name + "\"; the nearest name is \"" +
                                     std::string(Nearest(name, {first, asked.end()})) + "\"");
}

}  // namespace engine
