/*
 * Turns commands into signed network requests and brings their answers back to callbacks or tasks.
 * Both forms of Ask meet in Send, which takes the waiting paid order, has RequestOf build the
 * request, and starts it once the order is kept. The answer is read into the Question that the
 * callbacks share. The clock offset learned from one service's reply is used for later requests
 * too.
 */
#include "framework/backend/network/Servers.h"

#include <cmath>
#include <nlohmann/json.hpp>
#include <optional>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/base/Text.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/data/AnswerReader.h"
#include "foundation/Logger.h"
#include "framework/backend/network/Logger.h"
#include "framework/backend/network/NetworkApiRequest.h"
#include "remote/Backend.h"
#include "remote/Refusal.h"

namespace framework {

using engine::Json;

Servers& Servers::Get() { return engine::Singles::Now().Of<Servers>(); }

void Servers::SetAddress(const remote::Service& service, const std::string& address) {
    if (address.starts_with("https://"))
        addresses.try_emplace(service.name, address);
}

std::string Servers::AddressOf(const remote::Service& service) const {
    const auto found = addresses.find(service.name);
    return found == addresses.end() ? std::string("local://") + service.name : found->second;
}

engine::Task<foundation::AsyncResult<>> Servers::Ended(std::shared_ptr<Question> question) {
    using Result = foundation::AsyncResult<>;
    // A failure with code 0 is passed on as -1, because 0 is the code of a successful answer.
    return engine::Answer<Result>([this, question = std::move(question)](const engine::Done<Result>& done) {
        Send({question, [done] { done({}); },
              [done](std::int64_t code, std::string why) {
                  done({code == 0 ? -1 : code, std::move(why)});
              }});
    });
}

// Checks that the paid work has sent its command, unless it was refused at once. Without the order's id, the service
// could carry out the command twice for one payment.
void Servers::EndOrder(bool isRefused) {
    // Send empties `order` when it takes it, so an id that is still here means that `work`
    // returned without sending. The exchange also keeps the id from reaching some later, unrelated
    // command.
    if (!std::exchange(order, {}).id.empty() && !isRefused)
        foundation::Logger::Error("Servers",
                                  "A paid order waits before it has sent its command, so the command won't carry the "
                                  "order's id. Send the command first, or set Deal::isByGame.");
}

void Servers::Send(Sent asked) {
    if (&asked.question->service == &remote::backend)
        asked.fail = [fail = asked.fail](std::int64_t code, const std::string& why) {
            zelk::Logger::LogError(code, why);
            fail(code, why);
        };
    const auto sent = std::make_shared<const Sent>(std::move(asked));
    // Taking the order out gives its id to this command alone; the next one is sent as unpaid.
    const PaidOrder paid = std::exchange(order, {});
    // The request is built before `keep` is called, so an order whose command is refused here is
    // never saved by it. On null, RequestOf has already arranged the call of `fail`.
    const std::shared_ptr<NetworkRequest> request = RequestOf(sent, paid.id, true);
    if (!request)
        return;
    if (!paid.keep)
        return request->Start();
    // The order must be saved before the request starts: once the service has the command, it may
    // carry it out even if the game ends.
    paid.keep(sent->question->service, [request, sent](bool isKept) {
        if (isKept)
            request->Start();
        else
            sent->fail(-1, "the order could not be saved, so nothing was sent");
    });
}

// Creates the request for a command; null if the command can't be sent. If the service answers that the device's clock
// is wrong, the request is sent once more with the service's time.
std::shared_ptr<NetworkRequest> Servers::RequestOf(const std::shared_ptr<const Sent>& sent, const std::string& orderId,
                                                   bool isFirst) {
    Question& question = *sent->question;
    const double now = engine::Clock::Get().Utc();
    std::vector<engine::WebField> fields;
    const std::string usedKey = question.playerKey.value_or(playerKey);
    remote::FormWriter form(question.service, own, usedKey, std::llround(now + ahead));
    try {
        fields = form.Write(
            question.path, [&question](remote::Form& form) { question.Describe(form); }, orderId);
    } catch (const remote::Refusal& refusal) {
        // The failure waits for the next frame, so that the caller's Ask has returned before its
        // onFail runs. The refusal is copied, because the caught object ends with this block.
        engine::App::Get().AtNextFrame([refusal, sent] { sent->fail(refusal.code, refusal.text); });
        return nullptr;
    }
    const std::string url = AddressOf(question.service) + "/" + question.path;
    if (&question.service == &remote::backend)
        zelk::Logger::LogRequest(url, fields);
    const foundation::FailBlock fail = [this, sent, orderId, isFirst, key = usedKey, player = form.Prover()](
                                           std::int64_t code, const std::string& why) {
        // A key tried through AskAs, or one that was replaced while the request ran, says nothing
        // about the current playerKey, so the event isn't raised for it.
        if (code == remote::wrongKey && key == playerKey)
            onWrongKey.Raise(player);
        // With the code wrongClock, the message is the service's time. If it says 1000100 and the
        // device's clock is at 1000000, `ahead` becomes 100 and the second form is written with
        // 1000100. isFirst allows just one repeat, which carries the same order id.
        const std::optional<std::int64_t> time = engine::ToNumber<std::int64_t>(why);
        if (code != remote::wrongClock || !time || !isFirst)
            return sent->fail(code, why);
        ahead = static_cast<double>(*time) - engine::Clock::Get().Utc();
        if (const auto again = RequestOf(sent, orderId, false))
            again->Start();
    };
    const auto take = [sent](const Json& response) {
        try {
            engine::AnswerReader reader(response, sent->question->path);
            sent->question->Read(reader);
        } catch (const engine::Error& error) {
            foundation::Logger::Warning("Servers", error.what());
            return sent->fail(-1, "Parse server answer error");
        }
        // Called outside the try block, so an error thrown by the receiver isn't reported as an
        // unreadable answer.
        sent->succeed();
    };
    std::shared_ptr<NetworkRequest> request;
    // An answer of type remote::Bytes has no envelope. Its body is wrapped in a JSON string, so
    // that `take` can read both kinds.
    if (question.hasEnvelope)
        request = std::make_shared<NetworkApiRequest>(url, Json(), take, fail);
    else
        request = std::make_shared<NetworkBytesRequest>(
            url, Json(), [take](std::string bytes) { take(Json(std::move(bytes))); }, fail);
    // Fields with a type are added as files, which makes NetworkApiRequest::Prepare send the
    // request as multipart.
    for (engine::WebField& field : fields)
        if (field.type.empty())
            request->AddRequestValue(field.name, field.value);
        else
            request->AddRequestValue(field.name, std::move(field.value), field.fileName, field.type);
    request->RequestTimeout = question.seconds;
    return request;
}

}  // namespace framework
