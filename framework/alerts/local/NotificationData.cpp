#include "framework/alerts/local/NotificationData.h"

#include <exception>
#include <nlohmann/json.hpp>

#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"
#include "engine/data/Log.h"
#include "engine/data/RandomKeys.h"

namespace framework {

NotificationUserData::NotificationUserData(std::string_view json) {
    if (json.empty())
        return;
    try {
        const engine::Json tree = engine::ParseJson(json, "a notification's data");
        for (const auto& [key, value] : engine::JsonView(tree).Items())
            userData[std::string(key)] = value.Text();
    } catch (const std::exception& error) {
        engine::Log(engine::LogLevel::Warning, std::string("Notification data parsing error: ") + error.what());
    }
}

std::string NotificationUserData::ToString() const { return engine::WriteJson(engine::Json(userData)); }

NotificationData::NotificationData(NotificationUserData userData, const std::string& id)
    : id(id.empty() ? engine::RandomKeys::Get().Identifier() : id), data(std::move(userData)) {}

}  // namespace framework
