#pragma once

// Where checks of the game data can be tried out; none are needed so far.
struct DbDataChecker {
  void RunTest() {}
  void CheckNinja() {}
  void CheckEquiped() {}
  void CheckMark() {}
};
