#pragma once
#include "utils/XmlReader.h"

// A number of a record and the child element that fills it.
template<class Record> struct XmlField {
  const char* name;
  int Record::*value;
};

// A missing child leaves its number as it is.
template<class Record, size_t n> void readFields(const XmlElement& element, const XmlField<Record> (&fields)[n], Record& record) {
  for (const auto& field : fields)
    if (const XmlElement child = element.child(field.name)) record.*field.value = child.number();
}
