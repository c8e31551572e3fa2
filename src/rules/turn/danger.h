// Foresees whether what the player is about to do would kill the hero. Each question is tried on a copy of the
// game as the player sees it, so that no answer betrays an unseen trap or a disguised monster.
#pragma once

#include "rules/turn/turn_events.h"

#include <functional>

// True if the hero would surely die: by what is on the cell, by his ailments, or by a blow that kills him
// however the dice fall.
bool WouldKillHero(const Game& game, GridPoint cell);             // by GoTo
bool WouldKillHero(const Game& game, const List<GridPoint>& way); // by GoAlong
bool WouldKillHero(const Game& game, const std::function<Turn(Game&)>& deed);
// True if the first or next blow of this monster could kill the hero, with the worst dice. Counts what the way
// to the monster costs.
bool BlowCouldKillHero(const Game& game, GridPoint monster);

// Health that the hero has left when he has gone to this cell. Nothing: no way leads there.
std::optional<float> HealthLeftAt(const Game& game, GridPoint cell);
