#pragma once
#include <cstddef>
#include <string>

// Whether a name from outside stays in the folder that it is appended to.
bool staysInside(const std::string& name);
// Fetches one package, on the calling thread. It always lies in the folder as "package.zip".
bool downloadPackage(const std::string& url, const std::string& folder);
// For libcurl's CURLOPT_WRITEFUNCTION; `text` is a std::string.
size_t appendToText(const char* bytes, size_t size, size_t count, void* text);
// A damaged or unsafe package leaves the folder as it was.
bool unpackPackage(const std::string& zip, const std::string& folder);
