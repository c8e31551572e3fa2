// Whose progress is played, and whether the service knows him. Nobody's password is kept: the service is told
// it once after each start of the program. What is kept is a word that only the password can read.
#pragma once

#include "engine/base/web.h"

#include <string>

namespace PlayerAccount {

bool Exists();     // else a guest plays
bool IsSignedIn(); // since the program was started

// What is wrong with it, as a sentence; empty: nothing.
std::string ProblemWithName(const std::string& name);
std::string ProblemWithPassword(const std::string& password, const std::string& repeated);
std::string ProblemWithShownName(const std::string& shownName);

// Replies of the service. Each says why nothing has changed: it refused, what it sent makes no sense, or
// there is no room to save all under another name. Empty: done.
//
// The player's own progress on this machine comes back; who has none yet goes on with that of the last one.
std::string TakeSignIn(const std::string& name, const WebReply& reply);
std::string TakeRename(const std::string& shownName, const WebReply& reply);
bool TakeProgress(const WebReply& reply);

// The service can't be reached, but the player has signed in on this machine before: his progress here comes back.
// False: he has not, or it was another password.
bool ComeBackAlone(const std::string& name, const std::string& password);
void RememberFor(const std::string& name, const std::string& password); // after signing in

std::string SignOut(); // the guest's progress comes back

} // namespace PlayerAccount
