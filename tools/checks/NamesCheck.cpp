#include "tools/checks/NamesCheck.h"

#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/assets/Assets.h"
#include "engine/base/Text.h"
#include "engine/data/Files.h"
#include "engine/data/JsonArchive.h"
#include "game/arena/ArenaConfig.h"
#include "game/common/P.h"
#include "game/data/AiConfig.h"
#include "game/data/Config.h"
#include "game/data/castles/CastlesConfig.h"

namespace tools {

using namespace game;

void NamesCheck::Run() {
    const std::filesystem::path content = engine::Files::Get().Path(engine::Root::Shipped);
    for (const auto& entry : std::filesystem::recursive_directory_iterator(content / "records"))
        if (entry.path().extension() == ".json") {
            const std::filesystem::path address = entry.path().lexically_relative(content).replace_extension();
            CheckNames(entry.path(), [&](engine::JsonWriter& writer) {
                const auto record = engine::Assets::Get().LoadNow<engine::Record>(address.string());
                const_cast<engine::Record&>(*record).Describe(writer);  // a writer doesn't change the record
            });
        }
    const P& p = P::Get();
    const auto check = [&](const char* name, const auto& config) {
        CheckNames(content / "config" / name, [&](engine::JsonWriter& writer) {
            const_cast<std::remove_cvref_t<decltype(config)>&>(config).Describe(writer);
        });
    };
    check("config.json", *p.config);
    check("castles.json", *p.castlesConfig);
    check("ai_config.json", *p.AiConfig);
    check("arena_defaults.json", *p.arenaConfig);
}

void NamesCheck::CheckNames(const std::filesystem::path& path, const std::function<void(engine::JsonWriter&)>& write) {
    file = path.filename().string();
    std::map<int, std::set<std::string>> seen;  // the names found so far in each open object, by its depth
    const auto hear = [&](int depth, engine::Json::parse_event_t event, const engine::Json& parsed) {
        if (event == engine::Json::parse_event_t::object_start)
            seen[depth + 1].clear();
        if (event == engine::Json::parse_event_t::key && !seen[depth].insert(parsed.get<std::string>()).second)
            Say(parsed.get<std::string>(), "the object has two members of this name");
        return true;
    };
    try {
        const engine::Json found = engine::Json::parse(engine::Files::Get().Read(path).value(), hear);
        engine::JsonWriter writer;
        write(writer);
        CompareNames(found, writer.Result(), "");
    } catch (const std::exception& error) {
        Say("", error.what());
    }
}

void NamesCheck::CompareNames(const engine::Json& found, const engine::Json& known, const std::string& field) {
    if (found.is_array() && known.is_array())
        for (std::size_t i = 0; i < std::min(found.size(), known.size()); ++i)
            CompareNames(found[i], known[i], At(field, i));
    if (!found.is_object() || !known.is_object())
        return;
    std::vector<std::string_view> names;
    for (const auto& [name, value] : known.items())
        names.push_back(name);
    for (const auto& [name, value] : found.items())
        if (known.contains(name))
            CompareNames(value, known[name], field + (field.empty() ? "" : ".") + name);
        else if (name != "type" || !field.empty())
            Say(field, "there is no " + name + "; the nearest name is " + std::string(engine::Nearest(name, names)));
}

}  // namespace tools
