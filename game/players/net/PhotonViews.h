#pragma once

#include <optional>
#include <vector>

#include "engine/base/Allowance.h"
#include "engine/match/RoomView.h"
#include "engine/objects/Component.h"
#include "engine/rooms/ValueRecord.h"
#include "game/players/net/Calls.h"

// A view repeats on one copy of a map object what happens to the other copy. Both copies have the same views.
namespace game {
class Cave;
class DistanceFightUnit;
class EffectsUnit;
class MapObject;
class PlaceForCave;
class PlayerController;
class ProtectBuild;
class SpineAnimation;
class Worker;

class PhotonView : public engine::Component {
public:
    static void AddTo(engine::Object& object);

protected:
    engine::RoomView& View() const;
    bool IsMine() const { return View().IsMine(); }

    template <class Call>
    void Send(Call call) const {
        if constexpr (namesObject<Call>)
            call.spawnId = SpawnId().value_or(0);
        View().Call(Call::Name, engine::AsValues(std::move(call)));
    }
    // Calls answer(call, device) for each message of the type Call. Invalid messages and those for other objects are
    // ignored.
    template <class Call, class F>
    void OnCall(F answer) {
        View().On(Call::Name).Connect(this, [this, answer](const engine::Values& values, int device) {
            const std::optional<Call> call = engine::FromValues<Call>(values);
            if (call && IsMeantBy(*call))
                answer(*call, device);
        });
    }
    template <class Call, class F>
    void OnOwnersCall(F answer) {  // accepts the message only from the object's own device
        OnCall<Call>([this, answer](const Call& call, int device) {
            if (!IsMine() && device == View().OwnerNumber())
                answer(call);
        });
    }

private:
    template <class Call>
    static constexpr bool namesObject = requires(Call call) {
        call.spawnId;
    };
    template <class Call>
    bool IsMeantBy(const Call& call) const {
        if constexpr (namesObject<Call>)
            return SpawnId() == call.spawnId;
        return true;
    }
    std::optional<int> SpawnId() const;
};

// Hit points. Damage on one device is repeated on the other.
class HpPhotonView : public PhotonView {
public:
    void OnStart() override;

private:
    void Hurt(const calls::SetDamage& call, int sender);
    bool MayHeal(float points, int sender);
    void TakeBack(float damage);

    engine::Ref<MapObject> mapObject;
    engine::Allowance healing;
    bool isHearing = false;  // damage from the other device is being applied
};

// The effects of abilities. Effects that hold a unit back are applied on the device that plays the unit. That device
// tells the other one of the unit's invisibility, shields and colours.
class AbilityView : public PhotonView {
public:
    void OnCreate() override;
    void OnStart() override;

private:
    void BeginEffect(const calls::BeginEffect& call, int sender);
    void TellLooks();
    bool MayLend(float points, float most);
    bool CanHide() const;

    float ownHp = 0;  // the object's full hit points without a shield; 0 before the first shield
    float lent = 0;   // hit points that the present shield has added
    engine::Allowance shields;

    engine::Ref<MapObject> mapObject;
    calls::ShowLooks told;
};

class SpineAnimationView : public PhotonView {
public:
    void OnStart() override;

private:
    void Listen(SpineAnimation* spine);

    engine::Ref<MapObject> mapObject;
};

class ShootBulletDistanceUnitView : public PhotonView {
public:
    void OnStart() override;

private:
    engine::Ref<DistanceFightUnit> distanceFightUnit;
};

// Shots of towers and of the guns on a castle's walls.
class ShootBulletView : public PhotonView {
public:
    void OnStart() override;
    void SetProtectBuild(ProtectBuild& gun);

private:
    std::vector<engine::Ref<ProtectBuild>> listGuns;
};

class VisualEffectView : public PhotonView {
public:
    void OnStart() override;

private:
    engine::Ref<EffectsUnit> effects;
};

class CavePhotonView : public PhotonView {
public:
    void OnStart() override;

private:
    engine::Ref<Cave> cave;
    engine::Ref<PlaceForCave> site;
    engine::Ref<PlayerController> digger;
};

class WorkerStatesView : public PhotonView {
public:
    void OnStart() override;

private:
    bool IsAtCave() const;

    engine::Ref<Worker> worker;
};

}  // namespace game
