#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <type_traits>
#include <utility>

#include "engine/core/Answer.h"
#include "foundation/AsyncResult.h"
#include "foundation/Block.h"
#include "foundation/CommonKeys.h"
#include "remote/Command.h"
#include "remote/FormWriter.h"

namespace framework {
class NetworkRequest;

// Asks the services for the game:
//     Servers::Get().Ask(remote::RequestRedeemCode{...}, {this, &CodePanel::ShowBonus}, onFail);
class Servers {
public:
    static Servers& Get();

    // Exactly one of the two is called, in a later frame, and none once the player has closed the game. The failure's
    // code is the service's own, an HTTP status, or -1.
    template <class C>
    void Ask(C command, foundation::Block<typename C::Answer> onSuccess, foundation::FailBlock onFail = {}) {
        using Answer = typename C::Answer;
        auto answer = std::make_shared<Answer>();
        Send({C::service, C::path, C::seconds, !std::is_same_v<Answer, remote::Bytes>,
              [command = std::move(command)](remote::Form& form) mutable { command.Describe(form); },
              [answer](engine::Archive& response) { response.Any(*answer); },
              [answer, onSuccess] { onSuccess(std::move(*answer)); }, std::move(onFail)});
    }

    // The same in a task: const auto clan = co_await Servers::Get().Ask(remote::CreateClan{...});
    template <class C>
    engine::Task<foundation::AsyncResult<typename C::Answer>> Ask(C command) {
        using Result = foundation::AsyncResult<typename C::Answer>;
        return engine::Answer<Result>([this, command = std::move(command)](engine::Done<Result> done) {
            Ask(
                command, [done](typename C::Answer answer) { done(std::move(answer)); },
                [done](std::int64_t code, std::string why) {
                    done({code == 0 ? -1 : code, std::move(why)});
                });
        });
    }

    // As a file says that may have been downloaded: only https is believed.
    void LeadTo(const remote::Service& service, const std::string& address);
    std::string AddressOf(const remote::Service& service) const;

    std::map<std::string, std::string, std::less<>> addresses;     // by service; without one the local service answers
    remote::OwnFacts own{{"os", foundation::CommonKeys::osName}};  // of this game and its device
    std::string playerKey;                                         // since the player is known to the game server

    // The next question costs the player something, and carries this number. It is sent once `keep` has kept that;
    // without one it is kept already.
    struct PaidQuestion {
        std::string id;  // empty: it is free
        std::function<void(const remote::Service& service, std::function<void(bool isKept)> tell)> keep;
    } order;

private:
    struct Question {
        const remote::Service& service;
        const char* path;
        int seconds;
        bool hasEnvelope;
        std::function<void(remote::Form& form)> describe;
        std::function<void(engine::Archive& response)> read;
        std::function<void()> succeed;
        foundation::FailBlock fail;
    };
    using Asked = std::shared_ptr<const Question>;
    void Send(Question question);
    std::shared_ptr<NetworkRequest> RequestOf(const Asked& question, const std::string& orderId, bool isFirst);

    double ahead = 0;  // seconds: the services' clock, of this device's
};

}  // namespace framework
