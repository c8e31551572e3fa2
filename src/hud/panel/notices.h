// Shows short notices in the strip above the board, one at a time, each until it has been read. An answer to
// a press comes at once. News waits until nothing else is shown; if an answer interrupts it, it comes again.
// The time of a notice stands still while a panel hides it.
#pragma once

#include "engine/objects/ref.h"

#include <deque>
#include <functional>
#include <string>

class GameObject;
class StatusPanel;

struct Notice {
    std::string prefab;
    std::string words = {};            // empty: the prefab has its own
    std::function<bool()> isTrue = {}; // the notice goes as soon as this returns false
    float seconds = 0;                 // 0: as long as its text takes to read
};

class Notices {
public:
    explicit Notices(StatusPanel& panel) : panel(panel) {}

    void Answer(const Notice& notice);
    void Tell(const Notice& news);
    void TakeBackAnswer();

    bool IsAnyInSight() const;
    bool IsInSight(const std::string& prefab) const; // false, too, while it fades out
    void Update();                                   // call it after whatever may open a panel

private:
    void Put(const Notice& notice, int over);
    void Remove();
    bool IsHidden() const;

    StatusPanel& panel;
    std::deque<Notice> news; // waiting
    Notice current;
    Ref<GameObject> shown; // null: none
    bool isNews = false;   // false: the current notice is an answer
    int openPanel = 0;     // the panel on top when the notice came; only later ones hide it
    float left = 0;        // seconds; 0: it fades out
};
