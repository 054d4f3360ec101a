/*
 * Listens to the gold and crystal controllers and sends each gain to LetMoneyFly, starting at the
 * pointer's position at that moment. Amounts of zero or less are ignored, so spending shows no
 * flight.
 */
#include "game/ui/meta/store/IncomeFlight.h"

#include "engine/touch/Input.h"
#include "game/data/StoreRecords.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/ui/meta/store/LetMoneyFly.h"

namespace game {

void IncomeFlight::OnStart() {
    Watch(MetaMoneyController::Get(), CurrencyType::Gold);
    Watch(CrystalController::Get(), CurrencyType::Crystal);
}

void IncomeFlight::Watch(Currency& money, CurrencyType kind) {
    money.addCurrency.Connect(this, [kind](const foundation::BigInteger& amount) {
        if (amount > 0)
            LetMoneyFly(kind, engine::Vec3(engine::Input::Get().Pointer()));
    });
}

}  // namespace game
