#pragma once

#include <coroutine>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <type_traits>
#include <utility>

#include "engine/base/Event.h"
#include "engine/core/Answer.h"
#include "foundation/AsyncResult.h"
#include "foundation/Block.h"
#include "foundation/CommonKeys.h"
#include "remote/Command.h"
#include "remote/FormWriter.h"

namespace framework {
class NetworkRequest;

// A command on its way, and the place for its answer. The game knows a hundred commands: what all have in common is
// compiled once, in Servers.cpp.
class Question {
public:
    Question(const remote::Service& service, const char* path, int seconds, bool hasEnvelope)
        : service(service), path(path), seconds(seconds), hasEnvelope(hasEnvelope) {}
    virtual ~Question() = default;
    virtual void Describe(remote::Form& form) = 0;
    virtual void Read(engine::Archive& response) = 0;

    const remote::Service& service;
    const char* const path;
    const int seconds;
    const bool hasEnvelope;
    std::optional<std::string> playerKey;  // none: that of Servers
};

template <class C>
class QuestionBy : public Question {
public:
    explicit QuestionBy(C command)
        : Question(C::service, C::path, C::seconds, !std::is_same_v<typename C::Answer, remote::Bytes>),
          command(std::move(command)) {}
    void Describe(remote::Form& form) override { command.Describe(form); }
    void Read(engine::Archive& response) override { response.Any(answer); }

    C command;
    typename C::Answer answer;
};

// The answer to a question, once it is awaited. Only then is it asked.
template <class A>
class Answered {
public:
    Answered(engine::Task<foundation::AsyncResult<>> ended, A& answer) : ended(std::move(ended)), answer(answer) {}

    bool await_ready() const { return false; }
    template <class P>
    std::coroutine_handle<> await_suspend(std::coroutine_handle<P> awaiting) {
        return ended.await_suspend(awaiting);
    }
    foundation::AsyncResult<A> await_resume() {
        const foundation::AsyncResult<> end = ended.await_resume();
        if (end.Success())
            return std::move(answer);
        return {end.ErrorCodeOrDefault(), end.ErrorMessage()};
    }

private:
    engine::Task<foundation::AsyncResult<>> ended;  // keeps the question, and the answer in it
    A& answer;
};

// An empty text is not sent.
inline std::optional<std::string> IfAny(std::string text) {
    return text.empty() ? std::nullopt : std::optional(std::move(text));
}

// Asks the services for the game:
//     Servers::Get().Ask(remote::RequestRedeemCode{...}, {this, &CodePanel::ShowBonus}, onFail);
class Servers {
public:
    static Servers& Get();

    // Exactly one of the two is called, in a later frame, and none once the player has closed the game. The failure's
    // code is the service's own, an HTTP status, or -1.
    template <class C>
    void Ask(C command, foundation::Block<typename C::Answer> onSuccess, foundation::FailBlock onFail = {}) {
        const auto question = std::make_shared<QuestionBy<C>>(std::move(command));
        Send({question, [question, onSuccess] { onSuccess(std::move(question->answer)); }, std::move(onFail)});
    }

    // The same in a task: const auto clan = co_await Servers::Get().Ask(remote::CreateClan{...});
    template <class C>
    Answered<typename C::Answer> Ask(C command) {
        const auto question = std::make_shared<QuestionBy<C>>(std::move(command));
        return {Ended(question), question->answer};
    }

    // Whether the services know a player by another key than playerKey.
    template <class C>
    Answered<typename C::Answer> AskAs(std::string key, C command) {
        const auto question = std::make_shared<QuestionBy<C>>(std::move(command));
        question->playerKey = std::move(key);
        return {Ended(question), question->answer};
    }

    // As a file says that may have been downloaded: only https is believed.
    void LeadTo(const remote::Service& service, const std::string& address);
    std::string AddressOf(const remote::Service& service) const;

    std::map<std::string, std::string, std::less<>> addresses;     // by service; without one the local service answers
    remote::OwnFacts own{{"os", foundation::CommonKeys::osName}};  // of this game and its device
    std::string playerKey;                                         // since the player is known to the game server
    engine::Event<const std::string&> onWrongKey;                  // a service does not take it for this player's

    // What the player pays for. The question is sent once `keep` has saved the order; without `keep` it is saved
    // already.
    struct PaidOrder {
        std::string id;
        std::function<void(const remote::Service& service, std::function<void(bool isKept)> tell)> keep;
    };
    // Calls `work`, an operation. The first question that it asks carries the order's number, and the service repeats
    // its answer to that number. So `work` must ask before it waits for anything else.
    template <class Work>
    auto AskFor(PaidOrder paid, Work&& work) {
        order = std::move(paid);
        auto operation = work();
        EndOrder(operation.IsDone());
        return operation;
    }

private:
    struct Sent {
        std::shared_ptr<Question> question;
        std::function<void()> succeed;
        foundation::FailBlock fail;
    };
    void Send(Sent sent);
    engine::Task<foundation::AsyncResult<>> Ended(std::shared_ptr<Question> question);
    std::shared_ptr<NetworkRequest> RequestOf(const std::shared_ptr<const Sent>& sent, const std::string& orderId,
                                              bool isFirst);

    void EndOrder(bool isRefused);

    PaidOrder order;   // of the next question; without an id it is free
    double ahead = 0;  // seconds: the services' clock, of this device's
};

}  // namespace framework
