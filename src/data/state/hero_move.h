// What a move of the hero still brings when he has arrived.
#pragma once

struct HeroMove {
    int poisonLoss = 0, burnLoss = 0; // health that his ailments take for the way
    bool caughtFire = false;          // and feels it when he next looks around
};
