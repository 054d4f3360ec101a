#pragma once

#include <algorithm>
#include <string>

#include "engine/translations/TextTable.h"
#include "framework/clans/chat/shared/BaseFeedController.h"
#include "tests/framework/clans/InClans.h"

namespace framework {

class InChat : public InClans {
public:
    BaseFeedController& Feed() const { return *Find<BaseFeedController>("ClanChat"); }
    const remote::ClanChatFeedItem& Newest() const { return Feed().Rows().Items().front(); }
    std::string NewestBubble() const {
        const auto bubbles = std::ranges::count_if(
            engine::VisibleWidgets(*stage.app),
            [](const engine::Widget& widget) { return widget.path.ends_with("TextMessage/Row/Column/Bubble"); });
        return "TextMessage/Row/Column/Bubble[" + std::to_string(bubbles - 1) + "]";
    }
    engine::Box PlaceOf(const std::string& end) const {  // the last visible widget with this end of its path
        engine::Box place;
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
            if (widget.path.ends_with(end))
                place = widget.pixels;
        return place;
    }
    void Write(const std::string& words) {
        Tap("Idle/Write");
        engine::Finger(*stage.app).Type(words);
    }
    void Press(const std::string& key) {
        engine::Finger(*stage.app).Key(key);
        Wait();
    }
    void Choose(const std::string& key) {  // selects the entry of the open menu whose text has this key
        int at = 0;
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app)) {
            if (!widget.path.ends_with("/ContextItem"))
                continue;
            if (widget.text == engine::TextTable::Get().Find(key))
                return Tap("ContextItem[" + std::to_string(at) + "]");
            ++at;
        }
        ADD_FAILURE() << key << " is not in the menu";
    }
};

}  // namespace framework
