// Measures: our figure beside that of a limit, both taken in turn in the same run, so that a busy machine
// slows both.
//
//   static bool added = BenchTable::Add([](BenchTable& table) {
//       table.Compare("frame", [] { OurFrame(); }, "plain quads", [] { PlainQuads(); });
//       table.Limit("6,500 objects made", 100, [] { MakeObjects(); });
//   });
#pragma once

#include <functional>
#include <string>
#include <vector>

class BenchTable {
public:
    using Work = std::function<void()>;

    // The lowest place comes first in the table.
    static bool Add(std::function<void(BenchTable& table)> measures, int place = 10);
    static void RunAll();

    // The middle one of many runs, in milliseconds.
    void Compare(const std::string& name, const Work& ours, const std::string& limitName, const Work& limit);
    // Against a fixed time in milliseconds.
    void Limit(const std::string& name, double milliseconds, const Work& ours);
    // A figure that was measured by itself.
    void Print(const std::string& name, double ours, const std::string& limitName, double limit);

    static double Milliseconds(const Work& work);
    static double Middle(std::vector<double> times);
};
