#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/web/WebRequest.h"

namespace engine {

struct OwnServices;
class WebTransfers;

// Sends requests to servers. For each request, the callback is called exactly once, at the start of a later frame.
class Web {
public:
    using Done = std::function<void(WebAnswer)>;

    static Web& Get();
    static bool IsThisMachine(const std::string& host);

    Web();
    ~Web();

    void Send(WebRequest request, Done done);

    std::function<void(WebRequest, Done)> local;  // answers requests whose address begins with local://
    std::string services;                         // HOST:PORT; if set, requests to local:// are sent to this server
    // The error of an answer from services with an unexpected certificate.
    static constexpr const char* otherSeal = "these services show another certificate";
    // Identifies the services with which the game plays: their seal, or their address if they run on this computer
    // without one. It is empty if the services run in the game's own process.
    std::string mark;
    // The mark that older versions of the game used on this device for the same services; empty: the same as `mark`.
    std::string formerMark;
    static constexpr std::string_view sealBegin = "sha256//";
    // The fingerprint of the public key that the services must show. Empty: the connection isn't encrypted, so the
    // services must run on this machine.
    std::string seal;
    // Called when a request ends with a NetworkError, if `services` is set: that server may have a new address.
    std::function<void()> onSilence;
    std::function<bool()> hasNetwork;  // if not set, there is always a network

    // Call this once a frame, with the real time that has passed. It calls the callbacks of all answers that have
    // arrived, in the order of their arrival.
    void Step(float seconds);

private:
    struct Exchange;

    using Exchanges = std::vector<std::shared_ptr<Exchange>>;

    std::string WhyNot(const Exchange& exchange) const;
    OwnServices Services() const;
    Done Arrival(const std::shared_ptr<Exchange>& exchange);
    void ShowProgress(Exchange& exchange);
    void HandOut(Exchange& exchange);

    Exchanges running;
    // Shared, because a local answer may arrive after this object has been destroyed.
    std::shared_ptr<Exchanges> arrived;
    std::unique_ptr<WebTransfers> transfers;
};

}  // namespace engine
