/*
 * Keeps the remaining time as a whole number, which never drops below zero.
 */
#include "utils/CoolDownNode.h"
#include "Saturate.h"
#include <algorithm>

void CCoolDownNode::Start(float duration, float) { m_remaining = saturate(duration); }

void CCoolDownNode::updateTimer(float elapsed) { m_remaining = std::max(0, saturate(double(m_remaining) - elapsed)); }
