#pragma once

#include "framework/quests/events/EventsData.h"

namespace game {

// Puts in the arena's season and the clans' battles, as far as the servers have told of them.
void FillCalendar(framework::EventsData& calendar);

}  // namespace game
