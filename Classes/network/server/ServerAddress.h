#pragma once
#include <string>

// Leads every address of the server environments to one server, as the option --server asks; "" ends that.
void setServerAddress(const std::string& url);
std::string onChosenServer(const std::string& address);  // the same path there
