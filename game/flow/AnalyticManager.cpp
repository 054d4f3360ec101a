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

static void SendLobby(const char* game, engine::Json news) { Send("lobby_statistic", {{game, std::move(news)}}); }

void AnalyticManager::SendQuickGameStarted(bool isEnemyAwait) const {
    engine::Json news = {{"search_started", nullptr}};
    if (isEnemyAwait)
        news["enemy_awaits_click"] = nullptr;
    SendLobby("quick_game", std::move(news));
}

void AnalyticManager::SendQuickGameCanceled() const { SendLobby("quick_game", {{"search_canceled", nullptr}}); }
void AnalyticManager::SendQuickGameFailed() const { SendLobby("quick_game", {{"search_failed", nullptr}}); }
void AnalyticManager::SendCustomGameCreated() const { SendLobby("custom_game", {{"room_created", nullptr}}); }
void AnalyticManager::SendCustomGameClosed(bool anyoneJoined) const {
    SendLobby("custom_game", {{"room_closed", anyoneJoined}});
}

}  // namespace game
