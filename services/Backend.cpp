#include "services/Backend.h"

#include <nlohmann/json.hpp>

#include "engine/base/Archive.h"

namespace services {

using engine::Json;

Backend::Backend() : LocalService("backend", engine::KeyOrder::TextRandSecret) {
    Command("firstcheck", [](const WebCall&) { return Json::object(); });
    Command("version/check", [this](const WebCall& call) { return CheckVersion(call); });
    Command("appcheck", [this](const WebCall& call) {
        apps[call["app_id"]] = call["app_name"];
        return Json::object();
    });
}

void Backend::Describe(engine::Archive& archive) {
    archive("needForcedUpdate", needForcedUpdate)("showRating", showRating)("isProduction", isProduction);
    archive("useLocalFiles", useLocalFiles)("timeRatingReset", timeRatingReset)("apps", apps);
}

Json Backend::CheckVersion(const WebCall& call) const {
    return {{"q",
             {{"need_forced_update", needForcedUpdate},
              {"show_rating", showRating},
              {"is_prod", isProduction},
              {"use_local_files", useLocalFiles},
              {"need_appinfo", !apps.contains(call["app_id"])},
              {"time_rating_reset", timeRatingReset}}}};
}

}  // namespace services
