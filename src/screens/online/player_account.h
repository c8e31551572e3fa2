// The player's account: whose progress is in use, and whether the player is signed in. Passwords are never
// saved; the player enters them once after each start. The game saves only a word that the password can
// decrypt.
#pragma once

#include "engine/base/web.h"

#include <string>

namespace PlayerAccount {

bool Exists();     // false: a guest is playing
bool IsSignedIn(); // since the program was started
// Tells a guest what is missing for sharing boards: an account, or even the service for one.
std::string WhatGuestsNeed();

// Says what is wrong with the name. Empty: nothing.
std::string ProblemWithName(const std::string& name);
std::string ProblemWithPassword(const std::string& password, const std::string& repeated);
std::string ProblemWithShownName(const std::string& shownName);

// These take replies of the service and return an error for the player: it refused, its reply is invalid, or
// there is no room to save everything under another name. Then nothing has changed. Empty: done.
//
// Signing in loads the player's progress on this machine. If there is none, a guest's progress becomes the
// account's; after another account, or if the player has chosen that (`startsOver`), a new game begins.
std::string TakeSignIn(const std::string& name, const WebReply& reply, bool startsOver = false);
std::string TakeRename(const std::string& shownName, const WebReply& reply);
std::string TakeProgress(const WebReply& reply); // keeps the old one in a "….damaged" file

// For example "journey board 40, puzzle 11", for the question before one progress replaces the other.
std::string WordsAboutProgress();
std::string WordsAbout(const WebReply& copy); // empty: it isn't a whole progress

// Signs in without the service, if the player has signed in on this machine before, and loads the progress.
// False: the player has not, or the password is wrong.
bool ComeBackAlone(const std::string& name, const std::string& password);
void RememberFor(const std::string& name, const std::string& password); // after signing in

std::string SignOut(); // loads the guest's progress

} // namespace PlayerAccount
