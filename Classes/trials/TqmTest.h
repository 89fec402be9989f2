#pragma once
#include <cstdint>

// Two numbers and their sum, for trying out scripts.
class TqmTest {
public:
  TqmTest(int a, int b) : m_a(a), m_b(b) {}
  int sum() const { return int(uint32_t(m_a) + uint32_t(m_b)); }

private:
  int m_a, m_b;
};
