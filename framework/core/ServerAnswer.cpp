/*
 * Sends a fresh salt to the time service and turns the reply into a ServerAnswer. The callback
 * keeps the salt, so Read can compute the key that a reply to this request must carry. An
 * unfinished request gives NotAvailable; a finished one whose text, key or number doesn't fit
 * gives AnswerNotCorrect.
 */
#include "framework/core/ServerAnswer.h"

#include <exception>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <utility>

#include "engine/base/Text.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"
#include "engine/data/RandomKeys.h"
#include "engine/data/Secrets.h"
#include "engine/web/RequestKey.h"
#include "engine/web/Web.h"
#include "framework/core/TimeModuleParams.h"

namespace framework {

namespace {

ServerAnswer Read(const engine::WebAnswer& answer, const std::string& salt) {
    if (answer.end != engine::WebEnd::Done)
        return {ServerAnswer::End::NotAvailable};
    try {
        const engine::Json tree = engine::ParseJson(answer.body, "The time service's answer");
        const engine::JsonView response = engine::JsonView(tree)["response"];
        const std::string time = response["time"].Text();
        // The key is computed from the time's text as received, before it is turned into a number.
        const std::string expected =
            engine::RequestKey(engine::KeyOrder::TextRandSecret, time, salt, engine::Secrets::Get().Of("time"));
        const std::optional<std::int64_t> seconds = engine::ToNumber<std::int64_t>(time);
        if (seconds && engine::SameLetters(response["out_key"].Text(), expected))
            return {ServerAnswer::End::Told, *seconds};
    } catch (const std::exception&) {
        // A text that can't be read isn't an answer of the time service.
    }
    return {ServerAnswer::End::AnswerNotCorrect};
}

}  // namespace

void ServerAnswer::Ask(const TimeModuleParams& params, std::function<void(ServerAnswer)> done) {
    constexpr int longestWait = 5;
    // Hex becomes decimal, so "1f" would be sent as "31". The same decimal text goes into the
    // request and the expected key.
    const std::string salt = std::to_string(std::stoul(engine::RandomKeys::Get().Hex(7), nullptr, 16));
    engine::Web::Get().Send(
        {.url = params.url, .fields = {{params.saltKey, salt}}, .seconds = longestWait},
        [salt, done = std::move(done)](const engine::WebAnswer& answer) { done(Read(answer, salt)); });
}

}  // namespace framework
