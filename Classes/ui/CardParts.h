#pragma once
#include "engine/base/Geometry.h"

class IUpgradeable;
class LayoutView;
namespace engine { class Node; }

// What a card shows alike in lists, on pages and in dialogs, beside its CardFace. Nodes that a view lacks are passed over.

void showStars(LayoutView&, int stars, const char* pattern = "sprite_star%d");  // of its five, hides the rest
void showPetStars(LayoutView&, int stars);  // up to ten: from the sixth on, blue ones take the places from the right
void putStars(LayoutView&, int stars, const char* frame = "com_normal_star");  // into five empty holders
void putPetStars(LayoutView&, int stars);

void showExperience(engine::Node* bar, const IUpgradeable&);  // with "Max" at the highest level
void previewExperience(engine::Node* bar, const IUpgradeable&, int extraExp);  // as if it had gained that
void showGrade(LayoutView&, const char* label, int grade);  // "+2"; hidden at 0
void showElement(LayoutView&, const char* sprite, int element, bool large = false);  // hidden for 0, none

void putSetTitle(engine::Node* icon, int quality);  // on the corner of what is part of a set
void putSetLight(engine::Node* icon);    // around what is worn with others of its set

// With an outline, a copy on the parent takes the label's place.
void setLabelColor(engine::Node* label, engine::Color, engine::Node* parent = nullptr, bool outline = false);
