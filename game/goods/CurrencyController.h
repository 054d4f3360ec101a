#pragma once

#include <string>
#include <string_view>

#include "engine/base/Event.h"
#include "foundation/Protected.h"
#include "game/common/Singleton.h"

namespace game {

// So much of one kind of money. It is never less than nothing.
class Currency {
public:
    virtual ~Currency() = default;

    foundation::BigInteger DirectValue() const { return currency.Value(); }
    virtual foundation::BigInteger ShownValue() const { return DirectValue(); }  // less while some is still on its way
    std::string FormatCurrency() const;                                          // as players read it
    void SetValue(const foundation::BigInteger& value);                          // does not save

    void Add(const foundation::BigInteger& count);
    void GiveBack(const foundation::BigInteger& count);                // that was paid: nobody has earned it
    void Decrement(const foundation::BigInteger& count, bool update);  // callers ask first whether there is enough

    // How other kinds of money look and are asked for stands in their own classes.
    virtual std::string Icon() const { return "sprites/icons/gold"; }
    virtual std::string_view Sound() const { return "coin"; }                   // of more of it
    virtual std::string Shortage(const foundation::BigInteger& missing) const;  // "300 gold missing"

    engine::Event<const foundation::BigInteger&> addCurrency;  // before it is added
    engine::Event<> onUpdateView;                              // who shows it, shows it anew

protected:
    virtual void SaveValue() {}

private:
    foundation::PBigInteger currency;
};

// One for each kind: class CrystalController : public CurrencyController<CrystalController, SavedCurrency>.
template <class T, class Kind = Currency>
class CurrencyController : public Kind, public Singleton<T> {
protected:
    using Kind::Kind;
};

}  // namespace game
