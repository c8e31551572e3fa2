// The names of talking figures, by the look at the end of their record.
#pragma once

#include <string>
#include <unordered_map>

const std::unordered_map<std::string, std::string>& LookNames();
// An unknown look returns the name of the first figure, because its picture is shown.
const std::string& NameOfLook(const std::string& look);
