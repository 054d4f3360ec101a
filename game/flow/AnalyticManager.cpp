#include "game/flow/AnalyticManager.h"

#include <nlohmann/json.hpp>

#include "framework/core/QNGC.h"
#include "framework/services/AnalyticsFeature.h"

namespace game {

static void Send(const std::string& name, engine::Json parameters) {
    if (auto* analytics = framework::QNGC::Feature<framework::AnalyticsFeature>())
        analytics->SendEvent(name, std::move(parameters));
}

void AnalyticManager::SendTutorialGuyText(const std::string& text) const { Send("tutorial", {{"every_stage", text}}); }

void AnalyticManager::TutorialEnded(bool skip) const {
    Send("tutorial_ended", skip ? engine::Json{{"tutorial_skipped", ""}} : engine::Json::object());
}

}  // namespace game
