// The player's account: signing in, creating one, changing the name that others see, and keeping a copy of
// the progress with the service.
#pragma once

#include "engine/objects/component.h"
#include "screens/online/online_service.h"

#include <functional>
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
    Coroutine SignIn(std::string asName, std::string withPassword);
    Coroutine Register(std::string asName, std::string withPassword, std::string shown);
    Coroutine Rename(std::string newName);
    Coroutine CompareCopy();
    Coroutine SendProgress();

    void Wait();
    void Refuse(const std::string& why);
    // The service has not done what was asked for. Tells the player why, or asks for his password and then
    // does it again.
    template<class Value> void Refuse(const Answer<Value>& answer, std::function<void()> again);
    void Say(const std::string& what);
    void Enter(const std::string& asName, const std::string& withPassword,
               const OnlineService::Account& account);
    void LeaveAfter(float seconds); // then the menu opens again with the new progress

    Page page = Page::SignIn;
    Copy copy = Copy::None;
    std::string copyThere;                           // the service's copy that the question is about
    std::string name, password, repeated, shownName; // as typed
    std::function<void()> afterSignIn;               // what the service wanted the password for
    bool asksPassword = false;                       // the next thing to type is the password
    bool hasRenewed = false;                         // the service has just accepted the password again
    bool startsOver = false;                         // the new account starts without the guest's progress
    bool menuIsOld = false; // the menu shows the progress of before until it opens again
    bool waits = false, refused = false;
    std::string message;
};
