#pragma once
#include "engine/render/Frames.h"
#include <optional>
#include <string>
#include <vector>

struct FightReward;

// What a reward may hold; one bit each, so that they combine to a mask. A new one also belongs into both
// orders of DialogShowBox.cpp: which kind the box begins with, and which follow. They differ on purpose.
enum RewardCategory {
  kRewardsCards = 1,
  kRewardsConsumables = 2,
  kRewardsGold = 4,
  kRewardsSilver = 8,
  kRewardsFragment = 16,
  kRewardsSoul = 32,
  kRewardsPieces = 64,
  kRewardsAll = 127,
};

// One thing of a reward as it is shown. Cards and pieces come from the player's data, to which the reward was added;
// what is missing there has neither texts nor pictures.
struct RewardEntry {
  struct Value {
    std::string text;
    const char* sign = nullptr;          // the frame that takes the usual sign's place
  };

  int kind = 0;                          // the menu text that says what it is; 0 for none
  std::string name, description;
  int amount = 0;                        // 0 where it does not count
  int quality = 1;
  int stars = 0;
  bool blueStars = false;
  bool isInBag = true;                   // a pet goes along into fights instead
  std::vector<Value> values;             // attack, defence, chakra: as many as it has
  engine::Frame* icon = nullptr;
  engine::Frame* frame = nullptr;        // around the icon; null: the layout's own

  std::string nameAndAmount() const;

  // The one at that place of its category, with pictures of an E_FRAMETYPE. None when the reward has nothing there
  // that is worth a display of its own.
  static std::optional<RewardEntry> find(const FightReward&, int category, int index, int size);
  static bool holds(const FightReward&, int category, int index = 0);
};
