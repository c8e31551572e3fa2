// Checks which messages the log viewer keeps, and how a tester opens and reads it.
#include "engine/base/preferences.h"
#include "engine/base/text.h"
#include "play.h"
#include "scene/log/log_viewer_overlay.h"

#include <cmath>
#include <gtest/gtest.h>
#include <thread>

namespace {

TEST(LogBook, CanListMessagesOneByOneOrGrouped) {
    LogBook book;
    const auto add = [&](const char* text, const char* details, LogKind kind) {
        EXPECT_TRUE(book.Add(text, details, kind, {}));
    };
    add("step", "", LogKind::Information);
    add("step", "", LogKind::Information);
    add("broken", "Hero", LogKind::Exception);
    add("broken", "Monster", LogKind::Assert);
    add("broken", "Hero", LogKind::Exception);
    add("full", "", LogKind::Warning);
    const auto rows = [&] {
        std::string texts;
        for (int i = 0; i < book.RowCount(); ++i)
            texts += *book.Row(i).text + *book.Row(i).details + ToText(book.Row(i).count) + " ";
        return texts;
    };
    EXPECT_EQ(book.RowCount(), 6);
    EXPECT_EQ(book.Count(LogBook::Errors), 3);

    book.collapse = true;
    book.ListRows();
    EXPECT_EQ(rows(), "step2 brokenHero2 brokenMonster1 full1 ");
    EXPECT_EQ(book.Count(LogBook::Errors), 2);
    book.shown[LogBook::Errors] = false;
    book.ListRows();
    add("step", "", LogKind::Information);
    add("new", "", LogKind::Information);
    add("broken", "Door", LogKind::Error);
    EXPECT_EQ(rows(), "step3 full1 new1 ");
}

TEST(LogBook, IsClearedWhenItReachesItsLimit) {
    LogBook book;
    book.memoryLimit = 0.1f;
    int kept = 0;
    while (book.Add("line " + ToText(kept), "", LogKind::Error, {})) ++kept;
    EXPECT_GT(kept, 1000);
    EXPECT_LT(kept, 2000);
    EXPECT_EQ(book.RowCount() + book.Entries().Count() + book.Count(LogBook::Errors), 0);
    EXPECT_EQ(book.EntriesMemory() + book.SamplesMemory(), 0);
    EXPECT_TRUE(book.Add("after", "", LogKind::Error, {}));
}

TEST(CircleGesture, IsALargeClosedLoopInOneDirection) {
    const auto drawn = [](int points, const std::function<Vector2(float way)>& at, int wanted = 1) {
        CircleGesture gesture;
        gesture.wanted = wanted;
        bool done = false;
        for (int i = 0; i <= points; ++i) {
            done = done || gesture.Follow(at(static_cast<float>(i) / static_cast<float>(points)), {960, 640});
        }
        return done;
    };
    const auto circle = [](float radius, float rounds) {
        return [=](float way) {
            const float angle = way * rounds * 6.2832f;
            return Vector2{480 + radius * std::cos(angle), 320 + radius * std::sin(angle)};
        };
    };
    EXPECT_TRUE(drawn(60, circle(150, 1.1f)));
    EXPECT_FALSE(drawn(60, circle(150, 0.5f)));
    EXPECT_FALSE(drawn(60, circle(30, 1.1f))); // too small
    EXPECT_FALSE(drawn(60, circle(150, 1.1f), 2));
    EXPECT_TRUE(drawn(120, circle(150, 2.2f), 2));
    EXPECT_FALSE(drawn(60, [](float way) { return Vector2{900 * way, 300}; }));
    EXPECT_FALSE(drawn(60, [](float way) {
        return Vector2{450 - 400 * std::abs(way - 0.5f), 300};
    })); // there and back on the same line
}

std::string Circle() {
    std::string moves = "press 660 320\n";
    for (int i = 1; i <= 42; ++i) {
        const float angle = static_cast<float>(i) * 0.157f;
        moves += "move " + ToText(RoundToInt(480 + 180 * std::cos(angle))) + " " +
                 ToText(RoundToInt(320 + 180 * std::sin(angle))) + "\n";
    }
    return moves + "release\n";
}

TEST(LogViewer, OpenedByItsDemonstrationItStaysInAllScenes) {
    Play play("LogDemo");
    play.ExpectFailures(); // the demonstration writes errors on purpose
    Log::SetQuiet(true);
    play.Frames(110);
    const Ref<LogViewerOverlay> viewer = FindComponent<LogViewerOverlay>();
    EXPECT_EQ(viewer->book.Count(LogBook::Infos) + viewer->book.Count(LogBook::Warnings), 2003);
    EXPECT_EQ(viewer->book.Count(LogBook::Errors), 1001);
    play.Open("CampaignEditor");
    EXPECT_FALSE(viewer->IsVisible());
    play.Do(Circle());
    EXPECT_TRUE(viewer->IsVisible());
    play.Do("tap 96 594\nwait 20"); // the place of the editor's button for leaving
    EXPECT_EQ(CurrentScene(), "CampaignEditor") << "the log covers dialogs, too";

    std::thread([] { Log::Warning("from elsewhere"); }).join();
    play.Do("tap 540 40\ntap 790 40"); // hides messages and errors, leaves warnings
    EXPECT_EQ(*viewer->book.Row(viewer->book.RowCount() - 1).text, "from elsewhere");
    EXPECT_EQ(viewer->book.RowCount(), viewer->book.Count(LogBook::Warnings));
    play.Do("tap 925 40");
    EXPECT_FALSE(viewer->IsVisible());

    play.Open("LogDemo");
    play.Frames(2);
    EXPECT_EQ(FindComponent<LogViewerOverlay>(), viewer);
    DestroyNow(Ref<GameObject>(viewer->gameObject));
    EXPECT_EQ(Preferences::GetInt("log-viewer-errors", 1), 0);
    EXPECT_EQ(Preferences::GetInt("log-viewer-warnings", 0), 1);
    Log::SetQuiet(false);
}

} // namespace
