#pragma once
#include "utils/XmlReader.h"

// A number or text of a record and the child element that fills it.
template<class Record, class Value = int> struct XmlField {
  const char* name;
  Value Record::*value;
};

// A missing child leaves its field as it is.
template<class Record, class Value, size_t n>
void readFields(const XmlElement& element, const XmlField<Record, Value> (&fields)[n], Record& record) {
  for (const auto& field : fields) {
    const XmlElement child = element.child(field.name);
    if (!child) continue;
    if constexpr (std::is_arithmetic_v<Value>) record.*field.value = child.template number<Value>();
    else record.*field.value = child.text();
  }
}
