/*
 * Gives counters on the screen a common base that follows one currency, which the subclass names.
 */
#pragma once

#include <optional>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"
#include "game/goods/CurrencyController.h"

namespace engine {
class Text;
}

namespace game {

class CurrencyViewComponent : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    // Must return the same object in OnEnable and OnDisable, or the handler stays connected.
    virtual Currency& CurrentCurrency() const = 0;

private:
    void UpdateView();
    void Rise() const;

    engine::Ref<engine::Text> textMoney;
    std::optional<foundation::BigInteger> shown;
};

}  // namespace game
