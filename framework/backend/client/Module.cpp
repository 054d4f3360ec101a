#include "framework/backend/client/Module.h"

#include <exception>
#include <nlohmann/json.hpp>

#include "engine/data/JsonText.h"
#include "engine/data/Records.h"
#include "foundation/Logger.h"

namespace framework::zelk {

void Module::Load(const std::string& saved) {
    try {
        const engine::Json tree = engine::ParseJson(saved, SaveKey());
        if (zelk::ModuleState* state = ModuleState())
            engine::ReadRecord(engine::JsonView(tree), *state, SaveKey());
    } catch (const std::exception& error) {
        foundation::Logger::Warning("ZELK", error.what());
    }
}

std::optional<Save> Module::ToSave() const {
    const zelk::ModuleState* state = const_cast<Module*>(this)->ModuleState();
    return state ? std::optional(Save{SaveKey(), engine::WriteJson(engine::WriteRecord(*state))}) : std::nullopt;
}

engine::Task<foundation::AsyncResult<>> Module::ProcessServerGlobalResponse(const remote::Launch&) {
    co_return foundation::AsyncResult<>();
}

void Module::Activate() {
    if (zelk::ModuleState* state = ModuleState())
        state->isActive = true;
}

}  // namespace framework::zelk
