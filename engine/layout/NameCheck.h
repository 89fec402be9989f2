#pragma once
#include <set>
#include <string>

namespace engine {

// Compares the names that layouts write with those that views ask for, and logs the mistakes.
// Views ask for some nodes that only a few of their layouts have. Such a name is a mistake when the layout
// has one spelled almost like it, for which nobody asks in the whole run.
namespace nameCheck {
void written(const std::string& file, const std::string& name, int line);
void asked(const std::string& layout, const std::string& name);
void missing(const std::set<std::string>& layouts, const std::string& name);  // in all layouts of the view that asks
void missingNeeded(const std::set<std::string>& layouts, const std::string& name);
void report();                           // of the run that ends here
}

}
