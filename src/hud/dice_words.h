// What the faces of the dice do, in words.
#pragma once

struct FaceWords {
    const char *name, *effect;
};
const FaceWords& WordsOfFirstDie(int face); // a code of FirstDie
const FaceWords& WordsOfSecondDie(int face);
