// The player's account: whose progress is in use, and whether the player is signed in. Passwords are never
// saved; the player enters them once after each start. The game saves only a word that the password can
// decrypt.
#pragma once

#include "screens/online/online_service.h"

#include <memory>
#include <string>

namespace PlayerAccount {

bool Exists();     // false: a guest is playing
bool IsSignedIn(); // false: forms that need the service ask for the password
// Tells a guest what is missing for sharing boards: an account, or even the service for one.
std::string WhatGuestsNeed();

// Says what is wrong with the name. Empty: nothing.
std::string ProblemWithName(const std::string& name);
std::string ProblemWithPassword(const std::string& password, const std::string& repeated);
std::string ProblemWithShownName(const std::string& shownName);

// These take over what the service has answered. They return an error for the player: there is no room to
// save everything under another name, or the copy is damaged. Then nothing has changed. Empty: done.
//
// Signing in loads the player's progress on this machine. If there is none, a guest's progress becomes the
// account's; after another account, or if the player has chosen that (`startsOver`), a new game begins.
std::string TakeAccount(const std::string& name, const OnlineService::Account& account,
                        bool startsOver = false);
std::string TakeCopy(const std::string& progressFile); // keeps the old progress in a "….damaged" file

// Asks for another shown name. Start it on a component that outlives the form: the service may change the
// name although the player has closed the form.
Coroutine Rename(std::string shownName, std::shared_ptr<Answer<Done>> answer);
// If the answer was lost, asks again, so that the game knows the name that others see.
Coroutine SettleName();

// For example "journey board 40, puzzle 11", for the question before one progress replaces the other.
std::string WordsAboutProgress();
std::string WordsAboutCopy(const std::string& progressFile); // empty: it isn't a whole progress

// Signs in without the service, if the player has signed in on this machine before, and loads the progress.
// False: the player has not, or the password is wrong.
bool ComeBackAlone(const std::string& name, const std::string& password);
void RememberFor(const std::string& name, const std::string& password); // after signing in

std::string SignOut(); // loads the guest's progress

} // namespace PlayerAccount
