#pragma once
#include "Role.h"
#include "World.h"
#include "engine/base/Text.h"

// What the list of the shop is made of.

// The elements of a reply and the columns they come from.
template<size_t n> std::string rowText(const char* table, int id, const char* const (&columns)[n][2]) {
  std::string text;
  for (const auto& column : columns) text += element(column[0], engine::escapeXml(World::text(table, id, column[1])));
  return text;
}

std::string recruitsText(Role&);
