#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/core/Task.h"
#include "foundation/AsyncResult.h"
#include "framework/backend/network/Servers.h"
#include "framework/core/PlaceOfSpendResources.h"

namespace framework {

// An offer to the player: something that costs crystals.
struct Deal {
    double price = 0;
    PlaceOfSpendResources place = PlaceOfSpendResources::Default;
    std::string what;        // everything that the player chose; tells a retry from an order of something else
    std::string whatFor;     // the description that the player reads when he is asked to confirm
    bool isAskedFor = true;  // true: the player must confirm the price
    bool isByGame = false;   // true: the game itself delivers what was bought; false: a service does
    // False: the player can't have the thing now. Checked before he is asked, and again before he pays.
    std::function<bool()> mayHave = [] { return true; };
};

// A purchase for crystals. The service that carries it out recognises a repeated order by its id.
struct Order {
    void Describe(engine::Archive& archive) {
        archive("id", id)("service", service)("price", price)("place", place)("time", time)("what", what);
        archive("services", services);
    }

    std::string id;
    std::string service;  // the service that carries out the order; empty: none was asked yet
    std::string what;     // the hash of Deal::what
    // The mark of the services that know whether the order was done; older saves have none.
    std::optional<std::string> services;
    double price = 0;
    int place = 0;          // a PlaceOfSpendResources
    std::int64_t time = 0;  // when the player ordered, by TimeModule::ActualTime
    bool isByGame = false;
    bool isUnderway = false;  // the answer may still come
    bool isDone = false;      // the order was carried out and paid, but the code that ordered it doesn't know yet
};

// Purchases for crystals whose outcome isn't known yet. An order and its price are saved before the service gets it. If
// the game is killed meanwhile, it asks the service at the next start, and pays if the order was carried out. Until the
// outcome is known, the same services get no other order for the same PlaceOfSpendResources.
class CrystalOrders {
public:
    void Describe(engine::Archive& archive) { archive("orders", open); }
    void Resume();  // continues the orders of the last run; called once the game knows the player's crystals

    // Offers the player crystals if he has too few, asks him to confirm, reserves the price and returns a new order. If
    // an earlier order of the same thing was carried out after all, returns that order instead.
    engine::Task<foundation::AsyncResult<Order>> Take(Deal deal);

    template <class Work>
    auto Begin(Order& order, Work& work) {
        return order.isByGame ? work() : Servers::Get().AskFor(QuestionOf(order), work);
    }
    // Closes the order: spends the price if it was carried out, otherwise gives it back. If isDone is false, a service
    // that got the order is asked first. Fails if it can't tell for now; the order then stays open, and the service is
    // asked again later.
    engine::Task<foundation::AsyncResult<bool>> Settle(Order order, bool isDone);

    // Asks the service whether it has carried out the order. After the answer false, the service will never carry it
    // out. Fails, without asking, if the order belongs to other services than those in use.
    static engine::Task<foundation::AsyncResult<bool>> IsDone(Order order);

private:
    Servers::PaidOrder QuestionOf(Order& order);
    engine::Task<> SettleLater(Order order);
    bool IsOpen(const Order& order) const;
    void Close(const Order& order, bool isDone);
    void CloseLate(Order order, bool isDone);  // closes an order after the code that ordered it has stopped waiting

    std::vector<Order> open;
    // Orders that were carried out although the code that ordered them got no answer; at most one for each place.
    std::vector<Order> unheard;
};

}  // namespace framework
