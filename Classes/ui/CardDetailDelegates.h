#pragma once

class CEquipDetailView;
class CMarkDetailView;
class CNinjaDetailView;

// Whoever opens the detail dialog of a card of the player: hears of its buttons, and closes it unless told that it closes.

class NinjaDetailDelegate {
public:
  virtual void onClose(CNinjaDetailView*) {}
  virtual void onBtnChange(CNinjaDetailView*) {}
  virtual void onBtnUpgrade(CNinjaDetailView*) {}
  virtual void onBtnStrength(CNinjaDetailView*) {}

protected:
  ~NinjaDetailDelegate() = default;
};

class EquipDetailDelegate {
public:
  virtual void onEquipClose(CEquipDetailView*) {}
  virtual void onEquipBtnChange(CEquipDetailView*) {}
  virtual void onEquipBtnUpgrade(CEquipDetailView*) {}
  virtual void onEquipBtnRemove(CEquipDetailView*) {}

protected:
  ~EquipDetailDelegate() = default;
};

class MarkDetailDelegate {
public:
  virtual void onMarkClose(CMarkDetailView*) {}
  virtual void onMarkBtnChange(CMarkDetailView*) {}
  virtual void onMarkBtnUpgrade(CMarkDetailView*) {}
  virtual void onMarkBtnRemove(CMarkDetailView*) {}

protected:
  ~MarkDetailDelegate() = default;
};
