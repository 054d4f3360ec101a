#include "framework/backend/network/Servers.h"

#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/core/App.h"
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

void Servers::Send(Question question) {
    std::vector<engine::WebField> fields;
    try {
        fields = remote::FormWriter(question.service, own, playerKey).Write(question.describe);
    } catch (const remote::Refusal& refusal) {
        return engine::App::Get().AtNextFrame([refusal, fail = question.fail] { fail(refusal.code, refusal.text); });
    }
    const std::string url = AddressOf(question.service) + "/" + question.path;

    if (&question.service == &remote::backend) {
        zelk::Logger::LogRequest(url, fields);
        question.fail = [fail = question.fail](std::int64_t code, const std::string& why) {
            zelk::Logger::LogError(code, why);
            fail(code, why);
        };
    }
    const auto take = [question](const Json& response) {
        try {
            engine::JsonReader reader(response, question.path);
            question.read(reader);
        } catch (const engine::Error& error) {
            foundation::Logger::Warning("Servers", error.what());
            return question.fail(-1, "Parse server answer error");
        }
        question.succeed();
    };
    std::shared_ptr<NetworkRequest> request;
    if (question.hasEnvelope)
        request = std::make_shared<NetworkApiRequest>(url, Json(), take, question.fail);
    else
        request = std::make_shared<NetworkBytesRequest>(
            url, Json(), [take](std::string bytes) { take(Json(std::move(bytes))); }, question.fail);
    for (engine::WebField& field : fields)
        if (field.type.empty())
            request->AddRequestValue(field.name, field.value);
        else
            request->AddRequestValue(field.name, std::move(field.value), field.fileName, field.type);
    request->RequestTimeout = question.seconds;
    const PaidQuestion paid = std::exchange(order, {});
    if (paid.id.empty())
        return request->Start();
    request->AddRequestValue("order_id", paid.id);
    paid.keep(question.service, [request, fail = question.fail](bool isKept) {
        if (isKept)
            request->Start();
        else
            fail(-1, "there is no room for what the player pays");
    });
}

}  // namespace framework
