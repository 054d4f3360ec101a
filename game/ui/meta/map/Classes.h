#pragma once

namespace game {

void RegisterCampaign();

}  // namespace game
