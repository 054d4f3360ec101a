#include "framework/core/IGameAdapter.h"

#include <nlohmann/json.hpp>

namespace framework {

std::vector<foundation::PerkData> IGameAdapter::ClanPerks() const { return {}; }
engine::Json IGameAdapter::GenerateAdditionalScoreData() const { return engine::Json::object(); }
engine::Json IGameAdapter::GenerateAdditionalDataForCreateClan() const { return engine::Json::object(); }

}  // namespace framework
