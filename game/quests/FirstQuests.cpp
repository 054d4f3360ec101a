#include "game/quests/FirstQuests.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <string>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/data/Records.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/quests/Quest.h"
#include "game/data/BundleUtils.h"
#include "game/data/QuestsConfig.h"

namespace game::FirstQuests {

using engine::Json;

// In version 1.0 "month_9" was the quest to kill creeps. Another quest has that id now.
static std::string IdOf(const std::string& savedId) { return savedId == "month_9" ? "month_creeps" : savedId; }

static Json* Member(Json* of, const std::string& name) {
    return of && of->is_object() && of->contains(name) ? &(*of)[name] : nullptr;
}

static void NoteIn(Json* block, const std::vector<framework::QuestConfig>& quests) {
    if (Json* data = Member(block, "data"); data && data->is_object()) {
        Json noted = Json::object();
        for (auto& [savedId, quest] : data->items()) {
            const std::string id = IdOf(savedId);
            const auto numbers = std::ranges::find(quests, id, &framework::QuestConfig::id);
            if (numbers != quests.end() && quest.is_object())
                quest[framework::Quest::recordKey] = engine::WriteRecord(*numbers);
            noted[id] = std::move(quest);
        }
        *data = std::move(noted);
    }
    if (Json* completed = Member(Member(block, "state"), "completed_quests"))
        for (Json& id : *completed)
            if (id.is_string())
                id = IdOf(id.get<std::string>());
}

void NoteIn(Json& blocks) {
    const auto folder = framework::ContentFiles::ShippedRecords(BundleKeys::quests);
    const auto first = engine::Bundle(engine::Assets::Get(), folder).Load<QuestsConfig>("FirstQuests");
    if (first)
        for (const framework::QuestBlockConfig& from : first->blockConfigs)
            NoteIn(Member(&blocks, from.id), from.quests);
}

}  // namespace game::FirstQuests
