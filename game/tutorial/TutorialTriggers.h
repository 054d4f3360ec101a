#pragma once

#include <string>

namespace game {

// The names of the lessons, as in TutorialData::triggerId.
class ITriggerTutorial {
public:
    virtual ~ITriggerTutorial() = default;
    virtual std::string IdStr() const = 0;
};

class TriggerGameTutor1 : public ITriggerTutorial {
public:
    std::string IdStr() const override { return "game_1"; }
};

class TriggerGameTutor2 : public ITriggerTutorial {
public:
    std::string IdStr() const override { return "game_2"; }
};

class TriggerGameTutor3 : public ITriggerTutorial {
public:
    std::string IdStr() const override { return "game_3"; }
};

class TriggerMetaTutor1 : public ITriggerTutorial {
public:
    std::string IdStr() const override { return "meta_1"; }
};

class TriggerMetaTutor2 : public ITriggerTutorial {
public:
    std::string IdStr() const override { return "meta_2"; }
};

class TriggerMetaTutor3 : public ITriggerTutorial {
public:
    std::string IdStr() const override { return "meta_3"; }
};

}  // namespace game
