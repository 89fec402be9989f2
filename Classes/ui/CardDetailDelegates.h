#pragma once

class CEquipDetailView;
class CMarkDetailView;
class CNinjaDetailView;

// Whoever opens the detail dialog of a card of the player: hears of its buttons, and closes it unless told that it closes.

class NinjaDetailDelegate {
public:
  virtual void onClose(CNinjaDetailView*) = 0;
  virtual void onBtnChange(CNinjaDetailView*) = 0;
  virtual void onBtnUpgrade(CNinjaDetailView*) = 0;
  virtual void onBtnStrength(CNinjaDetailView*) = 0;

protected:
  ~NinjaDetailDelegate() = default;
};

class EquipDetailDelegate {
public:
  virtual void onEquipClose(CEquipDetailView*) = 0;
  virtual void onEquipBtnChange(CEquipDetailView*) = 0;
  virtual void onEquipBtnUpgrade(CEquipDetailView*) = 0;
  virtual void onEquipBtnRemove(CEquipDetailView*) = 0;

protected:
  ~EquipDetailDelegate() = default;
};

class MarkDetailDelegate {
public:
  virtual void onMarkClose(CMarkDetailView*) = 0;
  virtual void onMarkBtnChange(CMarkDetailView*) = 0;
  virtual void onMarkBtnUpgrade(CMarkDetailView*) = 0;
  virtual void onMarkBtnRemove(CMarkDetailView*) = 0;

protected:
  ~MarkDetailDelegate() = default;
};
