#include "framework/clans/screens/BattleClanRow.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "framework/alerts/toasts/Problem.h"
#include "framework/clans/ClanCore.h"

namespace framework {

void BattleClanRow::Describe(engine::Archive& archive) {
    archive.Needs("Rank", placeText).Needs("Title", titleText).Needs("Cups/Amount", scoreText);
    archive.Needs("Icon", icon).Needs("Bar/Fill", bar).Needs("Prize", prize).Needs("Selected", selected);
}

void BattleClanRow::Show(const Standing& standing, std::size_t at) {
    placeText->text = std::to_string(at + 1);
    scoreText->text = std::to_string(static_cast<std::int64_t>(standing.Score));
    bar->fillAmount = standing.best > 0 ? static_cast<float>(standing.Score / standing.best) : 0;
    selected->SetActive(ClanCore::Get().State.IsUserClan(standing.id));
    ShowPrize(*prize, static_cast<int>(at) + 1);
    titleText->text = "";
    icon->color.a = 0;
    loading.Stop();
    loading = Start(ShowClan(standing.id));
}

void BattleClanRow::ShowPrize(engine::Image& in, int place) {
    const auto& prizes = ClanCore::Get().Params.events.battle.additionalInfo;
    const auto found = prizes.find("clan_" + std::to_string(place));
    in.Owner()->SetActive(found != prizes.end());
    if (found != prizes.end())
        in.sprite = engine::Assets::Get().LoadNow<engine::Sprite>("sprites/chest/" + found->second);
}

engine::Task<> BattleClanRow::ShowClan(std::string clanId) {
    const auto clan = co_await ClanCore::Get().ClanCache.LoadClanAsync(std::move(clanId));
    constexpr std::int64_t gone = 404;  // the clan has ended since the battle
    if (!clan.Success() && clan.ErrorCode() != gone)
        Tell({"LoadClan"}, clan);
    if (!clan.Success())
        co_return;
    titleText->text = clan.Result()->Title;
    icon->sprite = ClanCore::Get().IconOf(*clan.Result()).smallIcon;
    icon->color.a = 1;
}

}  // namespace framework
