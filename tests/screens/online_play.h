// For tests of several players, each with his own data folder, who share boards through one service.
#pragma once

#include "data/state/account_state.h"
#include "engine/base/files.h"
#include "engine/base/preferences.h"
#include "engine/base/web.h"
#include "service/board_service.h"
#include "taps.h"

#include <gtest/gtest.h>

class OnlinePlay : public testing::Test {
protected:
    OnlinePlay() { Web::SetPatience(Patience); }
    ~OnlinePlay() override {
        play.reset();
        for (const std::string& player : Files::ListFolders(folder))
            EXPECT_EQ(Files::ListFiles(folder + "/" + player, "*.damaged*"), List<std::string>());
        Files::Delete(folder);
        Web::SetPatience(15);
    }

    static constexpr int Patience = 60; // seconds: other programs may keep the machine busy

    // Starts the program with the data of this player.
    void Begin(const std::string& player) {
        play.reset();
        AppOptions options;
        options.data = folder + "/" + player;
        play = std::make_unique<Play>("MainMenu", options);
        Preferences::SetText("service", service.address);
        Preferences::SetText("service-key", service.key);
        play->Frames(30);
    }
    // Starts the program and signs in. The service already has the account.
    void BeginSignedIn(const std::string& name) {
        service.AddAccount(name, password, Called(name));
        Begin(name);
        Tap("AccountButton");
        SignIn(name);
        play->Frames(60);
        EXPECT_EQ(Player.name, Called(name));
    }
    void SignIn(const std::string& name) {
        const bool asksPassword = Player.account != DefaultFileText; // the form has a name already
        const std::string toName = asksPassword ? "key Tab\n" : "";
        play->Do(toName + "type " + name + "\nkey Tab\ntype " + password + "\nkey Return\nwait 60");
    }
    static std::string Called(std::string name) {
        name[0] = static_cast<char>(std::toupper(name[0]));
        return name;
    }

    void Tap(const std::string& button, int frames = 25) { ::Tap(*play, button, frames); }
    // Waits until the page of the list is complete.
    void WaitForPage() {
        for (int frame = 0; frame < 3000 && FindObject("Waiting"); ++frame) play->Frames(1);
    }
    std::string TextOf(const std::string& label) {
        return play->Object(label)->GetComponent<KitTextLabel>()->GetText();
    }
    // Rates a board in the open form.
    void Rate(const std::vector<std::string>& marks) {
        for (const std::string& mark : marks) Tap(mark);
        Tap("SendRating", 60);
        EXPECT_EQ(TextOf("RatingNotice"), "Thank you!");
    }

    // Places to tap in the panel of a player who is signed in.
    static constexpr const char *sendCopy = "tap 370 309\nwait 2\ntap 480 351\nwait 60\n",
                                *bringCopy = "tap 480 309\nwait 2\ntap 480 351\nwait 120\n",
                                *replace = "tap 480 502\nwait 120\n", // the lowest button
                                    *signOut = replace;

    const std::string password = "open sesame";
    const std::string folder = testing::TempDir() + "online-" + std::to_string(getpid());
    BoardService service;
    std::unique_ptr<Play> play;
};
