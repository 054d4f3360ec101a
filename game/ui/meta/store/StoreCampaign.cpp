#include "game/ui/meta/store/StoreCampaign.h"

#include "game/progress/Campaign.h"

namespace game {

bool StoreCampaign::IsBought() const { return Campaign::IsOpen(); }

}  // namespace game
