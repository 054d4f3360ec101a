#pragma once

#include <string>
#include <string_view>

#include "engine/base/Event.h"
#include "foundation/Protected.h"
#include "game/common/Singleton.h"

namespace game {

class Currency {
public:
    virtual ~Currency() = default;

    foundation::BigInteger DirectValue() const { return currency.Value(); }
    // The amount on the screen. It is smaller than DirectValue() until all coins have flown to the counter.
    virtual foundation::BigInteger ShownValue() const { return DirectValue(); }
    std::string FormatCurrency() const;
    void SetValue(const foundation::BigInteger& value);  // does not save

    void Add(const foundation::BigInteger& count);
    void GiveBack(const foundation::BigInteger& count);  // refunds a payment; unlike Add, it doesn't raise addCurrency
    // The caller must check first that there is enough. `update`: screens show the new amount at once.
    void Decrement(const foundation::BigInteger& count, bool update);

    // The look and texts of gold. Other kinds of money can override them.
    virtual std::string Icon() const { return "sprites/icons/gold"; }
    virtual std::string_view Sound() const { return "coin"; }                   // played when the amount grows
    virtual std::string Shortage(const foundation::BigInteger& missing) const;  // "300 gold missing"

    engine::Event<const foundation::BigInteger&> addCurrency;  // raised before the amount is added
    engine::Event<> onUpdateView;

protected:
    virtual void SaveValue() {}

private:
    foundation::PBigInteger currency;
};

// The base of each kind of money: class CrystalController : public CurrencyController<CrystalController,
// SavedCurrency>.
template <class T, class Kind = Currency>
class CurrencyController : public Kind, public Singleton<T> {
protected:
    using Kind::Kind;
};

}  // namespace game
