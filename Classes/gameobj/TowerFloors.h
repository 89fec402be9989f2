#pragma once

// Each tower has seven floors; the table of floors numbers them through all towers.
inline constexpr int kTowerFloors = 7;
inline constexpr int towerFloorRow(int tower, int floor) { return (tower - 1) * kTowerFloors + floor; }
