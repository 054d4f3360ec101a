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

// The list of a chat's entries, the newest at the bottom. Derived classes load the pages. While the newest entry is
// visible, new ones appear by themselves; if the player is further up, the button that leads down counts them.
class BaseFeedController : public engine::Component, public foundation::OperationOwner, public HasNews {
public:
    using Page = std::vector<remote::ClanChatFeedItem>;

    BaseFeedController();
    ~BaseFeedController() override;

    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

    // The templates of the entries, by kind, such as "311": "chat/TextMessage". Entries of other kinds aren't shown.
    std::map<std::string, std::string> kinds;
    std::string newMessagesDivider;

    void ReloadFeed();  // loads the chat again; the entries that the player has seen count as old
    // Loads the chat again, but leaves the line above the new entries where it is.
    void RepeatFeed();
    void Outdate() { needToReload = true; }
    void Clear();  // call this when the list now belongs to another chat
    void Change(std::int64_t id, const std::function<void(remote::ClanChatFeedInfo&)>& how);
    void ScrollFeedToBottom();
    const FeedRows& Rows() const { return rows; }
    // Returns the Message in the template of this kind; null if such entries aren't shown here.
    const Message* SampleOf(int kind) const;

    engine::Event<bool> OnFeedShowStateChanged;  // true: the chat has entries; false: it is empty
    engine::Event<float> OnFeedScrolled;         // the position of the list's content, in canvas units

    ChatCommandHandler& CommandHandler();
    ClanPanel* Panel() const;  // the panel that contains this chat; may be null
    virtual const remote::ClanChatFeedItem* CurrentPinnedMessage() const { return nullptr; }
    // In the world chat: the id of the writer's clan; empty if he has none.
    virtual std::string ClanOf(const remote::ClanChatFeedItem& item) const { return {}; }

    void AnswerToPlayer(std::int64_t messageId, const std::string& playerId, const std::string& playerMessage);
    void SendMessageRequest(ChatMessage message);
    // Sends a text, a sticker or an advertisement; does nothing while another one is being sent. words: the text or the
    // sticker's id, by which the message is found in the chat if the service's answer is lost.
    void Send(std::function<foundation::Operation<>()> send, std::string words, foundation::Block<> onSuccess = {});

protected:
    // Page 1 has the newest entries. An empty page means that there are no older ones.
    virtual foundation::Operation<Page> LoadFeed(int page) = 0;
    virtual foundation::Operation<> SendMessage(ChatMessage message) = 0;
    virtual std::int64_t LastFeedItemId() const = 0;
    virtual bool Hides(const remote::ClanChatFeedItem& item) const { return false; }
    virtual int TextKind() const = 0;                       // the kind of text messages
    virtual engine::Event<bool&>& NewMessages() const = 0;  // raised when this chat has new messages
    virtual void OnLoadFeedFailed(const foundation::AsyncResult<>& failed);
    // Loads the player's state in the clan again, because it may explain a failure. True: the panel shows the new
    // state, so no message is needed.
    virtual bool CheckStateForValidity();

    void ShowWayDown();

    engine::Ref<ChatingControl> chating;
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
    void OnMessageSent(const foundation::AsyncResult<>& answer, const std::string& words);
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
    int page = 0;
    std::int64_t seen = 0;  // the id of the newest entry that the player had seen when the chat was loaded
    bool needToReload = true, pagesEnded = false, oldestSeen = false, newestSeen = true;
    bool hasNews = false, goesDown = false, wasEmpty = false;
    double nextUpdateTime = 0;  // when the chat is old enough to be loaded again, in real time
};

}  // namespace framework
