#include "game/battle/FormerBattles.h"

#include <algorithm>
#include <cstdint>
#include <exception>
#include <nlohmann/json.hpp>
#include <string>

#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"
#include "engine/data/Log.h"
#include "engine/data/Preferences.h"
#include "engine/data/Records.h"
#include "engine/phone/Device.h"
#include "framework/backend/content/FileCodec.h"
#include "framework/core/AtServices.h"
#include "framework/core/QNGC.h"
#include "framework/save/interfaces/ISaveFeature.h"
#include "framework/save/interfaces/ISaveProvider.h"
#include "game/battle/BattleRecord.h"
#include "game/progress/Saves.h"

namespace game {

using engine::Json;
using engine::JsonView;

namespace {

constexpr const char* listKey = "last_battles";  // one list for each installation of the services, oldest battle first

std::int64_t ThisCastle() {  // version 1.1.0 knew a castle by the time when its player first started the game
    const auto* save = framework::QNGC::Feature<framework::ISaveFeature>();
    return save && save->SaveManager() ? save->SaveManager()->FirstLaunchTime() : 0;
}

// True if the castle must still book this battle: it comes after the last one that the castle has booked for this
// device. If that one isn't in the list, the list is from a backup, and nothing in it is left to book.
bool IsOpen(const Json& battles, std::size_t number, const std::string& services) {
    const Json* booked = Saves::Get().GetObject("last_battles_booked");
    const JsonView battle = JsonView(battles)[number];
    const std::string device = battle["place"].Text(engine::Device::Get().Data().id + " " + services),
                      last = booked ? JsonView(*booked)[device].Text() : std::string();
    const auto before = battles.begin() + static_cast<std::ptrdiff_t>(number);
    return battle["castle"].Long() == ThisCastle() &&
           (last.empty() || std::any_of(battles.begin(), before, [&](const Json& one) {
                return JsonView(one)["last_battle_name"].Text() == last;
            }));
}

// Turns battles that aren't booked yet into deliveries. Lessons are left out, because the player can repeat them.
void KeepOpen(Json battles, const std::string& services) {
    if (battles.is_object())  // even older versions remembered only one battle
        battles = Json::array({std::move(battles)});
    for (std::size_t i = 0; i < battles.size(); ++i) {
        if (!IsOpen(battles, i, services))
            continue;
        BattleRecord battle;
        engine::ReadRecord(JsonView(battles[i]), battle, listKey);
        battle.isSeen = i + 1 < battles.size();  // the player has fought again since
        if (battle.mode != GameMode::Tutorial)
            battle.Keep();
    }
}

}  // namespace

void KeepFormerBattles() {
    engine::Preferences& device = engine::Preferences::Get();
    if (!device.Has(listKey))
        return;
    Json all = Json::object();
    try {
        if (const auto text = framework::zelk::FileCodec::DecodeFile(device.GetText(listKey)))
            all = engine::ParseJson(*text, listKey);
        for (const std::string& services : {std::string("none"), "cups " + framework::MarkHere()})
            if (all.contains(services)) {
                KeepOpen(all[services], services);
                all.erase(services);
            }
    } catch (const std::exception&) {
        engine::ReportException("The battles that an older version has kept");
        all.clear();
    }
    if (all.empty())
        device.Delete(listKey);
    else  // battles of other services wait until the player uses those again
        device.Set(listKey, framework::zelk::FileCodec::Encode(engine::WriteJson(all)));
    device.Flush();
}

}  // namespace game
