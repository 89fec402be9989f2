#pragma once

class XmlReply;

// What the player is told and offered when something cannot be paid.

void offerTopUp();                       // the gold does not suffice
void tellNoGold(int menuText);           // the same with a tip
void offerSilver();                      // nor does the silver
void offerSpirit();                      // there is none left to fight with
// In the server's words. A reply that is damaged or tells nothing gets a text of ours: "please try again later".
void tellRefusal(const XmlReply&, int menuText = 10009);
