#pragma once

#include <string>

#include "game/common/Singleton.h"

namespace game {

// Tells the makers what happens in this game: what its own screens and lessons report.
class AnalyticManager : public Singleton<AnalyticManager> {
public:
    void SendTutorialGuyText(const std::string& text) const;  // how far new players come
    void TutorialEnded(bool skip) const;

    void SendQuickGameStarted(bool isEnemyAwait) const;  // does somebody wait already?
    void SendQuickGameCanceled() const;
    void SendQuickGameFailed() const;
    void SendCustomGameCreated() const;
    void SendCustomGameClosed(bool anyoneJoined) const;
};

}  // namespace game
