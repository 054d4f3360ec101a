#include "tests/game/nights/OddNumbers.h"

#include <array>
#include <string>

#include "tests/stage/Stage.h"
#include "tools/checks/ContentCheck.h"
#include "tools/checks/OwnedCheck.h"
#include "tools/checks/UsePublished.h"

namespace game {

namespace {

using engine::Json;
using engine::Random;

constexpr const char *config = "config/config.json", *arena = "config/arena_defaults.json",
                     *castles = "config/castles.json", *clans = "config/clans.json",
                     *offers = "config/offers_defaults.json", *passes = "config/bp_defaults.json",
                     *quests = "records/quests/QuestsConfig.json";

Json& Any(Json& list, Random& dice) {
    return list[static_cast<std::size_t>(dice.Range(0, static_cast<int>(list.size())))];
}

void Drop(Json& list, Random& dice) {
    if (list.size() > 1)
        list.erase(static_cast<std::size_t>(dice.Range(0, static_cast<int>(list.size()))));
}

void Shorten(Json& list) {
    if (list.size() > 1)
        list.erase(list.size() - 1);
}

void Scale(Json& tree, double by) {
    for (Json& part : tree)
        if (part.is_structured())
            Scale(part, by);
        else if (part.is_number_integer())
            part = static_cast<std::int64_t>(part.get<double>() * by);
}

void ForEachQuest(Json& file, const std::function<void(Json& quest)>& change) {
    for (Json& block : file["blockConfigs"])
        for (Json& quest : block["quests"])
            change(quest);
}

struct Idea {
    const char* file;
    std::function<void(Json& file, Random& dice)> change;
};

const Idea ideas[] = {
    {passes,
     [](Json& file, Random& dice) {
         const int by = dice.Range(10, 1'000);
         for (const char* list : {"pass_shop_items", "battle_pass_list"})
             for (Json& pass : file[list])
                 pass["id"] = pass["id"].get<int>() + by;
     }},
    {passes, [](Json& file, Random& dice) { Shorten(Any(file["battle_pass_list"], dice)["stages"]); }},
    {passes, [](Json& file, Random& dice) { file["level_points"] = dice.Range(50, 500); }},
    {passes,
     [](Json& file, Random& dice) { Any(file["pass_shop_items"], dice)["iap"] = "com.castles.game.iap.season"; }},
    {quests,
     [](Json& file, Random& dice) {
         const std::string before = "night" + std::to_string(dice.Range(0, 1'000)) + "_";
         ForEachQuest(file, [&](Json& quest) {
             for (const char* name : {"id", "previousId"})
                 if (quest.contains(name))
                     quest[name] = before + quest[name].get<std::string>();
         });
     }},
    {quests,
     [](Json& file, Random&) {
         ForEachQuest(file, [](Json& quest) {
             quest["maxProgressValue"] = quest["maxProgressValue"].get<double>() * 2;
             quest["askedValue"] = quest.value("askedValue", 0) * 2;
         });
     }},
    {quests,
     [](Json& file, Random&) {
         ForEachQuest(file, [](Json& quest) {
             for (Json& reward : quest["rewards"])
                 if (reward["id"] != "award_chest")
                     reward["amount"] = std::max(1.0, reward["amount"].get<double>() / 2);
         });
     }},
    {quests, [](Json& file, Random& dice) { Drop(Any(file["blockConfigs"], dice)["quests"], dice); }},
    {config, [](Json& file, Random& dice) { Drop(file["collections"]["reward_chests"], dice); }},
    {config, [](Json& file, Random& dice) { Shorten(Any(file["collections"]["perk_model"], dice)["perk_levels"]); }},
    {config,
     [](Json& file, Random& dice) { Any(file["collections"]["store_items"], dice)["value"] = dice.Range(1, 9'999); }},
    {config, [](Json& file, Random& dice) { Drop(file["collections"]["store_items"], dice); }},
    {config,
     [](Json& file, Random&) { file["collections"]["shop_items_model"][0]["iap"] = "com.castles.winter.iap.cr2"; }},
    {config, [](Json& file, Random&) { Shorten(file["data"]["offline_gold"]["craft_gold"]); }},
    {config, [](Json& file, Random& dice) { file["data"]["menu_chest_slots"] = dice.Range(1, 8); }},
    {config, [](Json& file, Random& dice) { Scale(Any(file["collections"]["reward_chests"], dice)["gold"], 0.5); }},
    {offers, [](Json& file, Random& dice) { Drop(file["offers"], dice); }},
    {offers, [](Json& file, Random& dice) { Any(file["iaps"], dice)["iap"] = "com.castles.game.iap.offer_cheaper"; }},
    {offers,
     [](Json& file, Random&) {
         for (Json& offer : file["offers"])
             for (Json& item : offer["items"])
                 for (Json& reward : item["reward"])
                     if (reward.contains("count"))
                         reward["count"] = 1;
     }},
    {castles, [](Json& file, Random& dice) { Drop(file["meta_castles"], dice); }},
    {castles, [](Json& file, Random& dice) { Any(file["meta_castles"], dice)["reward_gold"] = dice.Range(0, 1'000); }},
    {arena, [](Json& file, Random& dice) { file["leagues"].back()["points"] = dice.Range(300, 900); }},
    {arena, [](Json& file, Random& dice) { file["victories_to_get_reward"] = dice.Range(1, 9); }},
    {arena, [](Json& file, Random& dice) { file["LeagueToGetBadge"] = dice.Range(1, 8); }},
    {clans, [](Json& file, Random& dice) { Drop(file["sticker_pack_bundles_info"], dice); }},
};

}  // namespace

// Changes that the check refuses are undone, as a person would do who reads the error.
OddNumbers::OddNumbers(Random& dice) {
    constexpr int most = 3;
    for (int number = 0; number < most; ++number) {
        const Idea& idea = ideas[static_cast<std::size_t>(dice.Range(0, static_cast<int>(std::size(ideas))))];
        const std::string before = engine::Files::Read(Content() / idea.file).value();
        Change(idea.file, [&](Json& file) { idea.change(file, dice); });
        if (!IsAccepted())
            engine::Files::Replace(Content() / idea.file, before);
    }
}

bool OddNumbers::IsAccepted() const {
    engine::Stage stage;
    const std::set<std::string> shipped = tools::WhatPlayersCanOwn();
    const engine::TempFolder draft;
    services::Publish(Content(), draft.Path());
    tools::UsePublished(draft.Path() / "content");
    const bool isAccepted = tools::CheckContent().empty() && tools::WhatPlayersCanOwn() == shipped;
    stage.TakeErrors();
    return isAccepted;
}

}  // namespace game
