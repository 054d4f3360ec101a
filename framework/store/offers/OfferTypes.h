#pragma once

#include <optional>
#include <string>

#include "engine/base/Enums.h"
#include "engine/base/Text.h"

namespace framework {

enum class OfferType {  // a game numbers kinds of its own from Custom on
    Mixed = 1,
    SubWithBonus,
    DiscountSub,
    PrepaySub,
    TrialSub,
    SubByHardCurrency,
    SubRenew,
    Custom = 15,
};
constexpr bool IsSub(OfferType type) { return type >= OfferType::SubWithBonus && type <= OfferType::SubRenew; }
constexpr bool IsCustom(OfferType type) { return type >= OfferType::Custom; }

// Whom an item is for: by what he spends, with the numbers of PurchaserType. Default: all who have no item of their
// own.
enum class OfferUserType { Default, Newbie, Meanie, PoorGuy, Minnow, Dolphin, Whale };

enum class OfferPlatformTypes { None = 0, Android = 1, IOS = 2, Standalone = 4, All = 7 };  // bits

// Why an offer cannot start. Reasons travel as texts, because a game may have others.
enum class FallbackOfferReason {
    Undefined,
    Any,
    WrongPlatform,
    WrongUserType,
    WrongRegion,
    NoLocalization,
    AlreadyActivated,
    PreviouslyActivated,
    RecentlyActivated,
    PreviouslyPurchased,
    Custom = 20,
};

// From a name in any letter case, or a number, also one without a name. What is neither gives `otherwise`.
template <class E>
E ParseOpenEnum(const std::string& text, E otherwise) {
    if (const std::optional<int> named = engine::EnumNames::Of<E>().ValueOf(text))
        return static_cast<E>(*named);
    return static_cast<E>(engine::ToNumber<int>(text).value_or(static_cast<int>(otherwise)));
}

}  // namespace framework
