#pragma once

class CFightResultData;
class XmlElement;

// What the screens after a fight of the war tell: the reply has the kills in a row.
void addWarFeats(CFightResultData&, const XmlElement& reply);
