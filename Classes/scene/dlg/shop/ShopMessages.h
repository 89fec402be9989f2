#pragma once

class XmlReply;

// What the player is told when a purchase fails.

void offerTopUp();                       // the gold does not suffice
// In the server's words. A reply that is damaged or tells nothing gets a text of ours: "please try again later".
void tellRefusal(const XmlReply&, int menuText = 10009);
