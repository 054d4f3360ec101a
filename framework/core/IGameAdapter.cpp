#include "framework/core/IGameAdapter.h"

#include <nlohmann/json.hpp>

namespace framework {

engine::Json IGameAdapter::GenerateAdditionalScoreData() const { return engine::Json::object(); }
engine::Json IGameAdapter::GenerateAdditionalDataForCreateClan() const { return engine::Json::object(); }

}  // namespace framework
