#pragma once
#include "engine/scene/Sprite.h"
#include "ui/MyTableView.h"

// A picture in shades of grey, opaque everywhere.
class QVGraySprite : public engine::Sprite {
public:
  static QVGraySprite* create(const char* file);  // null without the picture
  bool initWithTexture(engine::Texture*, engine::Rect) override;
};

// Forty numbered pictures in four columns, for trying out the grid.
class MyTestLayer : public engine::Layer, public CCMyTableViewDataSource, public CCMyTableViewDelegate {
public:
  bool init() override;
  engine::Size cellSizeForTable(CCMyTableView*) override { return {150, 200}; }
  engine::Size cellTouchedSize(CCMyTableView* table) override { return cellSizeForTable(table); }
  unsigned numberOfRowsInTableView(CCMyTableView*) override { return 10; }
  unsigned numberOfColumsInTableView(CCMyTableView*) override { return 4; }
  engine::TableCell* tableCellAtIndex(CCMyTableView*, unsigned index) override;
  void tableCellTouched(CCMyTableView*, engine::TableCell*, const engine::Point&) override {}
};

// Twenty numbered cells, for trying out lists.
class ListViewLayer : public engine::Layer, public engine::TableDataSource, public engine::TableDelegate {
public:
  bool init() override;
  engine::Size cellSizeForTable(engine::TableView*) override { return {200, 120}; }
  unsigned numberOfCellsInTableView(engine::TableView*) override { return 20; }
  engine::TableCell* tableCellAtIndex(engine::TableView*, unsigned index) override;
  void tableCellTouched(engine::TableView*, engine::TableCell*, const engine::Point&) override;
};
