#include "board/first_visit_guide.h"

void FirstVisitGuide::Start() {}
void FirstVisitGuide::NextPage() {}
