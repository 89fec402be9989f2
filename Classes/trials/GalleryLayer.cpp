/*
 * Two trial screens that fill tables with numbered pictures, and a sprite drawn in grey. Each
 * layer is both data source and delegate of its table: reloadData makes the table ask it for
 * cells, and both layers answer through numberedCell, which takes a used cell when the table has
 * one and builds a new one otherwise.
 */
#include "trials/GalleryLayer.h"
#include "engine/base/Log.h"
#include "engine/render/Texture.h"
#include "engine/scene/TtfLabel.h"
#include "ui/GreyShader.h"

using engine::Sprite;
using engine::TableCell;
using engine::TtfLabel;

static constexpr int kNumberTag = 123;
// In the grid, cells of 150 by 200 fill this with 4 columns and 4 of the 10 rows.
static constexpr engine::Size kView{600, 800};

// A used cell only gets another number.
static TableCell* numberedCell(TableCell* used, unsigned index, Sprite* (*picture)(), engine::Point numberAt) {
  const std::string text = std::to_string(int(index));
  if (used) {
    // The picture can stay, as it is the same for every index; the tag is how the number is found
    // again.
    if (auto* number = engine::as<TtfLabel>(used->childByTag(kNumberTag))) number->setText(text);
    return used;
  }
  TableCell* cell = TableCell::create();
  cell->addChild(picture());
  TtfLabel* number = TtfLabel::create(text, "Arial", 20);
  number->setAnchor({});
  number->setPosition(numberAt);
  cell->addChild(number, 0, kNumberTag);
  return cell;
}

// ---- grey picture

QVGraySprite* QVGraySprite::create(const char* file) {
  engine::Texture* texture = engine::Textures::load(file);
  const auto sprite = engine::make<QVGraySprite>();
  // The texture is tested first because its size is needed for the rectangle, which covers it
  // whole.
  return texture && sprite->initWithTexture(texture, {{}, texture->size()}) ? engine::autoreleased(sprite) : nullptr;
}

bool QVGraySprite::initWithTexture(engine::Texture* texture, engine::Rect texels) {
  if (!Sprite::initWithTexture(texture, texels)) return false;
  // Set after the base call, so that a shader chosen there cannot replace the grey one.
  setShader(makeGreyShader(true));
  return true;
}

// ---- grid

bool MyTestLayer::init() {
  setAnchor({});
  CCMyTableView* table = CCMyTableView::create(this, kView);
  table->setDelegate(this);
  table->setPosition({5, 0});
  table->setVerticalFillOrder(0);
  addChild(table);
  table->reloadData();
  return true;
}

TableCell* MyTestLayer::tableCellAtIndex(CCMyTableView* table, unsigned index) {
  const auto picture = [] {
    Sprite* sprite = Sprite::fromFile("mytest.png");
    if (!sprite) return sprite;
    sprite->setAnchor({});
    sprite->setShader(makeGreyShader());
    return sprite;
  };
  return numberedCell(table->dequeueCell(), index, picture, {70, 95});
}

// ---- list

bool ListViewLayer::init() {
  engine::TableView* table = engine::TableView::create(this, kView);
  table->setDelegate(this);
  table->setVerticalFillOrder(0);
  addChild(table);
  table->reloadData();
  return Layer::init();
}

TableCell* ListViewLayer::tableCellAtIndex(engine::TableView* table, unsigned index) {
  return numberedCell(table->dequeueCell(), index, [] { return Sprite::fromFile("listitem.png"); }, {});
}

void ListViewLayer::tableCellTouched(engine::TableView*, TableCell* cell, const engine::Point&) {
  engine::log("cell touched at index: %i", cell->index());
}
