#pragma once

#include <optional>
#include <string>

#include "engine/base/Enums.h"
#include "engine/base/Text.h"

namespace framework {

enum class OfferType {  // a game numbers its own kinds from Custom on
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

// The kind of player that an item is for. It depends on his largest purchase and on the days since his first launch.
// The numbers are those of PurchaserType. Default: all players for whom the offer has no other item.
enum class OfferUserType { Default, Newbie, Meanie, PoorGuy, Minnow, Dolphin, Whale };

enum class OfferPlatformTypes { None = 0, Android = 1, IOS = 2, Standalone = 4, All = 7 };  // can be combined

// Why an offer can't start. Reasons are passed on as texts, because a game can have its own.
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

// Reads an enum value from its name, in upper or lower case, or from its number, even if the number has no name.
// Returns `otherwise` for any other text.
template <class E>
E ParseOpenEnum(const std::string& text, E otherwise) {
    if (const std::optional<int> named = engine::EnumNames::Of<E>().ValueOf(text))
        return static_cast<E>(*named);
    return static_cast<E>(engine::ToNumber<int>(text).value_or(static_cast<int>(otherwise)));
}

}  // namespace framework
