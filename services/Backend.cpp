#include "services/Backend.h"

#include <algorithm>

#include "engine/base/Archive.h"

namespace services {

using engine::Json;

namespace {
const std::string archives = "archive/";
}

Backend::Backend() : LocalService("backend", engine::KeyOrder::TextRandSecret) {
    Command("firstcheck", [](const WebCall&) { return Json::object(); });
    Command("version/check", [this](const WebCall& call) { return CheckVersion(call); });
    Command("appcheck", [this](const WebCall& call) {
        apps[call["app_id"]] = call["app_name"];
        return Json::object();
    });
    Command("code/use", [this](const WebCall& call) { return UseCode(call); });
    Command(
        "privacy/agreement", [this](const WebCall& call) { return Agree(call); },
        [](const WebCall& call) { return call["udid"] + call["game_player_id"]; });
}

void Backend::Describe(engine::Archive& archive) {
    archive("needForcedUpdate", needForcedUpdate)("showRating", showRating)("isProduction", isProduction);
    archive("useLocalFiles", useLocalFiles)("timeRatingReset", timeRatingReset);
    archive("apps", apps)("agreements", agreements)("codes", codes)("usedCodes", usedCodes);
    archive("content", content);
}

engine::WebAnswer Backend::Handle(const WebCall& call) {
    if (call.path == archives + content.Name() && !content.Bytes().empty())
        return engine::AnswerOf(200, content.Bytes());
    return LocalService::Handle(call);
}

Json Backend::CheckVersion(const WebCall& call) {
    Json answer = {{"need_forced_update", needForcedUpdate},
                   {"show_rating", showRating},
                   {"is_prod", isProduction},
                   {"use_local_files", useLocalFiles},
                   {"need_appinfo", !apps.contains(call["app_id"])},
                   {"time_rating_reset", timeRatingReset}};
    if (!Folder().empty())
        if (const Json files = content.Announce(Folder() / "content", call.base + "/archive", Secret(call));
            !files.is_null())
            answer["files"] = files;
    return {{"q", answer}};
}

Json Backend::UseCode(const WebCall& call) {
    const auto code = codes.find(call["code"]);
    if (code == codes.end())
        throw Refusal{404, "There is no such code."};
    std::string use = code->first + " " + call["udid"];
    if (std::find(usedCodes.begin(), usedCodes.end(), use) != usedCodes.end())
        throw Refusal{409, "This code was used before."};
    usedCodes.push_back(std::move(use));
    return {{"action_data", code->second}};
}

Json Backend::Agree(const WebCall& call) {
    constexpr int agreed = 1, agreedBefore = 2;
    const bool isNew = agreements.emplace(call["game_player_id"], call["country"]).second;
    return {{"status", isNew ? agreed : agreedBefore}};
}

}  // namespace services
