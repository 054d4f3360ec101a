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

// A command to a service, with room for its answer. It isn't a template, so that the commands' common code is compiled
// only once.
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
    std::optional<std::string> playerKey;  // empty: Servers::playerKey is used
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

// The result of Servers::Ask in a task. The command is sent only when this is awaited.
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
    // Also keeps the question alive, because the question contains the answer.
    engine::Task<foundation::AsyncResult<>> ended;
    A& answer;
};

// For optional fields: an empty text becomes nothing and isn't sent.
inline std::optional<std::string> IfAny(std::string text) {
    return text.empty() ? std::nullopt : std::optional(std::move(text));
}

// Sends the game's commands to the services:
//     Servers::Get().Ask(remote::RequestRedeemCode{...}, {this, &CodePanel::ShowBonus}, onFail);
class Servers {
public:
    static Servers& Get();

    // The error code is the service's own, an HTTP status, or -1.
    template <class C>
    void Ask(C command, foundation::Block<typename C::Answer> onSuccess, foundation::FailBlock onFail = {}) {
        const auto question = std::make_shared<QuestionBy<C>>(std::move(command));
        Send({question, [question, onSuccess] { onSuccess(std::move(question->answer)); }, std::move(onFail)});
    }

    // In a task: const auto clan = co_await Servers::Get().Ask(remote::CreateClan{...});
    template <class C>
    Answered<typename C::Answer> Ask(C command) {
        const auto question = std::make_shared<QuestionBy<C>>(std::move(command));
        return {Ended(question), question->answer};
    }

    // Signs the command with this key in place of playerKey, to find out whether the services know the player by it.
    template <class C>
    Answered<typename C::Answer> AskAs(std::string key, C command) {
        const auto question = std::make_shared<QuestionBy<C>>(std::move(command));
        question->playerKey = std::move(key);
        return {Ended(question), question->answer};
    }

    // Sets a service's address, unless it already has one. Addresses without https are ignored.
    void SetAddress(const remote::Service& service, const std::string& address);
    std::string AddressOf(const remote::Service& service) const;

    // The keys are the services' names; without an address, the services in use answer.
    std::map<std::string, std::string, std::less<>> addresses;
    // Facts about the game and its device. Each service gets those that Service::own lists.
    remote::OwnFacts own{{"os", foundation::CommonKeys::osName}};
    std::string playerKey;  // signs the player's commands; empty until the game server knows him
    // Raised with the player's id when a service says that playerKey isn't his key.
    engine::Event<const std::string&> onWrongKey;

    // The order that a command belongs to if the player pays for it. The command is sent after `keep` has saved the
    // order. Without `keep`, the order was saved before.
    struct PaidOrder {
        std::string id;
        std::function<void(const remote::Service& service, std::function<void(bool isKept)> tell)> keep;
    };
    // Calls `work`, whose first command carries the order's id, so that the service doesn't carry it out twice. `work`
    // must send this command before it waits for anything.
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

    PaidOrder order;   // the order of the next command; without an id, nothing is paid
    double ahead = 0;  // how many seconds the services' clock is ahead of this device's
};

}  // namespace framework
