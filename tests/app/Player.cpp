// A player whose phone may die at any moment. As fast as possible, he plays, saves, redeems codes, exports his save and
// imports it again. KilledTest reads his output.
#include <cstdio>
#include <nlohmann/json.hpp>
#include <string>

#include "app/Classes.h"
#include "engine/core/App.h"
#include "engine/data/Secrets.h"
#include "engine/objects/Scenes.h"
#include "engine/run/AppState.h"
#include "foundation/Operation.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/backend/client/NativeAdapter.h"
#include "framework/backend/network/Servers.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/Pay.h"
#include "framework/core/QNGC.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/exchange/SaveExchangeFeature.h"
#include "game/progress/Saves.h"
#include "remote/Backend.h"
#include "services/join/Join.h"

namespace {

using framework::QNGC;
using game::Saves;

void Say(const std::string& what, std::int64_t number) {
    std::printf("%s %lld\n", what.c_str(), static_cast<long long>(number));
    std::fflush(stdout);
}

// Reports a code that brings its gift twice.
class Gifts : public framework::ICodesAdapter {
public:
    bool RequiresRestart(const framework::BonusCode&) override { return false; }
    framework::BonusData ApplyCode(const framework::BonusCode& code) override {
        const std::string key = "gift_" + code.Data.value("name", "");
        Saves::Get().PutInt(key, Saves::Get().GetInt(key) + 1);
        if (Saves::Get().GetInt(key) > 1)
            Say("twice", 1);
        return {};
    }
};

engine::Task<> Keep(std::int64_t turn) {
    if ((co_await QNGC::Feature<framework::SaveFeature>()->SaveAndWait({})).Success())
        Say("saved", turn);
}

// Buys one painting after the other, none of them twice. The payment for a painting and the painting's number are in
// the same save.
class Gallery : public foundation::OperationOwner {
public:
    static constexpr int purse = 1'000'000, price = 10;

    engine::Task<> Visit() {
        for (int number = Saves::Get().GetInt("paintings") + 1;; ++number) {
            Saves::Get().PutInt("paintings", number);
            co_await framework::Pay({.price = price, .what = std::to_string(number), .isAskedFor = false},
                                    [&] { return Buy(number); });
        }
    }

private:
    foundation::Operation<> Buy(int number) {
        co_return co_await framework::Servers::Get().Ask(remote::RequestRedeemCode{
            .deviceId = framework::zelk::NativeAdapter::DeviceId(), .code = "PAINTING" + std::to_string(number)});
    }
};

}  // namespace

// The arguments: the player's folder, the services' address, the file of secrets, and the code to redeem.
int main(int, char** texts) {
    app::RegisterClasses();
    const std::string work = texts[4];
    engine::App app({.scene = "Start", .step = 1 / 60.0f, .data = texts[1], .window = false});
    app.AllSingles().Put(std::make_unique<engine::Secrets>(texts[3]));
    services::Join(app, texts[2], "");
    engine::Scenes::Get().Load("Start");
    while (!engine::Scenes::Get().Named("MenuScene"))
        app.Frame(1 / 60.0f);

    Saves& saves = Saves::Get();
    std::int64_t turn = saves.GetLong("turn");
    Say(saves.GetLong("mirror") == turn ? "begins" : "broken", turn);
    framework::IGameAdapter& game = *QNGC::Feature<framework::CoreDefaultsFeature>()->GameAdapter();
    if (!saves.HasKey("paintings")) {
        saves.PutInt("paintings", 0);
        game.AddHardCurrency(Gallery::purse);
    }
    Say("spent", Gallery::purse - std::stoll(game.CurrencyAmount()));
    Gallery gallery;
    app.Start(gallery.Visit());
    Gifts gifts;
    auto* backend = QNGC::Feature<framework::ZELKFeature>();
    auto* exchange = QNGC::Feature<framework::SaveExchangeFeature>();
    backend->SubscribeForBonusData(&gifts);
    backend->RequestCode(work, {}, {});
    for (int frame = 0; !engine::AppState::Get().TakeEnding(); ++frame) {
        saves.PutLong("turn", ++turn);
        saves.PutLong("mirror", turn);
        if (frame % 7 == 3)
            app.Start(Keep(turn));
        if (frame % 40 == 20)
            exchange->ExportCurrentSave("the castle of two phones", {}, {});
        if (frame == 100 && work.ends_with("7")) {
            Say("imports", turn);
            exchange->ImportSave("the castle of two phones", {});
        }
        app.Frame(1 / 60.0f);
    }
    return 0;
}
