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

// What the player may have for crystals.
struct Deal {
    double price = 0;
    PlaceOfSpendResources place = PlaceOfSpendResources::Default;
    std::string what;        // all that he has chosen: who wants the same once more is trying again
    std::string whatFor;     // the same as he reads it when he is asked
    bool isAskedFor = true;  // whether he wants to spend so many
    bool isByGame = false;   // the game hands it out by itself; else a service carries it out
    std::function<bool()> mayHave = [] { return true; };  // looked at before he is asked, and before he pays
};

// Something that costs crystals. A service that carries it out knows it again by its number.
struct Order {
    void Describe(engine::Archive& archive) {
        archive("id", id)("service", service)("price", price)("place", place)("time", time)("what", what);
        archive("services", services);
    }

    std::string id;
    std::string service;                  // that was asked; empty: none yet
    std::string what;                     // a mark of the deal's
    std::optional<std::string> services;  // the mark of those that can tell of it; older saves have none
    double price = 0;
    int place = 0;            // a PlaceOfSpendResources
    std::int64_t time = 0;    // when it was given, in Unix seconds
    bool isByGame = false;    // no service hears of it
    bool isUnderway = false;  // its answer may still come
    bool isDone = false;      // and paid, but whoever gave it has not heard so
};

// Orders of which nobody knows yet whether they were carried out. They are in the save before anybody hears of them,
// together with their price: a game that was killed meanwhile asks, and pays for what was done. Nothing new is ordered
// in their place before somebody has told.
class Orders {
public:
    void Describe(engine::Archive& archive) { archive("orders", open); }
    void Resume();  // those of the last run, once the game has its purse

    // A new order, its price put aside: the player has agreed, and has bought what he lacked. Or the earlier one, when
    // he wants the same and it is done already.
    engine::Task<foundation::AsyncResult<Order>> Take(Deal deal);

    template <class Work>
    auto Begin(Order& order, Work& work) {
        return order.isByGame ? work() : Servers::Get().AskFor(QuestionOf(order), work);
    }
    // Without an answer the service is asked for one. Ends when the purse is right, or nobody can tell for now.
    engine::Task<foundation::AsyncResult<bool>> Settle(Order order, bool isDone);

    // "No": and it never will be. Services where it was not given are not asked.
    static engine::Task<foundation::AsyncResult<bool>> IsDone(Order order);

private:
    Servers::PaidOrder QuestionOf(Order& order);
    engine::Task<> SettleLater(Order order);
    bool IsOpen(const Order& order) const;
    void Close(const Order& order, bool isDone);
    void CloseLate(Order order, bool isDone);  // whoever gave it has heard of no end

    std::vector<Order> open;
    std::vector<Order> unheard;  // done; one for each place
};

}  // namespace framework
