#include "engine/web/Web.h"

#include <algorithm>
#include <arpa/inet.h>
#include <optional>
#include <string_view>
#include <utility>

#include "engine/base/Singles.h"
#include "engine/data/Log.h"
#include "engine/web/WebTransfers.h"

namespace engine {

namespace {
constexpr std::string_view localScheme = "local://";
}

struct Web::Exchange {
    bool IsLocal() const { return request.url.starts_with(localScheme); }
    // The address without the query, because the query may contain keys.
    std::string Address() const { return request.url.substr(0, request.url.find('?')); }

    WebRequest request;
    Done done;
    float secondsLeft;
    float shown = 0;
    WebTransfer* transfer = nullptr;
    std::optional<WebAnswer> answer;
};

namespace {

// Leaves only one of several fields with the same name. It has the place of the first and the value of the last.
void SendOnce(std::vector<WebField>& fields) {
    std::vector<WebField> once;
    for (WebField& field : fields) {
        const auto before =
            std::find_if(once.begin(), once.end(), [&](const WebField& other) { return other.name == field.name; });
        if (before == once.end())
            once.push_back(std::move(field));
        else
            *before = std::move(field);
    }
    fields = std::move(once);
}

}  // namespace

Web& Web::Get() { return Singles::Now().Of<Web>(); }

bool Web::IsThisMachine(const std::string& host) {
    in_addr address;
    return host == "localhost" || host == "[::1]" ||
           (inet_pton(AF_INET, host.c_str(), &address) == 1 && ntohl(address.s_addr) >> 24 == 127);
}

Web::Web() : arrived(std::make_shared<Exchanges>()) {}
Web::~Web() = default;

OwnServices Web::Services() const { return {services.substr(0, services.rfind(':')), seal}; }

std::string Web::WhyNot(const Exchange& exchange) const {
    if (hasNetwork && !hasNetwork())
        return "there is no network";
    if (exchange.IsLocal() ? !local : !WebTransfer::MayAsk(exchange.request.url))
        return exchange.Address() + " may not be asked: expected an https address";
    if (!exchange.request.saveTo.empty())
        for (const auto& other : running)
            if (other->request.saveTo == exchange.request.saveTo)
                return exchange.request.saveTo.string() + " is being written by another request";
    return {};
}

void Web::Send(WebRequest request, Done done) {
    SendOnce(request.fields);
    if (!services.empty() && request.url.starts_with(localScheme))
        request.url.replace(0, localScheme.size(), (seal.empty() ? "http://" : "https://") + services + "/");
    const auto seconds = static_cast<float>(request.seconds);
    auto exchange = std::make_shared<Exchange>(std::move(request), std::move(done), seconds);
    const std::string whyNot = WhyNot(*exchange);
    running.push_back(exchange);
    if (!whyNot.empty()) {
        Arrival(exchange)({.error = whyNot});
    } else if (exchange->IsLocal()) {
        local(exchange->request, Arrival(exchange));
    } else {
        if (!transfers)
            transfers = std::make_unique<WebTransfers>();
        auto transfer = std::make_unique<WebTransfer>(exchange->request, Services(), Arrival(exchange));
        exchange->transfer = transfer.get();
        transfers->Add(std::move(transfer));
    }
}

// Returns the callback that receives the answer. It ignores a second answer, and one that arrives too late.
Web::Done Web::Arrival(const std::shared_ptr<Exchange>& exchange) {
    return [to = std::weak_ptr(arrived), from = std::weak_ptr(exchange)](WebAnswer answer) {
        const auto arrivals = to.lock();
        const auto asked = from.lock();
        if (!arrivals || !asked || asked->answer)
            return;
        asked->answer = std::move(answer);
        arrivals->push_back(asked);
    };
}

void Web::Step(float seconds) {
    if (transfers)
        transfers->Step();
    for (const auto& exchange : running) {
        exchange->secondsLeft -= seconds;
        if (exchange->answer || exchange->secondsLeft > 0)
            continue;
        if (exchange->transfer)
            transfers->Remove(exchange->transfer);
        Arrival(exchange)({.error = "no answer within " + std::to_string(exchange->request.seconds) + " s"});
    }
    // Requests that the callbacks below send are answered in the next frame at the earliest.
    const Exchanges ready = std::exchange(*arrived, {});
    std::erase_if(running, [](const auto& exchange) { return exchange->answer.has_value(); });
    for (const auto& exchange : Exchanges(running))
        ShowProgress(*exchange);
    for (const auto& exchange : ready) {
        ShowProgress(*exchange);
        HandOut(*exchange);
    }
}

void Web::ShowProgress(Exchange& exchange) {
    float progress = exchange.shown;
    if (exchange.answer)
        progress = exchange.answer->end == WebEnd::Done ? 1 : progress;
    else if (exchange.transfer)
        progress = exchange.transfer->Progress();
    if (progress == std::exchange(exchange.shown, progress) || !exchange.request.progress)
        return;
    try {
        exchange.request.progress(progress);
    } catch (...) {
        ReportException("Progress of " + exchange.Address());
    }
}

void Web::HandOut(Exchange& exchange) {
    WebAnswer& answer = *exchange.answer;
    if (answer.end == WebEnd::NetworkError && onSilence && !services.empty())
        onSilence();
    if (exchange.IsLocal() && answer.end == WebEnd::Done && !exchange.request.saveTo.empty()) {
        WebBody body(exchange.request.saveTo);
        if (body.Add(answer.body) && body.Complete())
            answer.body.clear();
        else
            answer = {.error = body.Error()};
    }
    try {
        if (exchange.done)
            exchange.done(std::move(answer));
    } catch (...) {
        ReportException("The answer of " + exchange.Address());
    }
}

}  // namespace engine
