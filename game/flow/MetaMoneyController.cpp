#include "game/flow/MetaMoneyController.h"

#include "game/flow/Saves.h"

namespace game {

static constexpr const char* key = "money";

MetaMoneyController::MetaMoneyController() {
    foundation::PBigInteger saved;
    foundation::PBigInteger::TryParse(Saves::Get().GetString(key), saved);  // damaged or edited: nothing
    SetValue(saved.Value());
}

void MetaMoneyController::SaveValue() {
    Saves::Get().PutString(key, foundation::PBigInteger(DirectValue()).ToString());
}

}  // namespace game
