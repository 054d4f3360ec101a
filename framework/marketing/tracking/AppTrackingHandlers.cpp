#include "framework/marketing/tracking/AppTrackingHandlers.h"

#include "engine/base/Error.h"

namespace framework {

void AppTrackingAndroidHandler::ProcessId(const std::string&) { throw engine::Error("nobody has asked for the id"); }
void AppTrackingAndroidHandler::ProcessStatus(bool) { throw engine::Error("nobody has asked for the status"); }

}  // namespace framework
