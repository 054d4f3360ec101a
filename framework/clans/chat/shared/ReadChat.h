#pragma once

#include <algorithm>
#include <cstdint>
#include <utility>

#include "engine/base/Event.h"

namespace framework {

class ReadChat {
public:
    std::int64_t LastFeedItemId = 0;  // the id of the newest entry that the player has seen
    std::int64_t UnreadedMessageCount = 0;
    engine::Event<> OnNewMessagesCountChanged;

    void CountUnread(std::int64_t count) {
        if (std::exchange(UnreadedMessageCount, count) != count)
            OnNewMessagesCountChanged.Raise();
    }

protected:
    template <class Items>
    void Read(const Items& items, int page) {
        for (const auto& item : items)
            LastFeedItemId = std::max(LastFeedItemId, item.id);
        if (page <= 1)
            CountUnread(0);
    }
};

}  // namespace framework
