#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/script/Script.h"

namespace engine {

// Steers the stand-ins of this run: PhoneScript().Next("billing/buy", "PaymentDeclined").
// Their calls are noted there, except for plain questions. The answer "silent" never comes.
Script& PhoneScript();

// For the stand-ins: notes the call and gives what the script wants in place of the ordinary answer.
std::optional<Json> AskPhone(std::string_view operation, const Json& details);
std::optional<Json> AskPhone(std::string_view operation);
bool IsSilent(const std::optional<Json>& scripted);
bool IsYes(const std::optional<Json>& scripted);  // also where the script wants nothing

void Elsewhere(const std::function<void()>& call);  // on another thread, as phones like to; returns when it has ended
void Later(std::function<void()> call);             // at the start of the next frame
void Later(float realSeconds, std::function<void()> call);  // when this much real time has passed

}  // namespace engine
