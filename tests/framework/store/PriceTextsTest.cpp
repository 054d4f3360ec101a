/*
 * Tests how the amount in a store's price text is replaced while the currency and the words around
 * it stay. The new amount is a multiple of the price or a given sum, which may be divided by a
 * number of periods.
 */
#include <gtest/gtest.h>

#include "engine/language/Culture.h"
#include "framework/store/purchases/PurchaseShopItemExtensions.h"
#include "framework/store/purchases/PurchaseZELKItem.h"

namespace framework {
namespace {

using namespace PurchaseShopItemExtensions;

PurchaseZELKItem Priced(const char* price, const char* currency = "") {
    PurchaseZELKItem item;
    item.DefaultPrice = price;
    item.LocalizedCurrency = currency;
    return item;
}

TEST(PriceTextsTest, TheFormerPriceIsWrittenLikeTheStoresPrice) {
    const struct {
        const char *culture, *price;
        float multiplier;
        const char* former;
        const char* currency = "";
    } cases[] = {
        {"en-US", "$4.99", 2, "$10.00"},        {"en-US", "4,99 €", 2, "10,00 €"},
        {"en-US", "R$ 4,99", 2, "R$ 9.98"},     {"en-US", "£4.99", 1.5f, "£7.49"},
        {"en-US", "$1,234.56", 2, "$2469.00"},  {"ru-RU", "1 234,56 ₽", 2, "2469,00 ₽"},
        {"ja-JP", "¥1,200", 2, "¥2,400"},       {"es-CL", "$1.990", 2, "$3.980"},
        {"en-US", "Free", 2, "Free"},           {"en-US", "$1,200", 2, "$2400.00"},
        {"es-CL", "$990", 2, "$1980"},          {"en-US", "IDR 9,000.00", 2, "IDR 18000"},
        {"en-US", "24.000 ₫", 2, "48000.00 ₫"}, {"en-US", "1.490 KD", 2, "2.98 KD", "KWD"},
    };
    for (const auto& c : cases) {
        engine::Culture::SetLocal(c.culture);
        const PurchaseZELKItem item = Priced(c.price, c.currency);
        EXPECT_EQ(ReplaceLocalizedPriceWithMultiplier(&item, c.multiplier), c.former) << c.culture << " " << c.price;
    }
    engine::Culture::SetLocal("en-US");
    EXPECT_EQ(ReplaceLocalizedPriceWithMultiplier(nullptr, 2), "");
}

TEST(PriceTextsTest, ASubscriptionsPriceIsDividedByItsPeriods) {
    const PurchaseZELKItem item = Priced("from 9,99 € on");
    // 8.5 / 4 is 2.125 and 9.5 / 4 is 2.375. Both are exact in binary, so they are true halves,
    // and go to 2.12 and 2.38.
    EXPECT_EQ(ReplaceWithPeriodicPrice(&item, 8.5, 4), "from 2.12 € on") << "halves go to the even side";
    EXPECT_EQ(ReplaceWithPeriodicPrice(&item, 9.5, 4), "from 2.38 € on");
    EXPECT_EQ(ReplaceLocalizedPrice(&item, 10), "from 10 € on");
}

}  // namespace
}  // namespace framework
