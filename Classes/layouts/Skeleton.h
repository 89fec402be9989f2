#pragma once
#include <string>

// A layout to begin with, "folder/View": it holds each label and button that has a text in the tables.
std::string layoutSkeleton(const std::string& layout);
