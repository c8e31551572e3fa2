#include "engine/program/app.h"

int main(int argumentCount, char** arguments) {
    return App::Run(argumentCount, arguments);
}
