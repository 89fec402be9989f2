#pragma once

namespace engine { class Object; }
class CKVNetDelegate;
class XmlElement;

// The list of game areas, with the address of the notice page.
void requestAreaList(int requestType, CKVNetDelegate*, engine::Object* owner);
void readAreaList(const XmlElement& reply);
