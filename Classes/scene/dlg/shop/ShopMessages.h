#pragma once

class XmlReply;

// The server's refusals of who cannot pay. Each is also the menu text that says so, as is the one for a lost answer.
enum Refusal { kNoGold = 10006, kNoSpirit = 10007, kNoSilver = 10008, kTryLater = 10009 };

// What the player is told and offered then.
void offerTopUp();                       // the gold does not suffice
void tellNoGold(int menuText = kNoGold); // the same with a tip
void offerSilver();                      // nor does the silver
void offerSpirit();                      // there is none left to fight with
// In the server's words. A reply that is damaged or tells nothing gets a text of ours.
void tellRefusal(const XmlReply&, int menuText = kTryLater);
