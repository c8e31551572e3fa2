// What a move of the hero still brings when he has arrived.
#pragma once

struct HeroMove {
    int PoisonLoss = 0, BurnLoss = 0; // health that his ailments take for the way
    bool CaughtFire = false;          // and feels it when he next looks around
};
