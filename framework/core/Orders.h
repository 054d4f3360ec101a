#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/core/Task.h"
#include "foundation/AsyncResult.h"
#include "framework/core/PlaceOfSpendResources.h"

namespace framework {

// Something that costs crystals, and that a service does. It has a number by which the service knows it again.
struct Order {
    void Describe(engine::Archive& archive) {
        archive("id", id)("service", service)("price", price)("place", place)("time", time);
    }

    std::string id;
    std::string service;  // that was asked; empty: the game does it alone
    double price = 0;
    int place = 0;          // a PlaceOfSpendResources
    std::int64_t time = 0;  // when it was given, in Unix seconds
};

// Orders of which nobody knows yet whether they were carried out. They are in the save before anybody hears of them,
// together with their price: a game that was killed meanwhile asks, and pays for what was done.
class Orders {
public:
    void Describe(engine::Archive& archive) { archive("orders", open); }
    void Resume();  // those of the last run, once the game has its purse

    // Calls `work`. The first question that it asks a service carries the order's number.
    template <class Work>
    auto Begin(Order& order, Work& work) {
        const Watch watch(*this, order);
        return work();
    }
    // Without an answer the service is asked for one. Ends when the purse is right, or nobody can tell for now.
    engine::Task<> Settle(Order order, bool isDone);

    static engine::Task<foundation::AsyncResult<bool>> IsDone(Order order);  // "no": and it never will be

private:
    class Watch {  // while it lives, the next question is the order's
    public:
        Watch(Orders& orders, Order& order);
        Watch(const Watch&) = delete;
        Watch& operator=(const Watch&) = delete;
        ~Watch();
    };
    engine::Task<> SettleLater(Order order);
    void Close(const Order& order, bool isDone);

    std::vector<Order> open;
};

}  // namespace framework
