#pragma once

class IUpgradeable;
class LayoutView;

// The card that has been fed, as the dialogs about it show it: frame, picture, name and stars.
void showLargeCard(LayoutView&, const IUpgradeable&);
