// The player's account: signing in, creating one, changing the name that others see, and keeping a copy of
// the progress with the service.
#pragma once

#include "engine/base/web.h"
#include "engine/objects/component.h"

#include <string>

class AccountPanel : public Component {
public:
    void OnEnable() override;
    void OnDisable() override; // forgets the password
    void OnGui() override;

private:
    enum class Page { SignIn, Register, Account, Question };
    enum class Copy { None, Send, Bring, StartOver };

    void Turn(Page newPage);
    void DrawSignIn();
    void DrawRegister();
    void DrawAccount();
    void DrawQuestion(); // before one progress replaces the other
    void DrawMessage(float top);

    void TrySignIn();
    void TryRegister();
    void TryRename();
    void TryCopy();
    void ReplaceCopy();
    void ReplaceProgress();
    void SignOut();
    Coroutine SignIn(std::string asName, std::string withPassword, bool fromStart);
    Coroutine Register();
    Coroutine Rename(std::string newName);
    Coroutine CompareCopy();
    Coroutine SendProgress();

    void Wait();
    void Refuse(const std::string& why);
    void Say(const std::string& what);
    void LeaveAfter(float seconds); // then the menu opens again with the new progress

    Page page = Page::SignIn;
    Copy copy = Copy::None;
    WebReply copyThere;                              // the service's copy that the question is about
    std::string name, password, repeated, shownName; // as typed
    bool startsOver = false;                         // the new account starts without the guest's progress
    bool menuIsOld = false; // the menu shows the progress of before until it opens again
    bool waits = false, refused = false;
    std::string message;
};
