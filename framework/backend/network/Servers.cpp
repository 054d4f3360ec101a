#include "framework/backend/network/Servers.h"

#include <cmath>
#include <nlohmann/json.hpp>
#include <optional>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/base/Text.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/data/JsonArchive.h"
#include "foundation/Logger.h"
#include "framework/backend/network/Logger.h"
#include "framework/backend/network/NetworkApiRequest.h"
#include "remote/Backend.h"
#include "remote/Refusal.h"

namespace framework {

using engine::Json;

Servers& Servers::Get() { return engine::Singles::Now().Of<Servers>(); }

void Servers::LeadTo(const remote::Service& service, const std::string& address) {
    if (address.starts_with("https://"))
        addresses.try_emplace(service.name, address);
}

std::string Servers::AddressOf(const remote::Service& service) const {
    const auto found = addresses.find(service.name);
    return found == addresses.end() ? std::string("local://") + service.name : found->second;
}

void Servers::Send(Question asked) {
    if (&asked.service == &remote::backend)
        asked.fail = [fail = asked.fail](std::int64_t code, const std::string& why) {
            zelk::Logger::LogError(code, why);
            fail(code, why);
        };
    const auto question = std::make_shared<const Question>(std::move(asked));
    const PaidQuestion paid = std::exchange(order, {});
    const std::shared_ptr<NetworkRequest> request = RequestOf(question, paid.id, true);
    if (!request)
        return;
    if (!paid.keep)
        return request->Start();
    paid.keep(question->service, [request, question](bool isKept) {
        if (isKept)
            request->Start();
        else
            question->fail(-1, "there is no room for what the player pays");
    });
}

// None: the question lacks something, and fails in the next frame. A service that believes in another time tells it,
// and is asked once more.
std::shared_ptr<NetworkRequest> Servers::RequestOf(const Asked& question, const std::string& orderId, bool isFirst) {
    const double now = engine::Clock::Get().Utc();
    std::vector<engine::WebField> fields;
    try {
        fields = remote::FormWriter(question->service, own, playerKey, std::llround(now + ahead))
                     .Write(question->path, question->describe, orderId);
    } catch (const remote::Refusal& refusal) {
        engine::App::Get().AtNextFrame([refusal, question] { question->fail(refusal.code, refusal.text); });
        return nullptr;
    }
    const std::string url = AddressOf(question->service) + "/" + question->path;
    if (&question->service == &remote::backend)
        zelk::Logger::LogRequest(url, fields);
    const foundation::FailBlock fail = [this, question, orderId, isFirst](std::int64_t code, const std::string& why) {
        const std::optional<std::int64_t> time = engine::ToNumber<std::int64_t>(why);
        if (code != remote::wrongClock || !time || !isFirst)
            return question->fail(code, why);
        ahead = static_cast<double>(*time) - engine::Clock::Get().Utc();
        if (const auto again = RequestOf(question, orderId, false))
            again->Start();
    };
    const auto take = [question](const Json& response) {
        try {
            engine::JsonReader reader(response, question->path);
            question->read(reader);
        } catch (const engine::Error& error) {
            foundation::Logger::Warning("Servers", error.what());
            return question->fail(-1, "Parse server answer error");
        }
        question->succeed();
    };
    std::shared_ptr<NetworkRequest> request;
    if (question->hasEnvelope)
        request = std::make_shared<NetworkApiRequest>(url, Json(), take, fail);
    else
        request = std::make_shared<NetworkBytesRequest>(
            url, Json(), [take](std::string bytes) { take(Json(std::move(bytes))); }, fail);
    for (engine::WebField& field : fields)
        if (field.type.empty())
            request->AddRequestValue(field.name, field.value);
        else
            request->AddRequestValue(field.name, std::move(field.value), field.fileName, field.type);
    request->RequestTimeout = question->seconds;
    return request;
}

}  // namespace framework
