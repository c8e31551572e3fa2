// Measures parts of the game and prints each result beside its limit. Both are measured in turn in the same
// run, so that a busy machine slows both.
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

    // Tables with a lower place are printed first.
    static bool Add(std::function<void(BenchTable& table)> measures, int place = 10);
    static void RunAll();

    // Measures both in turn, and prints their medians in milliseconds.
    void Compare(const std::string& name, const Work& ours, const std::string& limitName, const Work& limit);
    // Compares the median with a fixed time in milliseconds.
    void Limit(const std::string& name, double milliseconds, const Work& ours);
    // Prints a result that was measured elsewhere.
    void Print(const std::string& name, double ours, const std::string& limitName, double limit);

    static double Milliseconds(const Work& work);
    static double Middle(std::vector<double> times);
};
