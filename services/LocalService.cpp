#include "services/LocalService.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Secrets.h"
#include "services/LocalServices.h"

namespace services {

using engine::Json;

LocalService::LocalService(std::string name, engine::KeyOrder order) : name(std::move(name)), order(order) {}
LocalService::~LocalService() = default;

std::string LocalService::Secret(const WebCall&) const { return engine::Secrets::Get().Of(name); }

std::int64_t LocalService::Now() const { return home->Now(); }

std::filesystem::path LocalService::Folder() const { return home->Folder(); }

void LocalService::Command(std::string path, std::function<Json(const WebCall&)> answer,
                           std::function<std::string(const WebCall&)> signedText) {
    commands[std::move(path)] = {std::move(answer), std::move(signedText)};
}

engine::WebAnswer LocalService::Handle(const WebCall& call) {
    const auto found = commands.find(call.path);
    if (found == commands.end())
        return engine::AnswerOf(404, name + " knows no " + call.path);
    const auto& [answer, signedText] = found->second;
    Json envelope;
    try {
        if (signedText && call["key"] != RequestKey(order, signedText(call), call["rand_key"], Secret(call)))
            throw Refusal{403, "wrong key"};
        envelope = {{"error_code", 0}, {"response", answer(call)}};
    } catch (const Refusal& refusal) {
        envelope = {{"error_code", refusal.code}, {"error_msg", refusal.text}};
    } catch (...) {
        engine::ReportException(name + " " + call.path);
        return engine::AnswerOf(500, {});
    }
    return engine::AnswerOf(200, engine::WriteJson(envelope));
}

LocalService& Local(std::string_view name) { return LocalServices::Get().Of(name); }

}  // namespace services
