#pragma once
#include <string>

// Whether a name from outside stays in the folder that it is appended to.
bool staysInside(const std::string& name);
// A damaged or unsafe package leaves the folder as it was.
bool unpackPackage(const std::string& zip, const std::string& folder);
