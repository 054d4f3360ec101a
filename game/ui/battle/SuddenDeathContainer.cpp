#include "game/ui/battle/SuddenDeathContainer.h"

#include "engine/canvas/UiRect.h"
#include "engine/core/Broker.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/sound/SoundClip.h"
#include "engine/tweens/Animate.h"
#include "game/common/IGameMessage.h"
#include "game/common/PlayParticle.h"
#include "game/common/SoundManager.h"
#include "game/ui/battle/CastleHpBar.h"

namespace game {

void SuddenDeathContainer::Describe(engine::Archive& archive) {
    archive.Needs("SuddenDeath", announcement).Needs("SuddenDeath/Title", textSuddenDeath);
    archive.Needs("SuddenDeath/Burst", suddenDeathStart).Needs("SuddenDeath/Embers", suddenDeathIdle);
    archive.Needs("Goals", targetsContainer)("music", music);
}

void SuddenDeathContainer::OnStart() {
    engine::Broker::Get().Connect(this, MessageID::SuddenDead, &SuddenDeathContainer::PlaySuddenDeath);
}

void SuddenDeathContainer::PlaySuddenDeath(const IGameMessage&) {
    if (announcement->IsActive())
        return;
    constexpr float below = -216;
    constexpr float slides = 0.3f;
    constexpr float grows = 0.05f, beat = 0.15f;
    constexpr int beats = 6;
    announcement->SetActive(true);
    SoundManager::Play("sudden_death");
    SoundManager::PlayMusic(music, true, false);
    suddenDeathStart->Play();
    engine::Animate(targetsContainer.Get(), &engine::UiRect::position, {targetsContainer->position.x, below}, slides)
        .With(engine::Ease::Linear)
        .OnDone([this] {
            suddenDeathIdle->Play();
            for (CastleHpBar* bar : Owner()->GetBelow<CastleHpBar>())
                bar->Throb();
        });
    engine::Object* text = textSuddenDeath.Get();
    engine::Scale(text, {1.05f, 1.05f}, grows).With(engine::Ease::Linear);
    engine::Scale(text, {1.08f, 1.08f}, beat).After(grows).Repeat(beats, true).With(engine::Ease::Linear);
    engine::Scale(text, {1, 1}, beat).After(grows + beat * beats).With(engine::Ease::Linear);
}

}  // namespace game
