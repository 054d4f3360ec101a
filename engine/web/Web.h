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

// Asks servers. Every request ends in exactly one call, at the start of a later frame.
class Web {
public:
    using Done = std::function<void(WebAnswer)>;

    static Web& Get();
    static bool IsThisMachine(const std::string& host);

    Web();
    ~Web();

    void Send(WebRequest request, Done done);

    std::function<void(WebRequest, Done)> local;  // answers addresses that begin with local://
    std::string services;                         // HOST:PORT, on the command line: local:// leads there instead
    static constexpr const char* otherSeal = "these services show another certificate";  // an answer's error
    // Which services these are: the seal that only they can show. Without one, at 127.0.0.1, it is their address.
    // Empty: they work in the game's own process.
    std::string mark;
    std::string formerMark;  // what older games on this device called them; empty: nothing else
    static constexpr std::string_view sealBegin = "sha256//";
    std::string seal;                  // with this public key they encrypt; empty: they speak in the clear, here
    std::function<void()> onSilence;   // they could not be reached: they may have moved
    std::function<bool()> hasNetwork;  // none: always

    // Once a frame, with the real time that has passed: hands out what has arrived, in that order.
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
    std::shared_ptr<Exchanges> arrived;       // a local answer may come when we are gone
    std::unique_ptr<WebTransfers> transfers;  // made for the first real server
};

}  // namespace engine
