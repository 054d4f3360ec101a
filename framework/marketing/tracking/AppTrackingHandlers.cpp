/*
 * Makes an answer of the wrong kind an error: each derived handler overrides just the one method
 * it expects.
 */
#include "framework/marketing/tracking/AppTrackingHandlers.h"

#include "engine/base/Error.h"

namespace framework {

void AppTrackingAndroidHandler::ProcessId(const std::string&) {
    throw engine::Error("the id was sent without a request");
}
void AppTrackingAndroidHandler::ProcessStatus(bool) { throw engine::Error("the status was sent without a request"); }

}  // namespace framework
