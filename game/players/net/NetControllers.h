#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/core/Task.h"
#include "engine/rooms/ValueRecord.h"
#include "game/battle/Member.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/net/Denials.h"
#include "game/players/net/PlayerActions.h"
#include "game/players/net/ReceivedSide.h"
#include "game/players/net/Whereabouts.h"
#include "game/units/UpgradeWorker.h"

namespace game {

namespace NetSender {

void Send(const PlayerController& player, PlayerAction action, engine::Values param);
template <class A>
void Send(const PlayerController& player, A action) {
    Send(player, A::Action, engine::AsValues(std::move(action)));
}
// Creates the object on both devices; null without a connection.
MapObject* Spawn(const PlayerController& player, const ModelSpawnMapObject& model, const SpawnPlace& where,
                 engine::Vec3 position, int spawnId);
void TellOwn(const PlayerController& player);
engine::Task<> TellOwnOften(const PlayerController& player);

}  // namespace NetSender

// A side that is played here and hears which of its objects the other device doesn't show.
class IDenied {
public:
    virtual ~IDenied() = default;
    virtual void Hear(const actions::Deny& denied, int device) = 0;
};

// A side that is played on this device. What it does is sent to the other device.
template <class Base>
class SendingController : public Base, public IDenied {
public:
    void Hear(const actions::Deny& denied, int device) override { denials.Hear(denied, device); }
    void WorkerCraft(std::int64_t craftGold) override {
        Base::WorkerCraft(craftGold);
        NetSender::Send(*this, actions::CraftGold{craftGold});
    }

protected:
    void OnInitialize() override {
        known = Base::CreateUpgradeWorker();
        Base::onUpgradeCastle.Connect(this, [this] { NetSender::Send(*this, actions::UseCastleUpgrade{}); });
        Base::OnInitialize();
        Base::Start(NetSender::TellOwnOften(*this));
    }
    MapObject& CreateMapObject(const ModelSpawnMapObject& model, const SpawnPlace& where, engine::Vec3 position,
                               int spawnId) override {
        MapObject* object = NetSender::Spawn(*this, model, where, position, spawnId);
        return object ? *object : Base::CreateMapObject(model, where, position, spawnId);
    }
    void OnUpgradeWorkerUpdate(const InfoUpgrade& upgrade) override {
        Base::OnUpgradeWorkerUpdate(upgrade);
        if (known)
            TellLevels(upgrade);
    }

private:
    void TellLevels(const InfoUpgrade& upgrade) {
        const int level = Base::UpgradeWorker()->GetStateUpgrade(upgrade).level;
        for (int told = known->GetStateUpgrade(upgrade).level; told < level; ++told)
            NetSender::Send(*this, actions::UseUpgrade{upgrade.idObject});
        known->UpgradeToLevel(level, upgrade, true);
    }

    std::shared_ptr<game::UpgradeWorker> known;  // the upgrade levels that the other device knows
    Denials denials{*this};
};

// A side that is played on the other device. Here it only does what that device sends.
template <class Base>
class ReceivingController : public Base, public ReceivedSide {
public:
    ReceivingController() : ReceivedSide(static_cast<PlayerController&>(*this)) {}
    void WorkerCraft(std::int64_t) override {}
    void AutoCraft() override {}
    void AddGoldPerKill() override {}

protected:
    void OnInitialize() override {
        Base::onDestroyObject.Connect(this, [](const MapObject& one) { Whereabouts::Get().Remember(one); });
    }
    void OnInitializeSpawnPreset() override {}
    void SpawnMapPreset() override {
        const auto& preset = Base::Member->MapSpawnPreset->listPreset;
        for (std::size_t i = 0; i < preset.size(); ++i)
            if (!preset[i].upgradableParam.empty())
                Base::UpgradeWorker()->RewriteUpgradableParam(Base::PresetSpawnId(i), preset[i].upgradableParam);
    }
};

class PlayerControllerPhotonSender : public SendingController<PlayerController> {
public:
    // On the other device, plays an animation of an object that belongs to the map.
    void PlayAnimationOnOtherObject(std::string_view nameAnim, int spawnId, float timeScale) const;
};

// Also keeps account of how much gold the other player can have, judging by what happens here. So players can't give
// themselves gold.
class PlayerControllerPhotonReceiver : public ReceivingController<PlayerController> {
public:
    void AutoCraft() override;
    bool Pay(std::int64_t price);               // returns false if the player can't have so much gold
    bool MayLearn(const InfoUpgrade& upgrade);  // also takes the price
    // `next` carries out an upgrade, or returns false if the player can't have enough gold for it yet. In that case, it
    // is called again whenever his earnings are reported, until it succeeds.
    void Learn(std::function<bool()> next);
    void Compare(const actions::Own& own) override;
    bool MayCreate(const ModelSpawnMapObject& model, int spawnId, engine::Vec2 place) override;

protected:
    void OnInitialize() override;

private:
    bool IsOfAbility(const ModelSpawnMapObject& model) const;
    bool HasRoomFor(const ModelSpawnMapObject& model) const;
    bool CanComeAt(const ModelSpawnMapObject& model, engine::Vec2 place) const;

    int highestGift = 0;   // cards that the map gives can't have a higher level
    double lastCraft = 0;  // real time when the castle last produced gold
    std::vector<std::function<bool()>> unpaid;
};

class PlayerControllerAISender : public SendingController<PlayerControllerAI> {};

// Gold isn't checked here: the creatures of the map need none, and only its own device knows what a computer player
// has.
class PlayerControllerAIReceiver : public ReceivingController<PlayerControllerAI> {
public:
    bool MayCreate(const ModelSpawnMapObject& model, int spawnId, engine::Vec2 place) override {
        return !Births.Believed.contains(spawnId) &&
               (Births.IsGift(model, spawnId, place) || Member->PlayerType == PlayerType::AI) &&
               Births.Believed.insert(spawnId).second;
    }
};

}  // namespace game
