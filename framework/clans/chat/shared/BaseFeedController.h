#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "engine/objects/Component.h"
#include "foundation/Block.h"
#include "foundation/Operation.h"
#include "framework/clans/chat/shared/ChatMessage.h"
#include "framework/clans/chat/shared/FeedRows.h"
#include "framework/uikit/HasNews.h"

namespace engine {
class Button;
class ScrollView;
class Text;
}  // namespace engine

namespace framework {
class ChatCommandHandler;
class ChatingControl;
class ClanPanel;
class FeedAdapter;
class FeedList;
class Message;
class PullToRefresh;
struct Problem;

// A chat: the newest entry lies at the bottom, older pages come as the player goes up. Each chat says where its pages
// come from. Only the entries in sight exist. What others say comes by itself while the newest entry is in sight; who
// reads further up sees it at the way down.
class BaseFeedController : public engine::Component, public foundation::OperationOwner, public HasNews {
public:
    using Page = std::vector<remote::ClanChatFeedItem>;

    BaseFeedController();
    ~BaseFeedController() override;

    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

    std::map<std::string, std::string> kinds;  // "311": "chat/TextMessage"; an entry of another kind is not shown
    std::string newMessagesDivider;            // a template, too

    void ReloadFeed();                       // what he has seen until now is old
    void RepeatFeed();                       // the line above what is new stays where it is
    void Outdate() { needToReload = true; }  // when it is shown next, it is loaded anew
    void Clear();                            // it is another chat from now on
    void Change(std::int64_t id, const std::function<void(remote::ClanChatFeedInfo&)>& how);  // and shows it anew
    void ScrollFeedToBottom();
    const FeedRows& Rows() const { return rows; }
    const Message* SampleOf(int kind) const;  // an entry as its template has it; none: that kind is not shown here

    engine::Event<bool> OnFeedShowStateChanged;  // false: there is only a word about that nobody has spoken
    engine::Event<float> OnFeedScrolled;         // how far, in canvas units

    ChatCommandHandler& CommandHandler();
    ClanPanel* Panel() const;  // that holds it
    virtual const remote::ClanChatFeedItem* CurrentPinnedMessage() const { return nullptr; }
    virtual std::string ClanOf(const remote::ClanChatFeedItem& item) const { return {}; }  // of who speaks; empty: none

    void AnswerToPlayer(std::int64_t messageId, const std::string& playerId, const std::string& playerMessage);
    void SendMessageRequest(ChatMessage message);
    // Whatever the player says, one thing at a time. His words stay in the field until the chat has them.
    void Send(std::function<foundation::Operation<>()> send, std::string words, foundation::Block<> onSuccess = {});

protected:
    virtual foundation::Operation<Page> LoadFeed(int page) = 0;  // 1 is the newest; an empty one: there are no more
    virtual foundation::Operation<> SendMessage(ChatMessage message) = 0;
    virtual std::int64_t LastFeedItemId() const = 0;  // the newest entry that the player has seen
    virtual bool Hides(const remote::ClanChatFeedItem& item) const { return false; }
    virtual int TextKind() const = 0;                    // which joins what its player has said before
    virtual engine::Event<bool&>& NewWords() const = 0;  // see ClanNews
    virtual void OnLoadFeedFailed(const foundation::AsyncResult<>& failed);
    virtual bool CheckStateForValidity();  // true: the player sees how he stands, which says enough

    void ShowWayDown();

    engine::Ref<ChatingControl> chating;  // the bar below
    engine::Ref<engine::Object> emptyFeedCap;

private:
    friend class FeedAdapter;

    engine::Task<> Load();
    engine::Task<> LoadNews();
    engine::Task<> LoadProfiles(const Page& items);
    void HearNews(bool& isRead);
    void OnScrolled();
    void TakeKnown(Page& items);
    void UpdateFeed(Page items);
    void FinishRefresh();
    engine::Task<> SendNow(std::function<foundation::Operation<>()> send, std::string words,
                           foundation::Block<> onSuccess);
    void OnMessageSent(const foundation::AsyncResult<>& answer);
    void TellUnlessStale(const Problem& problem, const foundation::AsyncResult<>& failed);
    engine::Task<bool> IsThere(std::string words, std::int64_t newest);

    engine::Ref<engine::ScrollView> feedScroll;
    engine::Ref<engine::Object> loader, newsMark;
    engine::Ref<engine::Text> newsCount;
    engine::Ref<engine::Button> scrollToBottomButton;
    engine::Ref<PullToRefresh> pullToRefresh;
    std::unique_ptr<ChatCommandHandler> commandHandler;
    FeedRows rows;
    std::shared_ptr<FeedAdapter> adapter;
    engine::Ref<FeedList> list;
    engine::TaskHandle loading, sending, renewing;
    engine::Subscription hearing;
    int page = 0;           // the last one that has come
    std::int64_t seen = 0;  // up to this entry he knew everything when the chat was loaded
    bool needToReload = true, pagesEnded = false, oldestSeen = false, newestSeen = true;
    bool hasNews = false, goesDown = false, wasEmpty = false;
    double nextUpdateTime = 0;  // real time
};

}  // namespace framework
