#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <utility>

#include "engine/rooms/RoomLink.h"

namespace engine {

class LocalLink : public RoomLink {
public:
    using Pair = std::pair<std::unique_ptr<LocalLink>, std::unique_ptr<LocalLink>>;
    // `now` and `delay` are in seconds. They are only used while both ends exist.
    static Pair Make(std::function<double()> now, const double& delay);

    ~LocalLink() override;
    void Send(std::string bytes) override;
    void SendPlaces(std::string bytes) override { Send(std::move(bytes)); }
    std::optional<std::string> Take() override;
    bool IsReady() const override { return true; }
    bool IsClosed() const override;

private:
    struct Way {
        std::function<double()> now;
        const double& delay;
        // For each end, the packets and the times at which they arrive.
        std::deque<std::pair<double, std::string>> packets[2];
        bool open = true;
    };

    LocalLink(std::shared_ptr<Way> way, int end) : way(std::move(way)), end(end) {}

    std::shared_ptr<Way> way;
    int end;
};

}  // namespace engine
