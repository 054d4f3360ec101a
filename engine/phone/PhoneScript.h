#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/script/Script.h"

namespace engine {

// Controls the stand-ins for phone services, for example with PhoneScript().Next("billing/buy", "PaymentDeclined"). It
// also records most of their calls. With the answer "silent", the callback is never called.
Script& PhoneScript();

// For the stand-ins: records the call, and returns the answer that the script gives instead of the ordinary one.
std::optional<Json> AskPhone(std::string_view operation, const Json& details);
std::optional<Json> AskPhone(std::string_view operation);
bool IsSilent(const std::optional<Json>& scripted);
bool IsYes(const std::optional<Json>& scripted);  // also true if the script gives no answer

// Calls the function on another thread, as phones often do, and waits until it ends.
void OnOtherThread(const std::function<void()>& call);
void Later(std::function<void()> call);  // calls the function at the start of the next frame
void Later(float realSeconds, std::function<void()> call);

}  // namespace engine
